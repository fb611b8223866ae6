#include "screens/puzzleselect/PuzzleSelectItem.h"

#include <cmath>

#include "appconfig/DevBuild.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"
#include "game/GameTypes.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "persistance/PackProgress.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "screens/dialogs/HideWhenShowingPopup.h"
#include "ui/CircleMaskedImage.h"
#include "utils/MysteryClueUtils.h"

namespace tarso {

using engine::make;
using engine::TextField;

namespace {

/// Without the shade below it.
constexpr double PAPER_HEIGHT = PuzzleSelectItem::ITEM_HEIGHT - 2;
constexpr double PAPER_EDGE = 4;
constexpr double NUMBER_WIDTH = 50;
constexpr double CLUE_LEFT = NUMBER_WIDTH + 8;
constexpr double SELECTED_OFFSET = 20;
constexpr double PICTURE_SIZE = 47;
constexpr double LOCK_LEFT = 14;
constexpr double LOCKED_ALPHA = 0.3;
constexpr double ELLIPSIS_LEFT = 260;
constexpr double TICK_FROM_RIGHT = 35;
/// Between the clue and what stands at its right.
constexpr double CLUE_GAP = 8;

bool isAdmin() { return DevBuild::instance().adminMode(); }

engine::TextFormat rowFormat(engine::HorizontalAlign align,
                             double size = Fonts::FONT_SIZE_MEDIUM_2) {
  return Fonts::getTextFormat(
      size, SkinTheme::instance().getColour(ThemeKeys::MENU_ITEM_TEXT_COLOUR), align);
}

void addSign(engine::Sprite& content, const std::shared_ptr<engine::Image>& sign, double x) {
  content.addChild(sign)->setPosition(x, std::floor((PAPER_HEIGHT - sign->height()) / 2));
}

}  // namespace

PuzzleSelectItem::PuzzleSelectItem(std::string numberLabel, int completeStatus,
                                   std::shared_ptr<PuzzleData> puzzleData, bool inProgress,
                                   std::shared_ptr<engine::Image> pictureClueImage)
    : numberLabel_(std::move(numberLabel)),
      puzzleData_(std::move(puzzleData)),
      completed_(completeStatus == PuzzleCompleteStatus::COMPLETED),
      inProgress_(inProgress),
      locked_(completeStatus == PuzzleCompleteStatus::LOCKED && !isAdmin()),
      pictureClueImage_(std::move(pictureClueImage)) {}

void PuzzleSelectItem::init() {
  ScrollerButton::init();
  addedToStage.addOnce(this, &PuzzleSelectItem::draw);
}

void PuzzleSelectItem::initBg() {
  const auto paper = addChild(Atlases::mcCommon().createImage(
      SkinTheme::instance().getString(ThemeKeys::PUZZLE_SELECT_BG_1)));
  // So that its shade is as wide on tiles of any height.
  paper->setNineSlice(
      {PAPER_EDGE, PAPER_EDGE, paper->width() - 2 * PAPER_EDGE, paper->height() - 2 * PAPER_EDGE});
  paper->setSize(getWidth(), getHeight());
}

void PuzzleSelectItem::draw() {
  initBg();
  const auto content = addChild(make<engine::Sprite>());
  if (locked_) {
    drawLock(*content);
  } else {
    if (puzzleData_->gameType == GameTypes::JIGSAW) {
      content->addChild(Atlases::mcGame().createImage("PuzzleTag_Jigsaw"));
    }
    drawNumber(*content);
    drawProgress(*content);
  }
  drawClue(*content);
  raiseBadge();
}

void PuzzleSelectItem::drawNumber(engine::Sprite& content) {
  content
      .addChild(make<TextField>(NUMBER_WIDTH, PAPER_HEIGHT, numberLabel_,
                                rowFormat(engine::HorizontalAlign::Centre)))
      ->setShrinking(true);
}

void PuzzleSelectItem::drawLock(engine::Sprite& content) {
  addSign(content, Atlases::mcCommon().createImage("IconLock"), LOCK_LEFT);
  content.setAlpha(LOCKED_ALPHA);
}

void PuzzleSelectItem::drawProgress(engine::Sprite& content) {
  if (inProgress_) {
    addSign(content, Atlases::mcCommon().createImage("Elipsis"), ELLIPSIS_LEFT);
  } else if (completed_) {
    addSign(content, Atlases::mcCommon().createImage("Tick"), getWidth() - TICK_FROM_RIGHT);
  }
}

void PuzzleSelectItem::drawClue(engine::Sprite& content) {
  const double right = inProgress_ || completed_ ? ELLIPSIS_LEFT : getWidth();
  clue_ = content.addChild(pictureClueImage_ && !locked_ ? createPicture()
                                                         : createText(right - CLUE_GAP));
  moveClue(selected_);
}

std::shared_ptr<engine::DisplayObject> PuzzleSelectItem::createPicture() const {
  pictureClueImage_->setSize(PICTURE_SIZE, PICTURE_SIZE);
  const auto picture = make<CircleMaskedImage>(pictureClueImage_);
  picture->setY((PAPER_HEIGHT - PICTURE_SIZE) / 2);
  hideWhenShowingPopup(*picture);
  return picture;
}

std::shared_ptr<engine::DisplayObject> PuzzleSelectItem::createText(double right) const {
  const std::string text = locked_ ? "LOCKED" : engine::toUpper(getClueText());
  const auto field = make<TextField>(right - CLUE_LEFT, PAPER_HEIGHT, text,
                                     rowFormat(engine::HorizontalAlign::Left));
  field->setWrapping(false);
  field->setShrinking(true);
  if (field->layout().size() >= Fonts::FONT_SIZE_SMALL) return field;
  field->setFormat(rowFormat(engine::HorizontalAlign::Left, Fonts::FONT_SIZE_SMALL));
  field->setWrapping(true);
  return field;
}

std::string PuzzleSelectItem::getClueText() const {
  const auto* words = dynamic_cast<const PuzzleData_Classic*>(puzzleData_.get());
  if (!words || words->clue.empty()) return puzzleData_->jigsawTextureName;
  const bool hides = MysteryClueUtils::isMysteryClue(words->clue) && !isAdmin();
  return hides ? MysteryClueUtils::getDisplayFromEncoded(words->clue) : words->clue;
}

void PuzzleSelectItem::moveClue(bool selected) {
  selected_ = selected;
  if (clue_) clue_->setX(CLUE_LEFT + (selected ? SELECTED_OFFSET : 0));
}

void PuzzleSelectItem::over() {
  ScrollerButton::over();
  if (!shouldUseFilters()) setFilter(nullptr);
}

}  // namespace tarso
