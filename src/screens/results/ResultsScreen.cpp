/*
 * Runs the results after a finished puzzle on two layers that the caller provides: ground, spray
 * and rays lie under the board, title, footer and tap line over it. init builds the parts, lays
 * them out and starts a timed course that fades them in, pays the coins and at last accepts taps.
 * A tap then sends completeSignal, and the listener decides what follows. Positions derive from
 * centre and contentSize, so layOut can place everything anew after a resize or a change of the
 * footer.
 */
#include "screens/results/ResultsScreen.h"

#include <numbers>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/base/Text.h"
#include "engine/display/Mask.h"
#include "engine/display/Properties.h"
#include "engine/display/Quad.h"
#include "engine/display/Touch.h"
#include "engine/motion/Tween.h"
#include "engine/text/TextField.h"
#include "external/ConnectionChecker.h"
#include "locaisation/Lang.h"
#include "models/economy/SoftCurrency.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData.h"
#include "particles/PaperSpray.h"
#include "persistance/UserData.h"
#include "ports/AppMain.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"
#include "resources/Fonts.h"
#include "screens/dialogs/HideWhenShowingPopup.h"
#include "screens/results/ResultsFooter.h"
#include "screens/results/ResultsScreen_MQ.h"
#include "sound/Sounds.h"
#include "utils/StringUtils.h"

namespace tarso {

using engine::make;

namespace {

constexpr double READY_DELAY = 1.5;
constexpr double TAP_LINE_DELAY = 2;
constexpr double TAP_LINE_HEIGHT = 30;
constexpr double TITLE_RISE = 20;
constexpr double NARROW_GAP = 80;
constexpr double RAYS_SCALE = 4.95;
constexpr double RAYS_STEP = std::numbers::pi / 1000;  // a frame
constexpr double DISC_START_SCALE = 3.5;
constexpr const char* FOOTER_LINK_DESIGN = "DESIGN";
constexpr const char* PUZZLE_DESIGNED_BY = "PUZZLE DESIGNED BY";
constexpr const char* PUZZLE_CREATED_BY = "PUZZLE CREATED BY";

}  // namespace

std::shared_ptr<ResultsScreen> ResultsScreen::instantiate(FinishedPuzzle puzzle,
                                                          engine::Sprite& under,
                                                          engine::Sprite& over) {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) {
    return make<ResultsScreen_MQ>(std::move(puzzle), under, over);
  }
  return make<ResultsScreen>(std::move(puzzle), under, over);
}

ResultsScreen::ResultsScreen(FinishedPuzzle puzzle, engine::Sprite& under, engine::Sprite& over)
    : puzzle_(std::move(puzzle)), under_(under), over_(over) {}

ResultsScreen::~ResultsScreen() = default;

void ResultsScreen::init() {
  Object::init();
  UserData::instance().loadFromICloud();  // another device may have finished the puzzle meanwhile
  const auto& pack = launch().packData;
  // Coins are paid only for a first completion, so this has to follow the load above. Without a
  // pack there is nothing to compare with and the reward stays.
  if (puzzle_.coinReward > 0 && pack &&
      UserData::gameProgress().hasCompletedPuzzle(pack->id, launch().puzzleData->index)) {
    puzzle_.coinReward = 0;
  }
  addRays();
  addTitle();
  // Must come before the footer, which finds its place by the index of this area.
  addTouchArea();
  if (shouldShowFooter()) addFooter(true);
  addTapLine();
  AppMain::instance().resizeSignal.add(this, &ResultsScreen::onResize);
  // Places everything before the course begins, as layOut stops the tweens of this screen.
  onResize();
  buildIn();
}

// What it shows

void ResultsScreen::addRays() {
  rays_ = under_.addChild(Atlases::mcGame().createImage("rays"));
  const engine::Point middle = rays_->bounds(nullptr).centre();
  // With the pivot in the middle, update turns the rays on the spot and setPosition places their
  // centre.
  rays_->setPivot(middle.x, middle.y);
  rays_->setScale(RAYS_SCALE);
  rays_->setTouchable(false);
  rays_->setAlpha(0);
}

