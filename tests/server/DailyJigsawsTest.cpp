#include <gtest/gtest.h>

#include <set>

#include "engine/base/Calendar.h"
#include "server/DailyJigsaws.h"
#include "tests/server/ServerFolders.h"

namespace tarso {
namespace {

/// As the package lists them: some kinds come again, in another size.
const engine::Json MODES = {
    {{"type", "standard"}, {"size", 8}},  {{"type", "rotation"}, {"size", 5}},
    {{"type", "standard"}, {"size", 10}}, {{"type", "mirror"}, {"size", 5}},
    {{"type", "blitz"}, {"size", 5}},     {{"type", "rotation"}, {"size", 8}},
    {{"type", "blind"}, {"size", 5}},     {{"type", "patience"}},
    {{"type", "mirror"}, {"size", 8}}};

class DailyJigsawsTest : public ServerFolders {
 protected:
  DailyJigsawsTest() {
    for (int set = 1; set <= 4; ++set) {
      engine::Json puzzles = engine::Json::array();
      for (int day = 1; day <= 31; ++day) {
        puzzles.push_back(
            {{"jigsawTextureName", std::to_string(100 * set + day)}, {"gameModes", MODES}});
      }
      deliver("online/mq_set_" + std::to_string(set) + ".json",
              engine::writeJson({{"puzzles", puzzles}}));
    }
  }

  engine::Json puzzle(int month, int day, bool isBonus = false) {
    return daily.puzzle(engine::millisecondsOf({2027, month, day, 15}), isBonus, "https://here/MQ");
  }

  DailyJigsaws daily{engine::Files::packaged()};
};

TEST_F(DailyJigsawsTest, APictureComesBackAfterTwoMonthsAndIsPlayedInAnotherWay) {
  std::set<std::string> seen;
  for (const int month : {4, 5}) {
    for (int day = 1; day <= engine::daysInMonth(2027, month); ++day) {
      for (const bool isBonus : {false, true}) {
        seen.insert(puzzle(month, day, isBonus)["jigsawTextureName"]);
      }
    }
  }
  EXPECT_EQ(seen.size(), 2u * (31 + 30));
  const auto before = puzzle(4, 7), after = puzzle(6, 7, true);
  EXPECT_EQ(before["jigsawTextureName"], after["jigsawTextureName"]);
  EXPECT_EQ(before["gameModes"].size(), 1u);
  EXPECT_NE(before["gameModes"], after["gameModes"]);
}

TEST_F(DailyJigsawsTest, NoDayHasTwoPuzzlesOfAKind) {
  for (int month = 0; month < 12; ++month) {
    for (int day = 1; day <= engine::daysInMonth(2027, month); ++day) {
      const auto one = puzzle(month, day), bonus = puzzle(month, day, true);
      EXPECT_NE(one["gameModes"][0]["type"], bonus["gameModes"][0]["type"])
          << day << '.' << month + 1 << '.';
    }
  }
}

TEST_F(DailyJigsawsTest, TheFeedHasThreeDaysWithPicturesThatCanBeFound) {
  const auto feed = daily.feed(engine::millisecondsOf({2027, 2, 1, 9}), "https://here/MQ");
  ASSERT_EQ(feed["days"].size(), 3u);
  EXPECT_EQ(feed["days"][1]["date"], "2027-02-28");
  const auto& item = feed["days"][0]["feed_items"][1];
  EXPECT_EQ(item["type"], "daily_puzzle_bonus");
  const std::string address = item["data"]["puzzle_data"]["images_url"];
  EXPECT_TRUE(address.starts_with("https://here/MQ/jigsaw_puzzle_assets/mq_set_")) << address;
}

TEST_F(DailyJigsawsTest, AMonthsArchiveHoldsWhatTheFeedGaveOnceItIsOver) {
  const auto archive = [&](const char* id, int month, int day) {
    return daily.archive(id, engine::millisecondsOf({2027, month, day}));
  };
  const auto february = archive("mq_daily_2027_02_feb", 2, 1)["puzzles"];
  ASSERT_EQ(february.size(), 28u);
  for (const char* field : {"jigsawTextureName", "gameModes"}) {
    EXPECT_EQ(february[6][field], puzzle(1, 7)[field]);
  }
  EXPECT_NE(archive("mq_daily_bonus_2027_02_feb", 2, 1)["puzzles"], february);
  EXPECT_TRUE(archive("mq_daily_2027_02_feb", 1, 28).is_null()) << "it isn't over";
  EXPECT_TRUE(archive("mq_classic_01", 2, 1).is_null());
}

}  // namespace
}  // namespace tarso
