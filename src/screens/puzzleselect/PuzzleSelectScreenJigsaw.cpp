/*
 * Makes the rows of a jigsaw pack and, in admin mode, a column of buttons that finish it. The
 * state of a puzzle in its game modes is not kept here: statusesOf asks for it by pack and index
 * whenever a row is made, the mode dialog opens or an admin has changed the progress. A mode
 * chosen in the dialog leaves through selectSignal together with the row's index.
 */
#include "screens/puzzleselect/PuzzleSelectScreenJigsaw.h"

#include "appconfig/DevBuild.h"
#include "appearance/Dimentions.h"
#include "engine/base/Json.h"
#include "engine/display/Image.h"
#include "models/economy/SoftCurrency.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "screens/dialogs/SelectGameModeDialog.h"
#include "screens/puzzleselect/PuzzleSelectItemArchive.h"
#include "sound/Sounds.h"
#include "ui/AdminButton.h"
#include "ui/AdminButtonHolder.h"
#include "ui/MenuGround.h"
#include "ui/UIFactory.h"
#include "utils/packs/PackUtils.h"

namespace tarso {

using engine::make;

PuzzleSelectScreenJigsaw::~PuzzleSelectScreenJigsaw() = default;

void PuzzleSelectScreenJigsaw::draw() {
  PuzzleSelectScreen::draw();
  if (DevBuild::instance().adminMode()) addAdminButtons();
}

void PuzzleSelectScreenJigsaw::onResize() {
  constexpr double GAP = 10;
  PuzzleSelectScreen::onResize();
  // The holder is made in draw, and only in admin mode, so a resize has to do without it.
  if (adminButtons_) adminButtons_->setY(Dimentions::HEADER_HEIGHT + GAP);
}

void PuzzleSelectScreenJigsaw::addBg() {
  addChild(make<MenuGround>())->setTouchable(true);  // swipes begin there too
}

std::vector<int> PuzzleSelectScreenJigsaw::statusesOf(int index) const {
  return PackUtils::getGameModeCompleteStatuses(pack().id, index);
}

std::shared_ptr<PuzzleSelectItem> PuzzleSelectScreenJigsaw::createPuzzleSelectItem(
    const std::shared_ptr<PuzzleData>& puzzle, int index) {
  // A puzzle without a thumbnail still gets its row, with a null picture.
  const auto texture = thumbnail(puzzle->jigsawTextureName);
  const auto picture = texture ? make<engine::Image>(texture) : nullptr;
  // The archive row needs the date itself, so an archive pack without one gets plain rows.
  if (pack().isArchive() && pack().date) {
    return make<PuzzleSelectItemArchive>(puzzle, *pack().date, statusesOf(index), picture);
  }
  return make<PuzzleSelectItemJigsaw>(puzzle, statusesOf(index), picture);
}

void PuzzleSelectScreenJigsaw::promptForGameMode(const PuzzleSelectItem& row) {
  // A cast to a reference throws std::bad_cast on a mismatch, so the rows here must hold
  // PuzzleData_MQ.
  const auto& jigsaw = dynamic_cast<const PuzzleData_MQ&>(*row.puzzleData());
  // The handler keeps a copy of the index and so does not depend on the row still being there when
  // a mode is chosen.
  SelectGameModeDialog::ask(
      jigsaw.gameModes, statusesOf(row.index), pack().getNumModes(),
      {this, [this, index = row.index](int mode) { selectSignal.dispatch(index, mode); }});
}

// An admin's buttons.

void PuzzleSelectScreenJigsaw::addAdminButtons() {
  constexpr double WIDTH = 55, HEIGHT = 30, STEP = 35;
  const std::pair<const char*, std::function<void()>> buttons[] = {
      {"FINISH", [this] { adminFinishAll(0, false, false); }},
      {"FINISH+", [this] { adminFinishAll(0, false, true); }},
      {"ALMOST\nFINISH", [this] { adminFinishAll(1, false, false); }},
      {"ALMOST\nFINISH+", [this] { adminFinishAll(1, false, true); }},
      {"FINISH\nSTANDARDS", [this] { adminFinishAll(0, true, false); }},
      {"FINISH\nSTANDARDS+", [this] { adminFinishAll(0, true, true); }},
      {"REFRESH", [this] { refresh(); }}};
  adminButtons_ = addChild(make<AdminButtonHolder>());
  double y = 0;
  for (const auto& [label, released] : buttons) {
    const auto button = UIFactory::createAdminButton(label, WIDTH, HEIGHT, true);
    // Sets the old y and moves on by one step: the buttons stand at 0, 35, 70 and so on, 5 apart.
    button->setY(std::exchange(y, y + STEP));
    button->released.add(this, released);
    adminButtons_->addButton(button);
  }
}

void PuzzleSelectScreenJigsaw::adminFinishAll(int numToLeaveIncomplete, bool onlyMode1,
                                              bool earnCoins) {
  const auto progress = UserData::gameProgress().getPackProgress(pack().id);
  if (!progress) return;
  const int reward = SoftCurrency::getVal(SoftCurrencyKeys::CURRENCY_REWARD_COMPLETE_MED);
  for (const auto& row : rows()) {
    for (int mode = 0; mode < (onlyMode1 ? 1 : pack().getNumModes()); ++mode) {
      // The order of the two tests matters: a mode already complete does not use up the number to
      // leave. With 1 to leave, the first open mode found is skipped and all later ones are
      // completed.
      if (progress->isPuzzleComplete(row->index, mode) || numToLeaveIncomplete-- > 0) continue;
      progress->completePuzzle(row->index, mode);
      if (earnCoins) SoftCurrency::instance().earn(reward);
    }
    // Archive rows pass here too, so their class must derive from PuzzleSelectItemJigsaw.
    dynamic_cast<PuzzleSelectItemJigsaw&>(*row).refreshProgresView(statusesOf(row->index));
  }
  UserData::extras().setExtraData(UserExtras::MOST_RECENT_PACK, nullptr);
  UserData::instance().saveUserData();
  Sounds::playSound(Sounds::SUCCESS);
}

void PuzzleSelectScreenJigsaw::refresh() {
  Sounds::playSound(Sounds::CONFIRM);
  downloadPackPuzzlesSignal.dispatch(pack().id, false);
}

}  // namespace tarso
