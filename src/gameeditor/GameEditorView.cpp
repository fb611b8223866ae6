#include "gameeditor/GameEditorView.h"

#include <algorithm>

#include "appconfig/DevBuild.h"
#include "appearance/Dimentions.h"
#include "debug/Debug.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/motion/AnimationClock.h"
#include "engine/platform/Window.h"
#include "external/Tracking.h"
#include "game/GameInitData.h"
#include "game/LaunchImages.h"
#include "game/builders/PuzzleBuilderWord.h"
#include "game/models/LayoutSnapShot.h"
#include "game/play/PlayTable.h"
#include "game/play/PuzzleClue.h"
#include "game/play/TableTouches.h"
#include "gameeditor/AdminEditing.h"
#include "gameeditor/EditorUIAdmin.h"
#include "gameeditor/EditorUIUser.h"
#include "gameeditor/PuzzleFacts.h"
#include "gameeditor/WordLayouts.h"
#include "gameeditor/wizard/EditorWizardAnswersPage.h"
#include "gameeditor/wizard/EditorWizardCluePage.h"
#include "gameeditor/wizard/EditorWizardFromPage.h"
#include "gameeditor/wizard/EditorWizardNamePage.h"
#include "gameeditor/wizard/EditorWizardPrivacyPage.h"
#include "gameeditor/wizard/EditorWizardThemePage.h"
#include "locaisation/Lang.h"
#include "models/puzzles/PuzzleDataParser_Classic.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "ports/BusyOverlay.h"
#include "screens/cluescreens/CreateAPuzzleClueScreen.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/transit/BusyIndicatorDisplay.h"
#include "sound/Sounds.h"
#include "ui/header/HeaderViewGame.h"

