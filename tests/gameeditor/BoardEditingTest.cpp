/*
 * Cuts, joins, adds and trashes tiles on a small board and compares the groups and answers that
 * result. The fixture solves the table before it attaches the editing, so each edit starts from
 * tiles in their answer cells. Edits change the puzzle data as well as the board, which is why
 * both are checked. Tests that must leave a usable puzzle end with expectPlayable.
 */
#include <gmock/gmock.h>

#include "gameeditor/BoardEditing.h"
#include "gameeditor/TileSelection.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "tests/game/PlayedPuzzle.h"

namespace tarso {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

/// CAT and COW, solved: the groups are CA, T and OW.
struct BoardEditingTest : PlayedPuzzle {
  BoardEditingTest() {
    playCatAndCow();
    table().solvePuzzle();
    editing = engine::make<BoardEditing>(table());
    editing->layoutMade.add([this] { ++layouts; });
  }

  PlayTable& table() const { return view->table(); }
  // The letter is enough to tell a tile, as CAT and COW share their C and no letter lies on the
  // board twice.
  std::shared_ptr<TileModel> tile(const std::string& letter) const {
    for (const auto& tile : table().model().tiles()) {
      if (tile->letter() == letter) return tile;
    }
    return nullptr;
  }
  std::vector<std::string> groups() const {
    std::vector<std::string> texts;
    for (const auto& group : table().model().tileGroups()) {
      std::string& text = texts.emplace_back();
      for (const auto& tile : group->tileModels()) text += tile->letter();
      // Sorting makes the result independent of the order of tiles within a group: CA reads as AC.
      std::sort(text.begin(), text.end());
    }
    return texts;
  }
  const std::vector<std::string>& answers() const {
    return static_cast<PuzzleData_Classic&>(*gameInitData->puzzleData).answers;
  }
  /// Whoever plays the puzzle from its start on can solve it.
  void expectPlayable() const {
    // The board lies solved here, so it is taken apart first. Otherwise the last check would hold
    // without solvePreview doing anything.
    table().unsolvePuzzle();
    EXPECT_FALSE(table().model().puzzleComplete());
    view->solvePreview();
    EXPECT_TRUE(table().model().puzzleComplete());
  }

  std::shared_ptr<BoardEditing> editing;
  int layouts = 0;
};

TEST_F(BoardEditingTest, CutsThePuzzleAnew) {
  editing->group({tile("A"), tile("T")});
  EXPECT_THAT(groups(), UnorderedElementsAre("C", "AT", "OW"));
  // Merging takes whole groups: A brings its T along, and C joins them both.
  editing->merge({tile("A"), tile("C")});
  EXPECT_THAT(groups(), UnorderedElementsAre("ACT", "OW"));
  editing->group({tile("C")});
  EXPECT_THAT(groups(), UnorderedElementsAre("C", "AT", "OW"));
  EXPECT_EQ(layouts, 3);
  EXPECT_THAT(answers(), UnorderedElementsAre("CAT", "COW"));
  expectPlayable();
}

TEST_F(BoardEditingTest, StraysAreGroupedWhereTheyTouch) {
  editing->separateGroupOf(*tile("O"));
  EXPECT_THAT(groups(), UnorderedElementsAre("AC", "T", "O", "W"));
  EXPECT_TRUE(tile("O")->isStray());
  EXPECT_EQ(layouts, 0);
  const auto s = engine::make<TileModel>();
  s->setLetter("S");
  editing->add(s, placeOf(tile("T")->getStageRelativeCoords()), false);
  EXPECT_EQ(s->getStageRelativeCoords(), tile("T")->getStageRelativeCoords().right());
  // O and W are strays that touch, so they become OW. S touches only T, which is no stray, and
  // stays alone.
  editing->groupStrays();
  EXPECT_THAT(groups(), UnorderedElementsAre("AC", "T", "OW", "S"));
  EXPECT_THAT(answers(), UnorderedElementsAre("CATS", "COW"));
  expectPlayable();
}

TEST_F(BoardEditingTest, GroupsCanBeTrashedToTheLast) {
  // Holding the tile keeps it alive after its removal, because the second call passes it again and
  // must change nothing.
  const auto w = tile("W");
  editing->trashGroupOf(w.get());
  EXPECT_THAT(answers(), ElementsAre("CAT"));
  editing->trashGroupOf(w.get());
  EXPECT_THAT(groups(), UnorderedElementsAre("AC", "T"));
  editing->trashGroupOf(tile("A").get());
  editing->trashGroupOf(tile("T").get());
  EXPECT_TRUE(groups().empty());
  EXPECT_TRUE(answers().empty());
}

TEST_F(BoardEditingTest, ANewStartLeavesTheBoardOrTakesThePiecesThere) {
  const Coords cell = tile("C")->getStageRelativeCoords();
  const auto group = engine::share(tile("C")->tileGroup());
  editing->makeStartingLayout();
  EXPECT_EQ(tile("C")->getStageRelativeCoords(), cell);
  editing->makeStartingLayout(true);
  EXPECT_EQ(group->coords(), group->startingCoords());
  expectPlayable();
}

TEST_F(BoardEditingTest, FingersPickNeighbours) {
  const auto selection = engine::make<TileSelection>(table().model());
  std::vector<int> counts;
  selection->changed.add([&](int count) { counts.push_back(count); });
  const auto touch = [&](const char* letter, bool hasJustBegun) {
    selection->touch(tile(letter)->getStageRelativeCoords(), hasJustBegun);
  };
  touch("C", true);
  touch("C", false);
  touch("A", false);
  EXPECT_THAT(selection->tiles(), ElementsAre(tile("C"), tile("A")));
  // W lies two cells below C and touches neither selected tile, so it begins a new selection.
  touch("W", true);
  EXPECT_THAT(selection->tiles(), ElementsAre(tile("W")));
  touch("O", true);
  touch("O", true);
  EXPECT_THAT(selection->tiles(), ElementsAre(tile("O")));
  touch("O", true);
  selection->touch({-3, 99}, true);
  // Touching C again within the same stroke tells nothing, and the last two touches together tell
  // a single 0.
  EXPECT_THAT(counts, ElementsAre(1, 2, 1, 2, 1, 0));
}

}  // namespace
}  // namespace tarso