void ResultsScreen::addTitle() {
  // The outer sprite takes position and scale from layOutTitle, while the inner title rises and
  // fades in. A resize in between therefore does not disturb the tween.
  titlePlace_ = over_.addChild(make<engine::Sprite>());
  titlePlace_->setTouchable(false);
  title_ = titlePlace_->addChild(Atlases::mcGame().createMovie("TarsoTextResults"));
  title_->setPosition(0, TITLE_RISE);
  title_->setAlpha(0);
}

void ResultsScreen::addTouchArea() {
  // Its size of 1 by 1 is only a start; layOut stretches it over the screen.
  touchArea_ = over_.addChild(make<engine::Quad>(1, 1));
  touchArea_->setAlpha(0);
  touchArea_->touched.add(this, [this](engine::TouchEvent& event) {
    if (event.touch(*touchArea_, engine::TouchPhase::Ended)) onTap();
  });
}

void ResultsScreen::addTapLine() {
  tapLine_ = over_.addChild(
      make<engine::TextField>(1, TAP_LINE_HEIGHT, Lang::t("RESULTS_TAP_TO_CONTINUE"),
                              Fonts::getTextFormat(Fonts::FONT_SIZE_MEDIUM, Colours::BLACK)));
  tapLine_->setTouchable(false);
  tapLine_->setAlpha(0);
}

void ResultsScreen::addSpray() {
  // Index 1 is just above the ground, which layOutGround keeps at 0, so the spray stays behind the
  // rays.
  spray_ = under_.addChildAt(make<PaperSpray>(discRadius()), 1);
  spray_->setPosition(centre());
}

void ResultsScreen::showBoardInDisc(const std::shared_ptr<engine::Sprite>& board) {
  // A further board joins the disc as it is, without starting the opening again.
  if (disc_) return void(disc_->addChild(board));
  disc_ = over_.addChild(make<engine::Sprite>());
  disc_->setTouchable(false);
  disc_->addChild(board);
  hideWhenShowingPopup(*disc_);
  setDiscScale(DISC_START_SCALE);
  constexpr auto DISC_SCALE =
      engine::property<&ResultsScreen::discScale, &ResultsScreen::setDiscScale>;
  // The tween belongs to this screen and not to the disc, which is why layOut can end it with
  // stopTweens(this).
  engine::tween(engine::share(this), BUILD_TIME)
      .delay(BUILD_DELAY)
      .to(DISC_SCALE, 1)
      .ease(engine::ease::strongOut);
}

void ResultsScreen::setDiscScale(double scale) {
  discScale_ = scale;
  // The mask is made anew for each scale, so a tween from 3.5 to 1 closes the circle down to
  // discRadius. Before there is a board only the scale is kept.
  if (disc_) disc_->setMask(engine::Mask::circle(centre(), discRadius() * scale));
}

// Its course

void ResultsScreen::buildIn() {
  engine::delay(0, this, &ResultsScreen::addSpray);
  engine::tween(rays_, BUILD_TIME).delay(BUILD_DELAY).to(engine::ALPHA, 1);
  engine::tween(title_, 0.8)
      .delay(BUILD_DELAY + BUILD_TIME)
      .to(engine::Y, 0)
      .to(engine::ALPHA, 1)
      .ease(engine::ease::strongOut);
  // The coins come when the rays are fully shown and the title starts to appear.
  engine::delay(BUILD_DELAY + BUILD_TIME, this, &ResultsScreen::rewardNow);
  const double extra = puzzle_.extraTapToContinueDelay;
  engine::delay(READY_DELAY + extra, this, &ResultsScreen::setReadyToContinue);
  // Begins half a second after taps are accepted, 2 against 1.5 seconds, so the line does not
  // invite a tap that would be ignored. Both wait for the same extra delay.
  engine::tween(tapLine_, 1)
      .delay(TAP_LINE_DELAY + extra)
      .to(engine::ALPHA, 1)
      .ease(engine::ease::out);
}

