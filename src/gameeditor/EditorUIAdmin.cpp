#include "gameeditor/EditorUIAdmin.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appearance/Dimentions.h"
#include "engine/display/Image.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "game/GameTypes.h"
#include "game/models/TileModel.h"
#include "gameeditor/EditModes.h"
#include "gameeditor/KeyboardView.h"
#include "gameeditor/ModeSelector.h"
#include "resources/Atlases.h"
#include "sound/Sounds.h"
#include "ui/AdminButton.h"
#include "ui/UIFactory.h"
#include "ui/buttons/HintButton.h"

namespace tarso {

using engine::make;
using engine::Sprite;

namespace {

constexpr double TAB_ROW_HEIGHT = 25;
constexpr double TOOLS_HEIGHT = 65;
constexpr double TOOL_HEIGHT = 30;
constexpr double TOP_ROW_GAP = 5;
constexpr double SAVE_WIDTH = 70;
constexpr double EXPORT_WIDTH = 35;
constexpr double KEYBOARD_SECONDS = 0.2;

// The buttons of play at the right edge.
constexpr double GUIDE_WIDTH = 69;
constexpr double GUIDE_HEIGHT = 40;

constexpr int SMALL_PIECES = 2;
constexpr int BIG_PIECES = 3;

}  // namespace

// What the editor asks

ScreenPadding EditorUIAdmin::getScreenPadding() const {
  if (mode_ == EditModes::PREVIEWING) return {.top = TAB_ROW_HEIGHT};
  if (mode_.empty() || mode_ == EditModes::EDIT_LAYOUT) return {};
  return {.top = TAB_ROW_HEIGHT, .bottom = TOOLS_HEIGHT};
}

bool EditorUIAdmin::shouldCheckForAnswers() const { return mode_ == EditModes::PREVIEWING; }
bool EditorUIAdmin::shouldSelectTiles() const { return mode_ == EditModes::EDIT_BASIC; }
bool EditorUIAdmin::shouldSelectGroupOnRelease() const { return mode_ == EditModes::EDIT_ADV; }
bool EditorUIAdmin::shouldUseBigHitAreas() const {
  return mode_ == EditModes::PREVIEWING || mode_ == EditModes::EDIT_LAYOUT;
}

// Building

void EditorUIAdmin::initViews() {
  tabs_ = make<ModeSelector>(gameType());
  tabs_->modeSelectSignal.add(this, [this](const std::string& mode) {
    if (mode != mode_) setEditMode(mode);
  });
  basicRow_ = addRow();
  gameType() == GameTypes::JIGSAW ? buildJigsawTools() : buildWordTools();
  buildAdvancedTools();
  buildLayoutTools();
  buildTopRow();
  buildKeyboards();
  onResize();
}

EditorUIAdmin::Row EditorUIAdmin::addRow() {
  const auto row = addChild(make<AdminButtonHolder>());
  row->setVisible(false);
  return row;
}

std::shared_ptr<AdminButton> EditorUIAdmin::addTool(const Row& row, const char* label, int column,
                                                    int line, bool tinyFont) {
  const auto tool = UIFactory::createAdminButton(label, BUTTON_WIDTH, TOOL_HEIGHT, tinyFont);
  tool->setPosition(column * hSpacing, line * row2Y);
  row->addButton(tool);
  return tool;
}

std::shared_ptr<AdminButton> EditorUIAdmin::addSelectionTool(const Row& row, const char* label,
                                                             int column, int line) {
  const auto twin = UIFactory::createDisabledAdminButton(label, BUTTON_WIDTH, TOOL_HEIGHT);
  twin->setPosition(column * hSpacing, line * row2Y);
  row->addButton(twin);
  const auto tool = addTool(row, label, column, line);
  tool->setVisible(false);
  selectionTools_.push_back(tool);
  return tool;
}

void EditorUIAdmin::buildTopRow() {
  addChild(tabs_);
  topRow_ = addChild(make<AdminButtonHolder>());
  double x = 0;
  const auto add = [&](const char* label, double width) {
    const auto tool = UIFactory::createAdminButton(label, width, TAB_ROW_HEIGHT);
    tool->setX(std::exchange(x, x + width + TOP_ROW_GAP));
    topRow_->addButton(tool);
    return tool;
  };
  add("SAVE & QUIT", SAVE_WIDTH)->pressed.add(this, [this] { handleLayoutFinished(); });
  for (const auto& [label, tag] : {std::pair("POCKO", "pocko"), {"GLADE", "glade"}}) {
    add(label, EXPORT_WIDTH)->pressed.add(this, [this, tag = std::string(tag)] {
      Sounds::playSound(Sounds::FORWARD);
      exportForFernoSignal.dispatch({tag});
    });
  }
}

/// Beside the tabs, or below them where the buttons of play would cover them.
void EditorUIAdmin::placeTopTools() {
  const double end = HintButton::columnX(), width = topRow_->bounds(this).width;
  const double besideTabs = tabs_->rowWidth() + TOP_ROW_GAP;
  const bool isRoom = besideTabs + width <= end;
  topRow_->setPosition(isRoom ? besideTabs : end - width - TOP_ROW_GAP,
                       Dimentions::HEADER_HEIGHT + (isRoom ? 0 : TAB_ROW_HEIGHT + 1));
}

void EditorUIAdmin::buildWordTools() {
  addTool(basicRow_, "WORD\nLAYOUT", 0, 0)->pressed.add(this, [this] {
    wordLayoutSignal.dispatch();
  });
  addTool(basicRow_, "SLICE\nSMALL", 1, 0)->pressed.add(this, [this] {
    slowSliceSignal.dispatch(SMALL_PIECES, true);
  });
  addTool(basicRow_, "SLICE\nBIG", 1, 1)->pressed.add(this, [this] {
    slowSliceSignal.dispatch(BIG_PIECES, true);
  });
  addSelectionTool(basicRow_, "GROUP\nSELECTED", 2, 0)->pressed.add(this, [this] {
    groupSelectedSignal.dispatch();
  });
  addSelectionTool(basicRow_, "MERGE\nSELECTED", 2, 1)->pressed.add(this, [this] {
    mergeSelectedSignal.dispatch();
  });
  addTool(basicRow_, "HERRINGS", 4, 1)->pressed.add(this, [this] {
    findHerringsWithIPS.dispatch();
  });
}

void EditorUIAdmin::buildJigsawTools() {
  addTool(basicRow_, "RESLICE", 0, 1)->pressed.add(this, [this] {
    quickSliceSignal.dispatch(BIG_PIECES);
  });
  addSelectionTool(basicRow_, "GROUP\nSELECTED", 1, 0)->pressed.add(this, [this] {
    groupSelectedSignal.dispatch();
  });
  addSelectionTool(basicRow_, "MERGE\nSELECTED", 1, 1)->pressed.add(this, [this] {
    mergeSelectedSignal.dispatch();
  });
  addTool(basicRow_, "SLICING\nINFO", 2, 1)->pressed.add(this, [this] {
    slicingInfoSignal.dispatch();
  });
}

void EditorUIAdmin::buildAdvancedTools() {
  advancedRow_ = addRow();
  for (const auto& [label, line] : {std::pair("+LETTERS", 0), {"+NUMBERS", 1}}) {
    addTool(advancedRow_, label, 0, line)->pressed.add(this, [this, line = line] {
      if (!keyboards_.empty()) slide(keyboards_[line], keyboards_[line]->getHeight());
    });
  }
  addSelectionTool(advancedRow_, "SEPARATE", 1, 0)->pressed.add(this, [this] {
    breakLastTileGroup.dispatch();
  });
  addSelectionTool(advancedRow_, "TRASH\nSELECTED", 1, 1)->pressed.add(this, [this] {
    trashLastTileGroup.dispatch();
  });
  addTool(advancedRow_, "GROUP\nSTRAYS", 2, 0)->pressed.add(this, [this] {
    groupStraysPressed.dispatch();
  });
}

void EditorUIAdmin::buildLayoutTools() {
  layoutRow_ = addRow();
  addTool(layoutRow_, "RANDOMISE", 0, 1, true)->pressed.add(this, [this] {
    mixPressed.dispatch();
  });
  hintGuides_ = addChild(make<Sprite>());
  hintGuides_->setVisible(false);
  hintGuides_->setTouchable(false);
  hintGuides_->setAlpha(0.5);
  for (const int place : {0, 1}) {
    const auto guide = hintGuides_->addChild(Atlases::mcGame().createImage("GlowSquare"));
    guide->setSize(GUIDE_WIDTH, GUIDE_HEIGHT);
    guide->setY(place * HintButton::SPACING_Y);
  }
}

void EditorUIAdmin::buildKeyboards() {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return;
  keyboards_ = {make<KeyboardView>(), make<NumpadView>()};
  for (const auto& keyboard : keyboards_) {
    keyboard->keyPressSignal.add(this, &EditorUIAdmin::type);
    keyboard->completed.add(this, &EditorUIAdmin::exitKeyboard);
    addChild(keyboard);
  }
}

void EditorUIAdmin::onResize() {
  if (!tabs_) return;
  const double top = Dimentions::HEADER_HEIGHT, bottom = Dimentions::GAME_HEIGHT;
  tabs_->setY(top);
  placeTopTools();
  for (const auto& row : {basicRow_, advancedRow_, layoutRow_}) row->setY(bottom - TOOLS_HEIGHT);
  hintGuides_->setPosition(HintButton::columnX(), top + HintButton::BUTTON_Y_OFFET_1);
  for (const auto& keyboard : keyboards_) {
    engine::stopTweens(keyboard.get());
    keyboard->setY(bottom);
    keyboard->onResize();
  }
}

// Modes

void EditorUIAdmin::showInitialView(bool boardIsEmpty) {
  setEditMode(boardIsEmpty || gameType() == GameTypes::JIGSAW ? EditModes::EDIT_BASIC
                                                              : EditModes::PREVIEWING);
}

void EditorUIAdmin::showPostPuzzleGeneratedView() { setEditMode(EditModes::EDIT_BASIC); }

void EditorUIAdmin::setEditMode(const std::string& mode) {
  if (mode != mode_) editModeEndingSignal.dispatch();
  tabs_->setMode(mode);
  const std::string old = std::exchange(mode_, mode);
  basicRow_->setVisible(mode == EditModes::EDIT_BASIC);
  advancedRow_->setVisible(mode == EditModes::EDIT_ADV);
  layoutRow_->setVisible(mode == EditModes::EDIT_LAYOUT);
  hintGuides_->setVisible(mode == EditModes::EDIT_LAYOUT);
  exitKeyboard();
  editModeChangedSignal.dispatch(old, mode);
}

void EditorUIAdmin::onSelectedTilesChanged(int numSelected) {
  for (const auto& tool : selectionTools_) tool->setVisible(numSelected > 0);
}

void EditorUIAdmin::showUGCBusy() {
  setTouchable(false);
  setAlpha(0.5);
}

void EditorUIAdmin::hideUGCBusy() {
  setTouchable(true);
  setAlpha(1);
}

// Typing

void EditorUIAdmin::slide(const std::shared_ptr<KeyboardView>& keyboard, double height) {
  engine::stopTweens(keyboard.get());
  engine::tween(keyboard, KEYBOARD_SECONDS)
      .ease(engine::ease::out)
      .to(engine::Y, Dimentions::GAME_HEIGHT - height);
}

void EditorUIAdmin::exitKeyboard() {
  for (const auto& keyboard : keyboards_) slide(keyboard, 0);
}

void EditorUIAdmin::type(const std::string& letter) {
  const auto tile = make<TileModel>();
  tile->setLetter(letter);
  keyboardAddSignal.dispatch(tile, false, 0, 0);
}

}  // namespace tarso
