#include "screens/puzzleselect/PuzzleSelectScreenAdmin.h"

#include "appconfig/packs/PackIds.h"
#include "appearance/Dimentions.h"
#include "models/packs/PackData.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "screens/puzzleselect/PuzzleSelectItem.h"
#include "screens/puzzleselect/SpellCheckSummary.h"
#include "sound/Sounds.h"
#include "ui/AdminButton.h"
#include "ui/AdminButtonHolder.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::make;

namespace {

constexpr double TOOL_WIDTH = 60;
constexpr double TOOL_HEIGHT = 30;
constexpr double TOOL_STEP = 35;

bool usesStaging() { return StoreSpecialCodes::instance().getUseStagingServer(); }

std::string captionOfServer() {
  return usesStaging() ? "You can switch to production with cheat codes."
                       : "You can switch to staging with cheat codes.";
}

}  // namespace

PuzzleSelectScreenAdmin::~PuzzleSelectScreenAdmin() = default;

void PuzzleSelectScreenAdmin::draw() {
  PuzzleSelectScreen::draw();
  panels_ = addChild(make<engine::Sprite>());
  drawPackPanel();
  drawPuzzlePanel();
}

void PuzzleSelectScreenAdmin::onResize() {
  PuzzleSelectScreen::onResize();
  panels_->setY(Dimentions::HEADER_HEIGHT);
}

void PuzzleSelectScreenAdmin::drawPackPanel() {
  using S = PuzzleSelectScreenAdmin;
  const PackIds& packs = PackIds::instance();
  packPanel_ = addPanel();
  const auto add = [this](const std::string& label, Handler released) {
    addButton(*packPanel_, label, released);
  };
  add(std::string(pack().needToUploadPuzzles ? "* " : "") + "UPLOAD PACK\nTO SERVER",
      &S::askToUpload);
  add("RESTORE PACK\nFROM SERVER", &S::askToRestore);
  if (usesStaging()) add("RESTORE PACK\nFROM PROD", &S::askToRestoreFromProduction);
  if (packs.packSupportsWordPuzzles(pack().id)) add("+ NEW\nWORD PUZZLE", &S::createWordPuzzle);
  if (packs.packSupportsJigsawPuzzles(pack().id)) add("+ NEW\nJIGSAW", &S::createJigsaw);
  add("SELECT\nPUZZLE...", &S::toggleSelectMode);
  add("SPELLCHECK", &S::checkSpelling);
  add("EXP FERNO", &S::exportForFerno);
}

void PuzzleSelectScreenAdmin::drawPuzzlePanel() {
  puzzlePanel_ = addPanel();
  puzzlePanel_->setVisible(false);
  addEditButton("SHIFT SELECTED\nUP", &PuzzleSelectScreenAdmin::shiftUp);
  addEditButton("SHIFT SELECTED\nDOWN", &PuzzleSelectScreenAdmin::shiftDown);
  addEditButton("DELETE\nSELECTED", &PuzzleSelectScreenAdmin::deleteSelected);
  addButton(*puzzlePanel_, "DONE", &PuzzleSelectScreenAdmin::toggleSelectMode);
}

PuzzleSelectScreenAdmin::Panel PuzzleSelectScreenAdmin::addPanel() {
  return panels_->addChild(make<AdminButtonHolder>());
}

std::shared_ptr<AdminButton> PuzzleSelectScreenAdmin::addButton(AdminButtonHolder& panel,
                                                                const std::string& label,
                                                                Handler released) {
  const auto button = UIFactory::createAdminButton(label, TOOL_WIDTH, TOOL_HEIGHT, true);
  const double height = panel.height();
  button->setY(height > 0 ? height + TOOL_STEP - TOOL_HEIGHT : 0);
  button->released.add(this, released);
  panel.addButton(button);
  return button;
}

void PuzzleSelectScreenAdmin::addEditButton(const std::string& label, Handler released) {
  const auto button = addButton(*puzzlePanel_, label, released);
  const auto dimmed = UIFactory::createDisabledAdminButton(label, TOOL_WIDTH, TOOL_HEIGHT, true);
  dimmed->setY(button->display2()->y());
  puzzlePanel_->addButton(dimmed);
  button->setVisible(false);
  editButtons_.push_back(button);
}

// The pack and its server.

void PuzzleSelectScreenAdmin::confirm(const std::string& title, const std::string& caption,
                                      std::function<void()> agreed) {
  Sounds::playSound(Sounds::AFFIRM);
  Sounds::playSound(Sounds::FORWARD);
  ask(title, caption, ButtonData::CANCEL_OK(), [agreed = std::move(agreed)] {
    Sounds::playSound(Sounds::SUCCESS);
    agreed();
  });
}

void PuzzleSelectScreenAdmin::askToUpload() {
  confirm(usesStaging() ? "PUSH PACK TO STAGING?" : "PUSH PACK TO PRODUCTION?", captionOfServer(),
          [this] { uploadPackPuzzlesSignal.dispatch(pack().id, false); });
}

void PuzzleSelectScreenAdmin::askToRestore() {
  confirm(usesStaging() ? "PULL PACK FROM STAGING?" : "PULL PACK FROM PRODUCTION?",
          captionOfServer(), [this] { downloadPackPuzzlesSignal.dispatch(pack().id, false); });
}

void PuzzleSelectScreenAdmin::askToRestoreFromProduction() {
  confirm("PRODUCTION -> STAGING", "Restore staging data from production?",
          [this] { downloadPackPuzzlesSignal.dispatch(pack().id, true); });
}

void PuzzleSelectScreenAdmin::checkSpelling() {
  Sounds::playSound(Sounds::FORWARD);
  SpellCheckSummary::write(pack().id);
}

void PuzzleSelectScreenAdmin::exportForFerno() {
  Sounds::playSound(Sounds::FORWARD);
  exportForFernoSignal.dispatch();
}

// One puzzle.

void PuzzleSelectScreenAdmin::toggleSelectMode() {
  isSelecting_ = !isSelecting_;
  packPanel_->setVisible(!isSelecting_);
  puzzlePanel_->setVisible(isSelecting_);
  select(nullptr);
}

void PuzzleSelectScreenAdmin::handleSelectItem(ScrollerButton& row) {
  if (!isSelecting_) return PuzzleSelectScreen::handleSelectItem(row);
  Sounds::playSound(Sounds::AFFIRM);
  auto* pressed = dynamic_cast<PuzzleSelectItem*>(&row);
  select(pressed == selected_ ? nullptr : pressed);
}

void PuzzleSelectScreenAdmin::select(PuzzleSelectItem* row) {
  if (selected_) selected_->setViewNormal();
  selected_ = row;
  if (selected_) selected_->setViewSelected();
  for (const auto& button : editButtons_) button->setVisible(selected_ != nullptr);
}

void PuzzleSelectScreenAdmin::shift(int by) {
  if (!selected_) return;
  const int count = static_cast<int>(puzzles().size());
  shiftSignal.dispatch(selected_->index, (selected_->index + by + count) % count);
}

void PuzzleSelectScreenAdmin::deleteSelected() {
  if (selected_) deleteSignal.dispatch(selected_->index);
}

}  // namespace tarso