void ResultsScreen::setReadyToContinue() {
  readyToContinue_ = true;
  readyToContinueSignal.dispatch();
}

void ResultsScreen::onTap() {
  if (!readyToContinue_) return;
  // Without this a tap during the fade would hide the line only until the tween's next step.
  engine::stopTweens(tapLine_.get());
  tapLine_->setAlpha(0);
  completeSignal.dispatch();
}

void ResultsScreen::rewardCurrency(int reward) {
  const double spread = SoftCurrency::instance().getResultsSpread();
  SoftCurrency::instance().earn(
      reward, {.from = engine::Point{Dimentions::GAME_WIDTH / 2, Dimentions::GAME_HEIGHT / 2},
               .startSpreadX = spread,
               .startSpreadY = spread});
}

void ResultsScreen::rewardNow() {
  // Taking the reward sets it to zero, so it is paid once, whether the timer or destroy comes
  // first.
  if (const int reward = std::exchange(puzzle_.coinReward, 0)) rewardCurrency(reward);
}

// One step a frame makes a full turn in 2000 frames.
void ResultsScreen::update() { rays_->setRotation(rays_->rotation() + RAYS_STEP); }

void ResultsScreen::setVisible(bool visible) {
  under_.setVisible(visible);
  over_.setVisible(visible);
}

void ResultsScreen::destroy() {
  // Pays what is still due when the screen closes before the timer has run.
  rewardNow();
  // The layers belong to the caller, so they are emptied but not destroyed.
  for (engine::Sprite* layer : {&under_, &over_}) layer->destroyChildren();
  markDestroyed();
}

// The footer

bool ResultsScreen::shouldShowFooter() const {
  // A single space counts as no text.
  const std::string& text = launch().puzzleData->resultsText;
  return !text.empty() && text != " ";
}

std::shared_ptr<ResultsFooter> ResultsScreen::createFooter() const {
  const PuzzleData& puzzle = *launch().puzzleData;
  // An empty link also makes the footer unpressable, in step with the test in addFooter.
  return make<ResultsFooterWord>(ResultsRemark{.header = puzzle.resultsHeader,
                                               .text = puzzle.resultsText,
                                               .link = isInteractive() ? getCtaString() : ""});
}

void ResultsScreen::addFooter(bool slidesIn) {
  // Above the area that takes taps, whose place it would else have.
  const auto index = static_cast<std::size_t>(over_.childIndex(touchArea_.get())) + 1;
  footer_ = over_.addChildAt(createFooter(), index);
  if (isInteractive()) footer_->pressed.add(this, &ResultsScreen::handleFooterLinkPress);
  if (slidesIn) footer_->slideIn(READY_DELAY);
}

void ResultsScreen::redrawFooter() {
  if (!footer_) return;
  footer_->destroy();
  addFooter(false);
  // Needed even though the new footer has laid itself out: centre and the tap line depend on
  // whether there is a footer and how high it is.
  layOut();
}

bool ResultsScreen::isUserDesigned() const {
  const PuzzleData& puzzle = *launch().puzzleData;
  // Brings the text to one form and case, so that the search does not depend on how the credit was
  // typed.
  const std::string text = engine::toUpper(StringUtils::standariseCharacters(puzzle.resultsText));
  return engine::toUpper(puzzle.resultsLink) == FOOTER_LINK_DESIGN ||
         text.find(PUZZLE_DESIGNED_BY) != std::string::npos ||
         text.find(PUZZLE_CREATED_BY) != std::string::npos;
}

bool ResultsScreen::isInteractive() const {
  return !launch().puzzleData->resultsLink.empty() || isUserDesigned();
}

std::string ResultsScreen::getCtaString() const {
  return isUserDesigned() ? "CREATE A PUZZLE >" : "READ MORE >";
}

void ResultsScreen::handleFooterLinkPress() {
  Sounds::playSound(Sounds::FORWARD);
  // The designed case is asked first because the link may then be the bare word DESIGN, which is
  // no address to open.
  isUserDesigned() ? createPuzzleSignal.dispatch() : openLink(launch().puzzleData->resultsLink);
}

