#include "gameeditor/GameEditorViewJigsaw_KT.h"

#include <algorithm>
#include <array>
#include <charconv>

#include "algorithms/SolidSlicer.h"
#include "engine/base/Text.h"
#include "engine/platform/Window.h"
#include "game/GameInitData.h"
#include "game/play/PlayTable.h"
#include "gameeditor/EditorUIBase.h"
#include "gameeditor/wizard/EditorWizardJigsawPage.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "screens/dialogs/PopupManager.h"
#include "sound/Sounds.h"
#include "ui/buttons/ButtonData.h"

namespace tarso {

namespace {

constexpr int USUAL_SIZE = 10;
constexpr int SMALLEST_SIZE = 3;
constexpr int LARGEST_SIZE = 22;
constexpr double SECONDS_UNTIL_JIGSAW_SHOWS = 0.1;

struct TypedPicture {
  std::string name;
  int size = USUAL_SIZE;
};

/// "finch@7" is the picture "finch", cut into 7 squares a side.
TypedPicture readPicture(const std::string& typed) {
  const std::size_t sign = typed.rfind('@');
  if (sign == std::string::npos) return {typed};
  int size = 0;
  const char* end = typed.data() + typed.size();
  const auto [rest, error] = std::from_chars(typed.data() + sign + 1, end, size);
  const bool isSize =
      error == std::errc() && rest == end && size >= SMALLEST_SIZE && size <= LARGEST_SIZE;
  return isSize ? TypedPicture{typed.substr(0, typed.find('@')), size} : TypedPicture{typed};
}

}  // namespace

void GameEditorViewJigsaw_KT::addEditorUIListeners() {
  GameEditorView::addEditorUIListeners();
  editorUI().slicingInfoSignal.add(this, &GameEditorViewJigsaw_KT::handleSlicingInfo);
}

void GameEditorViewJigsaw_KT::autoGeneratePuzzleIfNeeded() {
  if (!table().board().builder().generatePuzzleIfNeeded()) return;
  table().solvePuzzle();
  savePuzzle();  // or it would be cut anew each time
}

void GameEditorViewJigsaw_KT::showEditorWizard() {
  if (puzzle().jigsawTextureName.empty()) return setViewEditClue();
  setViewEditPuzzle();
  staggerShowPiecesForGameStart(SECONDS_UNTIL_JIGSAW_SHOWS);
}

bool GameEditorViewJigsaw_KT::aleadyHasWizardPuzzleMeta() const {
  return !puzzle().clue.empty() && !puzzle().jigsawTextureName.empty() &&
         !puzzle().creatorName.empty();
}

// The picture

void GameEditorViewJigsaw_KT::setViewEditJigsawFilename() {
  beginStep(EDITING_JIGSAW_FILENAME);
  const auto page = engine::make<EditorWizardJigsawPage>(puzzle().jigsawTextureName);
  page->doneSignal.add(this, &GameEditorViewJigsaw_KT::handleJigsawFilename);
  overScreenHolder().addChild(page);
}

void GameEditorViewJigsaw_KT::handleJigsawFilename(const std::string& typed) {
  Sounds::playSound(Sounds::FORWARD);
  const TypedPicture picture = readPicture(typed);
  gameInitData().activeGameMode.size = picture.size;
  if (picture.name == puzzle().jigsawTextureName) return setViewEditPuzzle();
  changePictures(puzzle().clueTextureName, picture.name);
}

void GameEditorViewJigsaw_KT::handleBackFromEditorWizard() {
  if (editorStep() != EDITING_JIGSAW_FILENAME) return GameEditorView::handleBackFromEditorWizard();
  Sounds::playSound(Sounds::BACK);
  const bool isBegun = gameInitData().isUGCPuzzle || !puzzle().jigsawTextureName.empty();
  isBegun ? setViewEditClue() : backSignal.dispatch();
}

std::shared_ptr<PuzzleData_Classic> GameEditorViewJigsaw_KT::createPuzzleDataForSaving() {
  const bool isLarge = puzzle().isLarge;
  const auto copy = GameEditorView::createPuzzleDataForSaving();
  copy->isLarge = puzzle().isLarge = isLarge;
  const GameModel& model = table().model();
  if (model.answerPuzzleRows() != 0) {
    copy->puzzleRows = model.answerPuzzleRows();
    copy->puzzleCols = model.answerPuzzleCols();
  }
  copy->answers.clear();
  if (gameInitData().isUGCPuzzle) {
    copy->answers = {"JIGSAW_" + copy->jigsawTextureName + "_" + std::to_string(copy->puzzleRows) +
                     "_" + std::to_string(copy->puzzleCols)};
  }
  return copy;
}

// How it is cut

void GameEditorViewJigsaw_KT::handleSlicingInfo() {
  std::array<int, 5> counts = {};  // pieces of at most 2 tiles, of 3, 4 and 5, and larger ones
  for (const auto& pieceView : table().board().pieceViews()) {
    const int tiles = static_cast<int>(pieceView->tileViews().size());
    ++counts[static_cast<std::size_t>(std::clamp(tiles, 2, 6) - 2)];
  }
  const std::string caption = SolidSlicer::slicingInfo() + "\n\nTotal Pieces: " +
                              std::to_string(table().board().pieceViews().size()) +
                              "\nPieces of size 2...6: " + engine::join(counts, "-");
  PopupManager::instance().showDialog("Slicing Info", caption,
                                      ButtonData::listFromLabels({"CLOSE", "COPY"}),
                                      {this, [this, caption](int button) {
                                         if (button == 1) handleExportSlicing(caption);
                                       }});
}

/// For the templates by which jigsaws are cut.
void GameEditorViewJigsaw_KT::handleExportSlicing(const std::string& caption) const {
  std::vector<engine::Json> groups;
  for (const auto& group : table().model().tileGroups()) {
    groups.push_back(group->getTileGroupSerialisableObject());
  }
  const auto matrix =
      groups.empty() ? std::vector<std::vector<int>>() : SolidSlicer::parseTileGroupsJson(groups);
  engine::Window::instance().setClipboardText(
      "\n" + std::string(25, '=') + "\n" + caption + "\n---- Add to SolidSlicer\n" +
      std::to_string(matrix.size()) + " " + engine::writeJson(engine::Json(matrix)) + "\n" +
      std::string(23, '='));
}

}  // namespace tarso
