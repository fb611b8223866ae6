/*
 * Looks for tiles that could spell an answer although they belong elsewhere. Small crosswords are
 * drawn as rows of letters with a matching grid of group digits, then laid out solved, so that
 * tiles can be fetched by their cells.
 */
#include <gmock/gmock.h>

#include "game/models/GameModelWord.h"
#include "gameeditor/HerringFinder.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// A crossword that lies solved.
std::shared_ptr<GameModelWord> solve(const std::vector<std::string>& letters,
                                     const std::vector<std::string>& groups) {
  const auto board = engine::make<GameModelWord>(56, 56);
  board->initialiseTileGroups(drawPuzzle(letters, groups));
  // The groups move first and the map is rebuilt afterwards, so that it shows the solved cells.
  for (const auto& group : board->tileGroups()) group->setTileGroupCoords(*group->answerCoords());
  board->updateModelMapFromTiles();
  return board;
}

TEST(HerringFinder, NamesTheTilesThatCouldSpellAnAnswer) {
  const auto board = solve({"CAT", "   ", "CAR", "O  "}, {"001", "   ", "223", "2  "});
  const std::vector<Herring> herrings = HerringFinder::getHerrings(board->tileGroups());
  ASSERT_FALSE(herrings.empty());
  // Group 2 holds C, A and O. Its CA from the lower word can stand before the T of the upper one
  // and spell CAT a second way.
  const Herring& herring = herrings.front();
  EXPECT_EQ(herring.getName(), "[CA] [T]");
  EXPECT_EQ(herring.getWeight(), 10);
  // The drawing begins at row 2, column 2 of the board, so CAT lies in row 2 and CAR in row 4.
  const Tiles answer = {engine::share(board->getTileAt(2, 2)),
                        engine::share(board->getTileAt(2, 3)),
                        engine::share(board->getTileAt(2, 4))};
  EXPECT_EQ(herring.getSolutionTiles(), answer);
  EXPECT_THAT(herring.getTiles(), ElementsAre(engine::share(board->getTileAt(4, 2)),
                                              engine::share(board->getTileAt(4, 3)), answer[2]));
}

TEST(HerringFinder, IdenticalPiecesMayChangePlaces) {
  const auto board = solve({"ABAB"}, {"0011"});
  EXPECT_EQ(HerringFinder::getHerrings(board->tileGroups(), false).size(), 1u);
  EXPECT_THAT(HerringFinder::getHerrings(board->tileGroups(), true), IsEmpty());
}

}  // namespace
}  // namespace tarso
