/*
 * Plays a small drawn puzzle through the real game view, with fingers moved by the screen's
 * driver. A launch is first built from the drawing, then a view of it is put on the stage, and a
 * tap removes the clue card; the steps need this order. The view's signals are gathered in
 * counters and a list, which are not reset when another view is shown. Places are worked out from
 * the tiles and the camera as they stand at that moment, so they must be asked for again after
 * anything has moved.
 */
#include "tests/game/PlayedPuzzle.h"

#include "engine/base/Json.h"
#include "engine/data/Jobs.h"
#include "engine/sound/Mixer.h"
#include "game/models/GameModelWord.h"
#include "game/views/TileImages.h"
#include "game/views/TileView.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "resources/Backgrounds.h"
#include "screens/dialogs/PopupManager.h"
#include "tests/game/models/DrawnPuzzle.h"
#include "ui/GlobalLayers.h"

namespace tarso {

PlayedPuzzle::PlayedPuzzle() : GameScreen(PACKAGES "/package") {
  loadLibrary(Atlases::COMMON_ASSETS);
  loadLibrary(Atlases::GAME_ASSETS);
  Backgrounds::instance().loadBgTexture("BG_1_LARGE");
  Backgrounds::instance().loadMenuBgTexture();
  // Finishes the loading of the atlases and backgrounds, so that a view shown later finds them
  // ready.
  engine::Jobs::instance().finishAll();
}

PlayedPuzzle::~PlayedPuzzle() {
  // A test that never calls show() has no view to destroy.
  if (view) view->destroy();
}

void PlayedPuzzle::launch(const std::vector<std::string>& letters,
                          const std::vector<std::string>& groups) {
  const auto puzzle = std::make_shared<PuzzleData_Classic>();
  puzzle->index = 3;
  puzzle->isLarge = true;
  puzzle->clue = "Things";
  puzzle->tileGroups = drawPuzzle(letters, groups);
  // This board serves only to read the answer words off the drawing; the view gets the launch
  // data, not this model.
  const auto board = engine::make<GameModelWord>(56, 56);
  board->initialiseTileGroups(puzzle->tileGroups);
  puzzle->answers = board->answerWords();
  gameInitData = GameInitData::instantiate();
  gameInitData->puzzleData = puzzle;
  gameInitData->packData = std::make_shared<PackData>(0, "trv_b01_01");
}

void PlayedPuzzle::layOutPopups() {
  GlobalLayers& layers = GlobalLayers::instance();
  // The layers and the popup manager are shared by all tests in the process. Once the screen
  // holder has a parent they are laid out already and must not be set up twice.
  if (layers.screenHolder->parent()) return;
  layers.addTo(stage());
  PopupManager::instance().initialise(layers.screenHolder, layers.secondaryScreenHolder,
                                      layers.dialogHolder);
}

void PlayedPuzzle::show() {
  layOutPopups();
  // Allows a second show() with the same launch, as when a player comes back to a puzzle.
  if (view) view->destroy();
  view = engine::make<View>(gameInitData);
  // The signals are connected before the view goes on the stage, so whatever it sends from then on
  // is recorded.
  view->savePuzzleProgressSignal.add([this](const engine::Json& board) { saves.push_back(board); });
  view->clearCurrentProgressSignal.add([this] { ++clears; });
  view->finishPuzzleSignal.add([this] { ++finishes; });
  view->backSignal.add([this] { ++exits; });
  GlobalLayers::instance().screenHolder->addChild(view);
  // The end of the screen transition is announced by hand, once the view has its place in the
  // screen holder.
  AppMain::instance().transitionExitCompleteSignal.dispatch();
  driver().wait(1);
}

void PlayedPuzzle::start() {
  driver().tap(engine::Point{160, 300});
  driver().wait(1.5);
}

void PlayedPuzzle::play(const std::vector<std::string>& letters,
                        const std::vector<std::string>& groups) {
  launch(letters, groups);
  show();
  start();
}

engine::Point PlayedPuzzle::placeOf(std::size_t group) const {
  const auto tile = TileView::of(*this->group(group).tileModels().front());
  // Goes through the tile's own content, so the point follows the tile wherever it is drawn, also
  // while its piece is moved or turned.
  return tile->content().toGlobal({CELL_SIDE / 2, CELL_SIDE / 2});
}

engine::Point PlayedPuzzle::placeOf(const Coords& cell) const {
  return view->table().scene().camera->toGlobal(
      {(cell.col + 0.5) * CELL_SIDE, (cell.row + 0.5) * CELL_SIDE});
}

void PlayedPuzzle::drop(std::size_t group, const Coords& cell) {
  // The finger takes the first tile by its middle and goes to the middle of the cell, so that this
  // tile, not the piece's corner, ends up there.
  press(1, group);
  carry(1, cell);
  driver().lift(1);
  driver().wait(0.5);
}

std::vector<std::string> PlayedPuzzle::takeSounds() {
  std::vector<std::string> names;
  for (const auto& played : engine::Mixer::instance().takePlayed()) {
    const std::size_t slash = played.file.rfind('/');
    // Keeps the bare name: "a/b.mp3" gives "b". Without a folder rfind() returns npos, and npos +
    // 1 wraps to 0, so the name starts at the front.
    names.push_back(played.file.substr(slash + 1, played.file.rfind('.') - slash - 1));
  }
  return names;
}

}  // namespace tarso