void ResultsScreen::openLink(const std::string& address) {
  if (!address.empty()) ConnectionChecker::instance().checkInternetThenGotoUrl(address);
}

// Layout

engine::Point ResultsScreen::centre() const {
  // In portrait a footer moves the middle up from 0.53 to 0.5 of the height. Without a header it
  // rises by a third of the header's height as well: 1000 high, with a footer and a header height
  // of 60, gives 500 - 20 = 480.
  const double share = Dimentions::IS_LANDSCAPE ? 0.54 : footer_ ? 0.5 : 0.53;
  const double raised = GameConfig::instance().usesHeader() ? 0 : Dimentions::HEADER_HEIGHT / 3;
  return {Dimentions::GAME_WIDTH / 2, Dimentions::GAME_HEIGHT * share - raised};
}

double ResultsScreen::discRadius() const {
  return Dimentions::IS_LANDSCAPE ? RADIUS_LANDSCAPE : RADIUS_PORTRAIT;
}

double ResultsScreen::contentSize() const {
  if (!launch().isJigsaw()) return 2 * discRadius();
  return Dimentions::IS_LANDSCAPE ? JIGSAW_IMAGE_SIZE_LANDSCAPE : JIGSAW_IMAGE_SIZE_PORTRAIT;
}

engine::Rect ResultsScreen::getResultsContentBounds() const {
  // The first two values are how far the content's middle lies from the screen's middle, not a
  // corner. At a height of 1000 and a centre at 530, y is 30.
  return {centre().x - Dimentions::GAME_WIDTH / 2, centre().y - Dimentions::GAME_HEIGHT / 2,
          contentSize(), contentSize()};
}

double ResultsScreen::getHeaderHeight() const { return Dimentions::HEADER_HEIGHT; }

double ResultsScreen::footerHeight() const { return footer_ ? footer_->bandHeight() : 0; }

void ResultsScreen::onResize() {
  const engine::Point size = {Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT};
  if (size == size_) return;  // back from the background: the board may still be gathering
  size_ = size;
  layOut();
}

void ResultsScreen::layOut() {
  // Goes first, as the tap line is placed by the footer's new height.
  if (footer_) footer_->layOut();
  layOutGround();
  touchArea_->setSize(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT);
  rays_->setPosition(centre());
  // The spray is added by a delayed call after init, so the first layout finds none.
  if (spray_) spray_->setPosition(centre());
  layOutTitle();
  layOutTapLine();
  // A new layout cuts the disc's opening short and shows it at its final size, since the running
  // tween would otherwise go on changing the scale.
  engine::stopTweens(this);
  setDiscScale(1);
}

void ResultsScreen::layOutGround() {
  // The background is made afresh for each layout and put back at the bottom, on which addSpray
  // relies.
  if (ground_) ground_->destroy();
  ground_ = under_.addChildAt(
      Backgrounds::instance().createResultsScreenBg(launch().hasYellowResults()), 0);
}

void ResultsScreen::layOutTitle() {
  // The free height between header and content. With a centre at 400, a content of 600 and a
  // header of 60 it is 40, less than 80, so the title shrinks to 0.64 and is placed at 60 + 20 =
  // 80.
  const double gap = centre().y - contentSize() / 2 - getHeaderHeight();
  titlePlace_->setScale(gap < NARROW_GAP ? 0.64 : 1);
  titlePlace_->setPosition(centre().x, getHeaderHeight() + gap / 2);
}

void ResultsScreen::layOutTapLine() {
  const double top = centre().y + contentSize() / 2;
  const double bottom = Dimentions::GAME_HEIGHT - footerHeight();
  // In landscape the line gives way to a footer.
  tapLine_->setVisible(!Dimentions::IS_LANDSCAPE || !footer_);
  tapLine_->setWidth(Dimentions::GAME_WIDTH);
  // Centres the line between content and footer: from 700 to 900 it starts at (1600 - 30) / 2 =
  // 785 and its middle is at 800.
  tapLine_->setY((top + bottom - TAP_LINE_HEIGHT) / 2);
}

}  // namespace tarso
