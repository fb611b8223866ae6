#include "screens/puzzleselect/PuzzleSelectScreenJigsaw.h"

#include "engine/display/Image.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "screens/dialogs/SelectGameModeDialog.h"
#include "screens/puzzleselect/PuzzleSelectItemArchive.h"
#include "ui/MenuGround.h"
#include "utils/packs/PackUtils.h"

namespace tarso {

using engine::make;

void PuzzleSelectScreenJigsaw::addBg() {
  addChild(make<MenuGround>())->setTouchable(true);  // swipes begin there too
}

std::vector<int> PuzzleSelectScreenJigsaw::statusesOf(int index) const {
  return PackUtils::getGameModeCompleteStatuses(pack().id, index);
}

std::shared_ptr<PuzzleSelectItem> PuzzleSelectScreenJigsaw::createPuzzleSelectItem(
    const std::shared_ptr<PuzzleData>& puzzle, int index) {
  const auto texture = thumbnail(puzzle->jigsawTextureName);
  const auto picture = texture ? make<engine::Image>(texture) : nullptr;
  if (pack().isArchive() && pack().date) {
    return make<PuzzleSelectItemArchive>(puzzle, *pack().date, statusesOf(index), picture);
  }
  return make<PuzzleSelectItemJigsaw>(puzzle, statusesOf(index), picture);
}

void PuzzleSelectScreenJigsaw::promptForGameMode(const PuzzleSelectItem& row) {
  const auto& jigsaw = dynamic_cast<const PuzzleData_MQ&>(*row.puzzleData());
  SelectGameModeDialog::ask(
      jigsaw.gameModes, statusesOf(row.index), pack().getNumModes(),
      {this, [this, index = row.index](int mode) { selectSignal.dispatch(index, mode); }});
}

}  // namespace tarso
