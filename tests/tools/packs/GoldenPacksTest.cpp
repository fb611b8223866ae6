/*
 * Checks the golden packs, which come from code and not from a text. Each pack tells of its
 * puzzles twice, in the JSON of its file and in the data that describe() fills in for the list,
 * and the two have to agree puzzle by puzzle.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Json.h"
#include "tools/packs/GoldenPacks.h"

namespace packs {
namespace {

// Else the gallery locks its last frames for good.
TEST(GoldenPacks, HoldTwentyRegionsEach) {
  ASSERT_EQ(6, goldenPacks().size());
  for (const GoldenPack& pack : goldenPacks()) EXPECT_EQ(20, pack.challenges.size()) << pack.id;
}

TEST(GoldenPacks, BeginPlainAndAreListedAsTheyArePlayed) {
  const GoldenPack& first = goldenPacks()[0];
  tarso::PackData listed(0, first.id);
  first.describe(listed);
  const engine::Json puzzles = engine::Json::parse(first.file())["puzzles"];
  ASSERT_EQ(20, puzzles.size());
  for (std::size_t i = 0; i < puzzles.size(); ++i) {
    const engine::Json& modes = puzzles[i]["gameModes"];
    ASSERT_EQ(1, modes.size());
    // Both sides keep the order of play, so the same index means the same puzzle.
    EXPECT_EQ(listed.puzzleTypes.at(i), engine::toText(modes[0]["type"]));
  }
  EXPECT_THAT(std::vector(listed.puzzleTypes.begin(), listed.puzzleTypes.begin() + 4),
              testing::Each("standard"));
  // The list has the region in capitals and the file has it in small letters, which is also how
  // the texture is called.
  EXPECT_EQ("UK_ENG", listed.puzzleRegions[0]);
  EXPECT_EQ("uk_eng", puzzles[0]["region_code"]);
  EXPECT_EQ("uk_eng", listed.imageTextures[0]);
}

}  // namespace
}  // namespace packs
