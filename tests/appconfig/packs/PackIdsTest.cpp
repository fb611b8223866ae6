/*
 * Checks the pack tables of the editions: their size and order, the family and place of an id,
 * what starts unlocked, what a pack may hold, archive dates and bundles. Most tests are lists of
 * cases that go through tableOf(), which switches the edition and returns its table. A case
 * therefore names its edition first, and stands on its own whatever ran before it.
 */
#include <gtest/gtest.h>

#include <set>

#include "appconfig/AppConfig.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Calendar.h"
#include "engine/base/Services.h"

namespace tarso {
namespace {

PackIds& tableOf(const char* edition) {
  // Without this, instance() could return the table of the edition before.
  engine::Services::dropAll();
  AppConfig::setEdition(edition);
  return PackIds::instance();
}

TEST(PackIds, ListsEveryPackOnceAndFamiliesTogether) {
  const std::tuple<const char*, std::size_t> editions[] = {{"KT", 55}, {"LQX", 79}, {"MQ", 361}};
  for (const auto& [edition, count] : editions) {
    const PackIds& table = tableOf(edition);
    EXPECT_EQ(count, table.packIds().size());
    // A set drops duplicates, so an id listed twice would make it smaller than the count.
    EXPECT_EQ(count, std::set<std::string>(table.packIds().begin(), table.packIds().end()).size());
    std::set<std::string> families;
    std::string current;
    for (const std::string& id : table.packIds()) {
      const std::string& prefix = PackIds::getPrefix(id);
      EXPECT_NE("", prefix) << id;
      // A change of prefix begins a new family. If that prefix was seen before, its packs are
      // split by another family and the insertion fails.
      if (prefix != current) {
        EXPECT_TRUE(families.insert(prefix).second) << id;
      }
      current = prefix;
    }
  }
}

TEST(PackIds, CountsWithinTheFamily) {
  // The index counts from 0 within the family, across its groups: trv_b01_00 to trv_b01_05 come
  // first, so trv_b02_01 has 6. An id whose family is unknown has an empty prefix and the index 0.
  // The longer prefix wins where one begins with the other: mq_daily_bonus_2020_06_jun is the
  // first of mq_daily_bonus, not one of mq_daily.
  const std::tuple<const char*, const char*, const char*, int> cases[] = {
      {"KT", "trv_b01_00", "trv_b", 0},
      {"KT", "trv_b02_01", "trv_b", 6},
      {"KT", "trv_jigsaw_08", "trv_jigsaw", 7},
      {"KT", "trv_dp2017_02", "trv_dp", 25},
      {"KT", "trv_jigsaw_ugc", "trv_jigsaw", 33},  // not listed: to the end of the list
      {"KT", "other", "", 0},
      {"LQX", "p18", "p", 18},
      {"LQX", "dp2016_15", "dp", 38},
      {"LQX", "gd012_001", "gd", 11},
      {"MQ", "mq_classic_07", "mq_classic", 7},
      {"MQ", "mq_golden_01", "mq_golden", 0},
      {"MQ", "mq_daily_2020_06_jun", "mq_daily", 29},
      {"MQ", "mq_daily_bonus_2020_06_jun", "mq_daily_bonus", 0},
      {"MQ", "mq_special_promozorvane", "mq_special", 32},
  };
  for (const auto& [edition, id, prefix, index] : cases) {
    const PackIds& table = tableOf(edition);
    EXPECT_EQ(prefix, PackIds::getPrefix(id)) << id;
    EXPECT_EQ(index, table.getIndexWithinPacksOfSamePrefix(id)) << id;
  }
}

TEST(PackIds, KnowsWhatStartsUnlocked) {
  // Being unlocked can differ within a family, so the prefix alone does not decide: mq_classic_01
  // starts open and mq_classic_02 does not.
  const std::tuple<const char*, const char*, bool> cases[] = {
      {"KT", "trv_dp2016_07", true},    {"KT", "trv_jigsaw_ugc", false},
      {"KT", "trv_b05_01", false},      {"LQX", "jumbo_07", true},
      {"MQ", "mq_classic_01", true},    {"MQ", "mq_classic_02", false},
      {"MQ", "mq_special_other", true}, {"MQ", "mq_golden_08", true},
      {"MQ", "mq_daily_x", true},       {"MQ", "mq_destination_aus", false},
      {"MQ", "mq_secret_01", false},
  };
  for (const auto& [edition, id, unlocked] : cases) {
    EXPECT_EQ(unlocked, tableOf(edition).shouldStartUnlocked(id)) << id;
  }
}

TEST(PackIds, KnowsWhatAPackMayHold) {
  EXPECT_FALSE(tableOf("KT").packSupportsWordPuzzles("trv_jigsaw_03"));
  EXPECT_TRUE(tableOf("KT").packSupportsWordPuzzles("trv_b01_00"));
  EXPECT_TRUE(tableOf("LQX").packUsesLargeBgs("jumbo_01"));
  EXPECT_FALSE(tableOf("LQX").packUsesLargeBgs("p3"));
  EXPECT_EQ(6u, tableOf("MQ").getGoldenPackIds().size());
  EXPECT_FALSE(tableOf("MQ").isEligibleToBeRecentPack("mq_golden_08"));
}

TEST(PackIds, ArchiveIdsNameTheirMonth) {
  const PackIds& table = tableOf("MQ");
  // Month 11 is December, as months count from 0. The last second of the year shows that the id
  // neither slips into the next month nor into the next year.
  const double late = engine::millisecondsOf({2029, 11, 31, 23, 59, 59});
  EXPECT_EQ("mq_daily_2029_12_dec", table.getArchivePackId(late));
  EXPECT_EQ("mq_daily_bonus_2029_12_dec", table.getArchivePackId(late, true));
  for (const char* id : {"mq_daily_2029_12_dec", "mq_daily_bonus_2029_12_dec"}) {
    // An id holds no day, so the way back leads to the first of the month at midnight: 31 December
    // becomes 1 December.
    EXPECT_EQ(engine::millisecondsOf({2029, 11, 1}), table.getDateFromArchiveId(id));
  }
  // Each of these fails in its own way: no date at all, a month 13, a year too large for a 32-bit
  // integer, or a well-formed date in a family that is no archive. All must give no date instead
  // of an error.
  for (const char* id : {"mq_daily", "mq_daily_", "mq_daily_bonus", "mq_daily_2020_13_x",
                         "mq_daily_99999999999_01_jan", "mq_golden_2020_01_jan", ""}) {
    EXPECT_EQ(std::nullopt, table.getDateFromArchiveId(id)) << id;
  }
}

TEST(PackIds, BundlesHoldListedPacks) {
  for (const char* edition : {"KT", "MQ"}) {
    const PackIds& table = tableOf(edition);
    const std::set<std::string> listed(table.packIds().begin(), table.packIds().end());
    for (const BundleRecord& bundle : table.bundleData()) {
      // A bundle that names an unlisted pack would fail here, with the id in the message.
      for (const std::string& id : bundle.packsList) EXPECT_TRUE(listed.contains(id)) << id;
    }
  }
}

}  // namespace
}  // namespace tarso