namespace tarso {

using engine::make;
using Words = std::vector<std::string>;

namespace {

constexpr double SECONDS_BEFORE_NEW_LAYOUT = 1;
constexpr double SECONDS_UNTIL_PIECES_RETURN = 0.1;
constexpr double SECONDS_BEFORE_RESTART = 1;

std::string joined(const Words& words) {
  std::string text;
  for (const std::string& word : words) text += (text.empty() ? "" : " ") + word;
  return text;
}

}  // namespace

GameEditorView::GameEditorView(std::shared_ptr<GameInitData> gameInitData)
    : GameView(std::move(gameInitData)) {}

GameEditorView::~GameEditorView() = default;

PuzzleData_Classic& GameEditorView::puzzle() const {
  return static_cast<PuzzleData_Classic&>(*gameInitData().puzzleData);
}

// What is different from play

void GameEditorView::logScreenView() {
  if (!DevBuild::instance().adminMode()) Tracking::instance().logScreenView("s_puzzle_editor");
}

/// There are no tools for photos.
void GameEditorView::createEditorUI() {
  const std::string& gameType = gameInitData().puzzleData->gameType;
  const bool isAdmin = DevBuild::instance().adminMode() &&
                       dynamic_cast<const PuzzleData_Classic*>(gameInitData().puzzleData.get());
  if (isAdmin)
    editorUI_ = make<EditorUIAdmin>(gameType);
  else
    editorUI_ = make<EditorUIUser>(gameType);
  addEditorUIListeners();
  gameHud().addChild(editorUI_);
  editorUI_->setVisible(false);
  if (!isAdmin) return;
  admin_ = make<AdminEditing>(table(), state(), *editorUI_);
  admin_->puzzleChanged.add(this, &GameEditorView::savePuzzle);
  admin_->boardNeedsFitting.add(this, &GameEditorView::fitEditedBoard);
  admin_->playing.add(this, &GameEditorView::offerHints);
}

void GameEditorView::addEditorUIListeners() {
  editorUI_->wordLayoutSignal.add(this, &GameEditorView::handleNextWordLayoutPress);
  editorUI_->finshedPuzzleDesignSignal.add(this, &GameEditorView::handleFinishedPuzzleDesign);
  editorUI_->slowSliceSignal.add(this, &GameEditorView::handleSlowSlice);
  editorUI_->exportForFernoSignal.add(this, &GameEditorView::handleExportForFerno);
}

/// Without coins: there is nothing to pay for.
void GameEditorView::initHeaderView(bool) { GameView::initHeaderView(false); }

void GameEditorView::showInitialState() {
  if (Debug::TEST_MODE == Debug::TESTING_SHARE_SCREEN) return setStateShare("555XXX", "555XXX");
  setStateClue();
}

std::shared_ptr<ClueScreen> GameEditorView::createClueScreen() const {
  if (!clue().type().empty()) return GameView::createClueScreen();
  return make<CreateAPuzzleClueScreen>();
}

std::string GameEditorView::getClueScreenHeaderText() const {
  return gameInitData().isUGCPuzzle ? "" : GameView::getClueScreenHeaderText();
}

void GameEditorView::handleClueScreenComplete1() {
  Sounds::playSound(Sounds::CONFIRM);
  zoomInToStartGame();
}

void GameEditorView::handleClueScreenComplete2() {
  GameView::handleClueScreenComplete2();
  updateHeaderForGameStart();
  initEditorWizard();
  table().model().updateAnswerBounds();
  table().board().builder().updatePuzzleDataIsLarge();
}

void GameEditorView::updateHeaderForGameStart() {
  if (!gameInitData().isUGCPuzzle) return GameView::updateHeaderForGameStart();
  headerView().setContent("CREATE A PUZZLE");
}

/// Fingers on the ground move the camera. No player moves the pieces of his own solution.
void GameEditorView::setupTouchHandlers() {
  if (admin_) {
    GameView::setupTouchHandlers();
    return table().utils().setSmallHitAreas(!editorUI_->shouldUseBigHitAreas());
  }
  touches().listenToGround();
  table().scene().layers->hitArea()->setTouchable(false);
  table().scene().draggingLayers->hitArea()->setTouchable(false);
}

void GameEditorView::handleTileTouch(const std::shared_ptr<engine::Touch>& touch) {
  if (ugcBusy_ != Busy::No || !state().isPlaying()) return;
  if (editorUI_->shouldSelectTiles()) return handleTouchAsSelect(*touch);
  const bool picksUp = touch->phase == engine::TouchPhase::Began && !table().pieces().isHandFull();
  const auto tileView = picksUp ? table().board().findTouchedTile(*touch) : nullptr;
  if (tileView && admin_) admin_->onTouched(*tileView);
  GameView::handleTileTouch(touch);
}

void GameEditorView::handleTouchAsSelect(const engine::Touch& touch) {
  if (admin_) admin_->select(touch);
}

void GameEditorView::handleTileRelease(TileView& tileView) {
  GameView::handleTileRelease(tileView);
  if (admin_) admin_->onReleased();
}

void GameEditorView::handlePieceDroppedAndFinishedAnimating(
    const std::shared_ptr<PieceView>& pieceView) {
  GameView::handlePieceDroppedAndFinishedAnimating(pieceView);
  if (admin_ && !state().isFinished()) admin_->onLanded();
}

bool GameEditorView::shouldCheckForAnswers() const { return editorUI_->shouldCheckForAnswers(); }

void GameEditorView::onNewWordFound(const AnswerModels& newFoundWords,
                                    const Tiles& allTilesInFoundWords) {
  if (shouldCheckForAnswers()) GameView::onNewWordFound(newFoundWords, allTilesInFoundWords);
}

void GameEditorView::onPuzzleComplete() {
  if (shouldCheckForAnswers() && state().isPlaying()) GameView::onPuzzleComplete();
}

void GameEditorView::setStateFinished() {
  GameView::setStateFinished();
  editorUI_->setVisible(false);
}

void GameEditorView::handleTitlePress() {
  if (ugcBusy_ != Busy::No || editorStep_ != EDITING_PUZZLE || !state().isPlaying()) return;
  if (!admin_) return setViewEditClue(true);
  if (admin_->tidyUp()) setViewEditPuzzleData();
}

void GameEditorView::onResize() {
  GameView::onResize();
  editorUI_->onResize();
  placeBusyDisplay();
}

void GameEditorView::onResizeAdjustZoom() {
  if (!state().is(GameStates::EDITOR_WIZARD)) GameView::onResizeAdjustZoom();
}

ScreenPadding GameEditorView::getScreenPadding() const {
  ScreenPadding padding = GameView::getScreenPadding();
  const ScreenPadding toolbar = editorUI_->getScreenPadding();
  if (padding.top < Dimentions::HEADER_HEIGHT + toolbar.top) padding.top += toolbar.top;
  padding.right += toolbar.right;
  padding.bottom += toolbar.bottom;
  padding.left += toolbar.left;
  return padding;
}

void GameEditorView::clearDelayedCalls() {
  GameView::clearDelayedCalls();
  engine::AnimationClock::stage().cancelDelays(&table().utils());  // pieces that are yet to appear
}

// From page to page

void GameEditorView::initEditorWizard() {
  gameInitData().isUGCPuzzle ? initEditorUGC() : showEditorWizard();
  editorUI_->showInitialView(table().model().tiles().empty());
}

void GameEditorView::initEditorUGC() {
  if (!aleadyHasWizardPuzzleMeta()) return setViewEditName();
  table().solvePuzzle();
  setViewEditPuzzle();
  staggerShowPiecesForGameStart(0);
}

/// A puzzle of a pack has no maker to ask for.
void GameEditorView::showEditorWizard() {
  if (puzzle().answers.empty()) return setViewEditClue();
  if (puzzle().tileGroups.empty()) return setViewEditAnswers();
  setViewEditPuzzle();
  staggerShowPiecesForGameStart(SECONDS_UNTIL_PIECES_RETURN);
}

bool GameEditorView::aleadyHasWizardPuzzleMeta() const {
  return !puzzle().clue.empty() && !puzzle().answers.empty() && !puzzle().creatorName.empty();
}

void GameEditorView::destroyEditorPanels() {
  headerView().setTitleSign("");
  if (page_) std::exchange(page_, nullptr)->destroy();
  overScreenHolder().removeChildren();
}

void GameEditorView::beginStep(const char* step) {
  destroyEditorPanels();
  editorStep_ = step;
  setStateEditorWizard();
  showBoard(false);
}

template <class Page>
void GameEditorView::showPage(const char* step, const std::shared_ptr<Page>& page,
                              void (GameEditorView::*answered)(const std::string&)) {
  beginStep(step);
  if constexpr (std::is_base_of_v<TextEnterScreen, Page>) {
    page->doneSignal.add(this, answered);
  } else {
    page->finished.add(this, answered);
  }
  page_ = overScreenHolder().addChild(page);
}

void GameEditorView::setStateEditorWizard() { state().enter(GameStates::EDITOR_WIZARD); }

void GameEditorView::showBoard(bool isShown) {
  const BoardScene& scene = table().scene();
  isShown ? scene.layers->show() : scene.layers->hide();
  editorUI_->setVisible(isShown);
  if (admin_) offerHints(isShown && editorUI_->shouldCheckForAnswers());
}

void GameEditorView::setViewEditName() {
  showPage(EDITING_NAME, make<EditorWizardNamePage>(), &GameEditorView::handleEditNameComplete);
}

void GameEditorView::handleEditNameComplete(const std::string& name) {
  Sounds::playSound(Sounds::FORWARD);
  PuzzleFacts::setName(puzzle(), name);
  setViewEditFrom();
}

void GameEditorView::setViewEditFrom() {
  showPage(EDITING_FROM, make<EditorWizardFromPage>(), &GameEditorView::handleEditFromComplete);
}

void GameEditorView::handleEditFromComplete(const std::string& from) {
  Sounds::playSound(Sounds::FORWARD);
  PuzzleFacts::setFrom(puzzle(), from);
  setViewEditTheme();
}

void GameEditorView::setViewEditTheme() {
  showPage(EDITING_THEME, make<EditorWizardThemePage>(), &GameEditorView::handleEditThemeComplete);
}

void GameEditorView::handleEditThemeComplete(const std::string& theme) {
  Sounds::playSound(Sounds::FORWARD);
  PuzzleFacts::setTheme(puzzle(), theme);
  setViewEditClue();
}

void GameEditorView::setViewEditClue(bool quickEdit) {
  showPage(quickEdit ? EDITING_CLUE_QUICK : EDITING_CLUE,
           make<EditorWizardCluePage>(puzzle().clue, quickEdit ? "done" : "next",
                                      DevBuild::instance().adminMode()),
           &GameEditorView::handleEditClueComplete);
}

void GameEditorView::handleEditClueComplete(const std::string& clue) {
  Sounds::playSound(Sounds::FORWARD);
  PuzzleFacts::setClue(puzzle(), clue);
  showClueInHeader();
  editorStep_ == EDITING_CLUE_QUICK ? setViewEditPuzzle() : setViewEditAnswers();
}

void GameEditorView::showClueInHeader() {
  if (clue().isPicture()) return GameView::updateHeaderForGameStart();
  const char* label = clue().isMystery() ? "CLUE_LABEL_MYSTERY" : "CLUE_LABEL_REGULAR";
  headerView().setContent(engine::toUpper(clue().publicText()), Lang::t(label) + ":");
}

void GameEditorView::setViewEditAnswers() {
  showPage(EDITING_ANSWERS, make<EditorWizardAnswersPage>(answersToOffer()),
           &GameEditorView::handleAnswersDone);
}

std::string GameEditorView::answersToOffer() const {
  return puzzle().answers.empty() ? typedAnswers_ : joined(puzzle().answers);
}

void GameEditorView::setViewEditPuzzle() {
  destroyEditorPanels();
  editorStep_ = EDITING_PUZZLE;
  showBoard(true);
  showClueInHeader();
  headerView().setTitleSign("IconPencil");
  setStatePlaying();
  table().camera().enableFreeTransform();
  fitBoard();
}

/// Over the board.
void GameEditorView::setViewEditPuzzleData() {
  if (page_) return;
  const PuzzleData_Classic& data = puzzle();
  const auto panel = make<EditPanelPuzzleData>(
      EditPanelPuzzleData::Texts{data.clue, data.resultsHeader, data.resultsText, data.resultsLink,
                                 data.clueTextureName, data.jigsawTextureName});
  panel->canceled.add(this, &GameEditorView::setViewEditPuzzle);
  panel->updated.add(this, &GameEditorView::updatePuzzleMeta);
  page_ = overScreenHolder().addChild(panel);
}

void GameEditorView::updatePuzzleMeta(const EditPanelPuzzleData::Texts& texts) {
  PuzzleFacts::setTexts(puzzle(), texts);
  setViewEditPuzzle();
  if (texts.jigsawTextureName == puzzle().jigsawTextureName) return savePuzzle();
  changeJigsaw(texts.jigsawTextureName);
}

void GameEditorView::changeJigsaw(const std::string& name) {
  showUGCBusy(Busy::Uploading);
  const std::string former = std::exchange(puzzle().jigsawTextureName, name);
  GameInitData& launch = gameInitData();
  const auto end = [this, former] { handleNewJigsaw(former); };
  for (auto* signal : {&launch.assetsLoadedSignal, &launch.assetsErrorSignal}) {
    signal->remove(this);
    signal->addOnce(this, end);
  }
  LaunchImages::load(launch);
}

/// With its picture the puzzle is opened anew. A name without one is forgotten.
void GameEditorView::handleNewJigsaw(const std::string& formerName) {
  const bool isFound =
      puzzle().jigsawTextureName.empty() || gameInitData().puzzleImages->getJigsawTexture();
  if (!isFound) puzzle().jigsawTextureName = formerName;
  savePuzzle();
  if (!isFound) return hideUGCBusy();
  engine::delay(SECONDS_BEFORE_RESTART, this, [this] { restartSignal.dispatch(); });
}

void GameEditorView::fitBoard() {
  table().framing().fitPieces(getScreenPadding(), CameraManager::Move::Instant);
}

void GameEditorView::fitEditedBoard() {
  if (state().isPlaying() && !table().camera().isZoomingToStart()) fitBoard();
}

/// The changes to a pack's puzzle are saved as they are made.
void GameEditorView::handleFinishedPuzzleDesign() {
  if (admin_ && !admin_->tidyUp()) return;
  if (gameInitData().isUGCPuzzle) return setViewEditPrivacy();
  Sounds::playSound(Sounds::BACK);
  backSignal.dispatch();
}

void GameEditorView::setViewEditPrivacy() {
  showPage(EDITING_PRIVACY, make<EditorWizardPrivacyPage>(),
           &GameEditorView::handlePrivacyFinished);
}

void GameEditorView::handlePrivacyFinished(const std::string& privacy) {
  Sounds::playSound(Sounds::FORWARD);
  destroyEditorPanels();
  puzzle().privacy = privacy;
  showBoard(true);
  saveUGCToServer();
}

// The way back

void GameEditorView::handleBackPress() {
  if (ugcBusy_ != Busy::No) return;
  if (state().isFinished()) {  // the puzzle was tried out, or sent
    if (editorStep_ == EDITING_PUZZLE) restartSignal.dispatch();
    return;
  }
  if (editorStep_.empty() || state().is(GameStates::FINISHED_PREVIEW)) {
    return GameView::handleBackPress();
  }
  if (editorStep_ == EDITING_PUZZLE && page_) return setViewEditPuzzle();  // closes the form
  if (!admin_ || admin_->tidyUp()) handleBackFromEditorWizard();
}

void GameEditorView::handleBackFromEditorWizard() {
  Sounds::playSound(Sounds::BACK);
  if (editorStep_ == EDITING_NAME) return leave();
  if (editorStep_ == EDITING_FROM) return setViewEditName();
  if (editorStep_ == EDITING_THEME) return setViewEditFrom();
  if (editorStep_ == EDITING_CLUE) {
    return gameInitData().isUGCPuzzle ? setViewEditTheme() : backSignal.dispatch();
  }
  if (editorStep_ == EDITING_ANSWERS) return setViewEditClue();
  if (editorStep_ == EDITING_PUZZLE) return setViewEditAnswers();
  setViewEditPuzzle();  // from the privacy, or the clue that was changed
}

void GameEditorView::leave() {
  if (puzzle().clue.empty()) return backSignal.dispatch();
  PopupManager::instance().showDialog(Lang::t("CONF_ABANDON_UGC_TITLE"),
                                      Lang::t("CONF_ABANDON_UGC_BODY"), ButtonData::CANCEL_OK(),
                                      {this, [this](int button) {
                                         if (button == 0) return;
                                         Sounds::playSound(Sounds::BACK);
                                         backSignal.dispatch();
                                       }});
}

// The board

void GameEditorView::handleAnswersDone(const std::string& text) {
  Sounds::playSound(Sounds::CONFIRM);
  if (text.empty()) return;
  const TypedAnswers answers = TypedAnswers::parse(text, puzzle().index);
  if (answers.texts) {
    PuzzleFacts::setTexts(puzzle(), *answers.texts);
    showClueInHeader();
  }
  const Words& words = answers.words;
  const std::string fault = TypedAnswers::findFault(words);
  if (!fault.empty()) {
    return PopupManager::instance().showDialog(Lang::OOPS(), fault, ButtonData::OK());
  }
  typedAnswers_ = joined(words);
  const Words& known = puzzle().answers;
  const bool unchanged = known.size() == words.size() &&
                         std::all_of(words.begin(), words.end(), [&](const auto& word) {
                           return std::find(known.begin(), known.end(), word) != known.end();
                         });
  unchanged ? setViewEditPuzzle() : genertaePuzzleWithNewWords(words);
}

void GameEditorView::genertaePuzzleWithNewWords(const Words& words) {
  destroyEditorPanels();
  editorUI_->setVisible(true);
  cutBoard(SECONDS_BEFORE_NEW_LAYOUT, [this, words] {
    layouts_->showFirst(words, {this, &GameEditorView::onNewLayout});
  });
}

void GameEditorView::handleNextWordLayoutPress() {
  cutBoard(UGC_FORCED_DELAY, [this] { layouts_->showNext({this, &GameEditorView::onNextLayout}); });
}

void GameEditorView::cutBoard(double delay, const std::function<void()>& search) {
  if (!layouts_) {
    layouts_ = make<WordLayouts>(dynamic_cast<PuzzleBuilderWord&>(table().board().builder()));
  }
  if (admin_) admin_->letGo();
  showUGCBusy(Busy::OnBoard);
  engine::delay(delay, this, search);
}

void GameEditorView::handleSlowSlice(int groupSize, bool useIPS) {
  cutBoard(SECONDS_BEFORE_NEW_LAYOUT, [this, groupSize, useIPS] {
    table().board().builder().reslicePuzzleSlowThen(groupSize, useIPS, {this, [this] {
                                                                          admin_->finishSlicing();
                                                                          hideUGCBusy();
                                                                        }});
  });
}

void GameEditorView::onNewLayout(bool isFound) {
  if (isFound) return showLayout();
  hideUGCBusy();
  showLayoutError(
      {this, [this] {
         dynamic_cast<PuzzleBuilderWord&>(table().board().builder()).updatePuzzleAnswers({});
         setViewEditAnswers();
       }});
}

void GameEditorView::onNextLayout(bool isFound) {
  if (isFound) return showLayout();
  hideUGCBusy();
  showLayoutError();
}

void GameEditorView::showLayout() {
  table().solvePuzzle();
  setViewEditPuzzle();
  editorUI_->showPostPuzzleGeneratedView();
  if (admin_) savePuzzle();
  hideUGCBusy();
}

void GameEditorView::showLayoutError(const engine::Callback<>& then) {
  PopupManager::instance().showDialog(Lang::OOPS(), Lang::t("ERROR_UGC_LAYOUT_BODY"),
                                      ButtonData::OK(), then);
}

// The way to the players

std::shared_ptr<PuzzleData_Classic> GameEditorView::createPuzzleDataForSaving() {
  table().model().clearFoundAnswers();
  const auto copy = std::static_pointer_cast<PuzzleData_Classic>(puzzle().clone());
  copy->tileGroups.clear();
  if (const auto groups = getTileGroupsArrayForSaving(true)) {
    copy->tileGroups.assign(groups->begin(), groups->end());
  }
  table().board().builder().updatePuzzleDataIsLarge();
  copy->isLarge = puzzle().isLarge;
  puzzle().tileGroups = copy->tileGroups;  // all that the next launch of this puzzle has
  return copy;
}

std::optional<engine::Json> GameEditorView::getTileGroupsArrayForSaving(
    bool inUnsolvedState) const {
  GameModel& model = table().model();
  const LayoutSnapShot asShown(model.tileGroups());
  model.normaliseCoords();
  model.normalisePuzzleAnswerCoords();
  model.normaliseStartingCoords();
  auto groups = GameView::getTileGroupsArrayForSaving(inUnsolvedState);
  table().utils().restoreLayout(asShown);
  model.updateModelMapFromTiles();
  return groups;
}

void GameEditorView::savePuzzle() {
  const auto copy = createPuzzleDataForSaving();
  if (!gameInitData().isUGCPuzzle) savePuzzleSignal.dispatch(copy);
}

void GameEditorView::handleExportForFerno(const std::vector<std::string>& tags) {
  if (!admin_->tidyUp()) return;
  const auto& parser = static_cast<PuzzleDataParser_Classic&>(PuzzleDataParser::instance());
  engine::Window::instance().setClipboardText(
      engine::writeJson(parser.serialiseForPocko(*createPuzzleDataForSaving(), tags)));
}

void GameEditorView::saveUGCToServer() { send(createPuzzleDataForSaving()); }

void GameEditorView::send(const std::shared_ptr<PuzzleData>& copy) {
  if (!upload_) {
    upload_ = make<PuzzleUpload>();
    upload_->sent.add(this, &GameEditorView::handleUGCSaveSuccess);
    upload_->failed.add(this, &GameEditorView::handleUGCSaveFailure);
  }
  showUGCBusy(Busy::Uploading);
  upload_->send(copy);
}

void GameEditorView::handleUGCSaveSuccess(const PuzzleUpload::Sent& sent) {
  hideUGCBusy();
  Sounds::playSound(Sounds::HINT_REVEAL_WORD);
  const auto share = [&] { setStateShare(sent.code, sent.link, sent.profane); };
  if (!engine::guard(share)) backSignal.dispatch();  // it is sent: there is nothing left to do here
}

void GameEditorView::handleUGCSaveFailure() {
  hideUGCBusy();
  setViewEditPuzzle();
  PopupManager::instance().showDialog(Lang::OOPS(), Lang::t("ERROR_UGC_CREATE_BODY"),
                                      ButtonData::OK());
}

void GameEditorView::setStateShare(const std::string& puzzleCode, const std::string& link,
                                   bool profane) {
  state().enter(GameStates::FINISHED);
  headerView().hideBackButton();
  table().unsolvePuzzle();
  touches().stopListening();
  table().framing().fitPicture({.top = 60, .bottom = 102});
  PopupManager::instance().showShareUGCScreen(
      {table().scene().mainArea, {}}, {.headerText2 = getShareHeaderText(),
                                       .isMysteryClue = clue().isMystery(),
                                       .code = puzzleCode,
                                       .link = link,
                                       .profane = profane,
                                       .isChallenge = true,
                                       .finished = {this, [this] { backSignal.dispatch(); }}});
}

std::string GameEditorView::getShareHeaderText() const { return clue().publicText(); }

// While something takes its time

void GameEditorView::showUGCBusy(Busy work) {
  clearDelayedCalls();
  ugcBusy_ = work;
  if (work == Busy::Uploading) return BusyOverlay::instance().show({.showBlackScreen = true});
  table().utils().hideAllPieces();
  if (!ugcSpinny_) {
    ugcSpinny_ = gameHud().addChild(make<BusyIndicatorDisplay>(
        BusyIndicatorDisplay::Options{.showBackground = false, .center = false}));
    ugcSpinny_->setTouchable(false);
  }
  ugcSpinny_->setVisible(true);
  placeBusyDisplay();
  editorUI_->showUGCBusy();
}

void GameEditorView::placeBusyDisplay() {
  if (!ugcSpinny_) return;
  const ScreenPadding padding = getScreenPadding();
  ugcSpinny_->setPosition((padding.left + Dimentions::GAME_WIDTH - padding.right) / 2,
                          (padding.top + Dimentions::GAME_HEIGHT - padding.bottom) / 2);
}

void GameEditorView::hideUGCBusy() {
  const Busy work = std::exchange(ugcBusy_, Busy::No);
  if (work == Busy::Uploading) return BusyOverlay::instance().hide();
  if (work == Busy::No) return;
  ugcSpinny_->setVisible(false);
  editorUI_->hideUGCBusy();
  table().utils().hideAllPieces();
  engine::delay(SECONDS_UNTIL_PIECES_RETURN, this, [this] { staggerShowPiecesForGameStart(0); });
}

void GameEditorView::destroy() {
  if (ugcBusy_ == Busy::Uploading) BusyOverlay::instance().hide();
  GameView::destroy();
}

}  // namespace tarso
