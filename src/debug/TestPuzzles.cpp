#include "debug/TestPuzzles.h"

#include <map>
#include <vector>

#include "engine/base/Json.h"

namespace tarso {

using engine::Json;

namespace {

struct TestCell {
  int row, col;
};

/// Where a piece begins, and how often it is turned there.
struct TestStart {
  int row, col;
  int turns = 0;
};

using Rows = std::vector<std::string>;

/// The pieces of a solution, each marked by a letter of its own, from "a" on; `starts` has them in
/// that order. `anchor` is the tile by which a piece is placed: its first one or its middle one.
enum class Anchor { FIRST, MIDDLE };

Json piecesOf(const Rows& letters, const Rows& pieces, TestCell topLeft, Anchor anchor,
              const std::vector<TestStart>& starts) {
  std::map<char, std::vector<TestCell>> cells;
  for (int row = 0; row < static_cast<int>(pieces.size()); ++row) {
    for (int col = 0; col < static_cast<int>(pieces[row].size()); ++col) {
      if (pieces[row][col] != '.') cells[pieces[row][col]].push_back({row, col});
    }
  }
  Json groups = Json::array();
  for (const auto& [piece, tiles] : cells) {
    const TestCell at = tiles[anchor == Anchor::MIDDLE ? tiles.size() / 2 : 0];
    const TestStart& start = starts.at(piece - 'a');
    Json group = {{"answerRow", topLeft.row + at.row},
                  {"answerCol", topLeft.col + at.col},
                  {"startingRow", start.row},
                  {"startingCol", start.col},
                  {"row", start.row},
                  {"col", start.col}};
    for (const TestCell& tile : tiles) {
      group["tiles"].push_back({{"char", std::string(1, letters[tile.row][tile.col])},
                                {"localRow", tile.row - at.row},
                                {"localCol", tile.col - at.col}});
    }
    groups.push_back(std::move(group));
  }
  return groups;
}

Json modification(int turns) { return {{"rotationIndex", turns}, {"flipped", false}}; }

Json wordPuzzle(const std::vector<std::string>& answers, Json pieces) {
  return {{"clue", "FRUIT"},
          {"gameModel", {{"answers", answers}}},
          {"creator", {{"creatorName", "Mirka"}, {"creatorFrom", "Turku"}}},
          {"tileGroups", std::move(pieces)}};
}

}  // namespace

Json TestPuzzles::crossword() {
  const Rows letters = {"...SUFFOCATE.........", "...........V.....A...", "...........O.....L...",
                        "...SCATHE..CARICATURE", "....O....S.A.....E...", "..COMMUNICATE....R...",
                        "....P....A.I.....C...", "....L....T.V.....A...", "....I....T.E.....T...",
                        "..VACATE.E.......I...", "....A....R.......O...", "DECATHLON........N...",
                        "....E................", "....D................"};
  const Rows pieces = {"...dddddddds.........", "...........s.....i...", "...........s.....i...",
                       "...hhhfff..ssmmmiirrr", "....h....j.b.....i...", "..kkkkkjjjjbb....i...",
                       "....k....j.a.....p...", "....k....g.a.....p...", "....k....g.a.....p...",
                       "..ooonnn.g.......q...", "....o....g.......q...", "eeeelcccc........q...",
                       "....l................", "....l................"};
  const std::vector<TestStart> starts = {{14, 15}, {16, 21}, {11, 19}, {17, 17}, {9, 20},
                                         {23, 11}, {11, 11}, {16, 12}, {13, 13}, {14, 19},
                                         {19, 15}, {12, 22}, {14, 10}, {21, 10}, {21, 17},
                                         {22, 22}, {19, 21}, {10, 15}, {21, 19}};
  Json groups = piecesOf(letters, pieces, {14, 9}, Anchor::MIDDLE, starts);
  for (Json& group : groups) {
    group["row"] = group["row"].get<int>() - 1;  // as if the player had moved all of them
    group["modification"] = modification(0);
  }
  Json puzzle = wordPuzzle({"CARICATURE", "ALTERCATION", "SUFFOCATE", "SCATTER", "COMPLICATED",
                            "COMMUNICATE", "EVOCATIVE", "SCATHE", "VACATE", "DECATHLON"},
                           std::move(groups));
  puzzle.erase("creator");
  return puzzle;
}

Json TestPuzzles::fruit() {
  const Rows letters = {".........C..L", ".M..O....A..E", "WATERMELON..M",
                        ".N..A....T..O", ".G..N.MADARIN", ".O..G....L...",
                        "....E....O...", ".........PEAR", ".....APPLE..."};
  const Rows pieces = {".........a..c", ".f..g....a..c", "fffgggmmmm..c",
                       ".f..i....n..c", ".e..i.hhhnddc", ".e..j....n...",
                       "....j....n...", ".........llbb", ".....kklll..."};
  const std::vector<TestStart> starts = {{14, 20}, {11, 20}, {14, 14}, {11, 13}, {13, 18},
                                         {18, 15}, {18, 19}, {20, 18}, {13, 11}, {15, 12},
                                         {17, 13}, {16, 16}, {20, 13}, {13, 16}};
  Json puzzle = wordPuzzle(
      {"CANTALOPE", "LEMON", "MANGO", "ORANGE", "WATERMELON", "MADARIN", "PEAR", "APPLE"},
      piecesOf(letters, pieces, {12, 10}, Anchor::MIDDLE, starts));
  puzzle["requiredAppVersion"] = 11800;
  return puzzle;
}

Json TestPuzzles::threeWords() {
  const Rows letters = {"..O.", "A.R.", "PEAR", "P.N.", "L.G.", "E.E."};
  const Rows pieces = {"..b.", "a.b.", "aabb", "c.d.", "c.d.", "c.d."};
  return wordPuzzle(
      {"APPLE", "PEAR", "ORANGE"},
      piecesOf(letters, pieces, {14, 15}, Anchor::FIRST, {{12, 12}, {12, 18}, {17, 13}, {17, 18}}));
}

Json TestPuzzles::jigsaw(const std::string& picture, const std::string& mode, int size) {
  const Json caption = {
      {"en", "A painted wall"},    {"fr", "Un mur peint"},      {"it", "Un muro dipinto"},
      {"de", "Eine bemalte Wand"}, {"es", "Una pared pintada"}, {"pt-br", "Uma parede pintada"},
      {"jp", "絵の描かれた壁"},    {"kor", "그림이 그려진 벽"}, {"zh-cn", "画满图案的墙"}};
  return {{"caption1", caption},
          {"caption2", Json::object()},
          {"region_code", "IND"},
          {"jigsawTextureName", picture},
          {"gameModes", Json::array({{{"type", mode}, {"size", size}}})}};
}

Json TestPuzzles::turnedJigsaw() {
  const Rows pieces = {"jjihdd", "jiihhd", "ffihgd", "feeggb", "ceeabb", "cccaab"};
  const std::vector<TestStart> starts = {{2, 2, 1}, {2, 3, 0}, {0, 1, 1}, {0, 4, 0}, {5, 4, 3},
                                         {1, 2, 2}, {1, 4, 1}, {3, 0, 0}, {5, 3, 1}, {3, 4, 3}};
  Json groups = piecesOf(Rows(6, "JJJJJJ"), pieces, {0, 0}, Anchor::FIRST, starts);
  for (std::size_t i = 0; i < groups.size(); ++i) {
    groups[i]["startingModification"] = groups[i]["modification"] = modification(starts[i].turns);
  }
  return {{"clue", "CUBAN"},
          {"jigsawTextureName", "cuban"},
          {"gameType", "jigsaw"},
          {"index", 1},
          {"gameModes", Json::array({{{"type", "rotation"}, {"size", 6}}})},
          {"tileGroups", std::move(groups)}};
}

}  // namespace tarso
