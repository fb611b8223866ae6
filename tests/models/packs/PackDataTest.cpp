/*
 * Checks how an entry of the pack list becomes a PackData and is written back, and what a pack
 * derives from its id and the edition. Most tests parse a JSON text and compare the serialised
 * text, so the order of the keys counts too. The menu is replaced by one that makes names out of
 * ids, which gives packs without a name a predictable one.
 */
#include <gtest/gtest.h>

#include "appconfig/AppConfig.h"
#include "appconfig/menus/MainMenu.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "models/packs/PackData.h"

namespace tarso {
namespace {

class NamedMenu : public MainMenu {
 public:
  std::string getPackName(const std::string& id) const override { return "name of " + id; }
};

class PackDataTest : public testing::Test {
 protected:
  void SetUp() override { use("KT"); }

  void use(const char* edition) {
    // The services go first, as dropAll() would also remove a menu provided earlier. Tests may
    // call this several times to change the edition.
    engine::Services::dropAll();
    AppConfig::setEdition(edition);
    engine::provide<MainMenu, NamedMenu>();
  }
  std::shared_ptr<PackData> parse(const std::string& text) {
    return PackData::parse(engine::parseJson(text).value(), 4);
  }
};

TEST_F(PackDataTest, WritesWhatItReads) {
  // The sizes keep their "x", so the elements of that list pass through unchecked. The index isn't
  // written: it comes from the caller, here 4.
  const std::string text =
      R"({"id":"trv_dp2016_02","name":"FEBRUARY","totalPuzzles":30,"puzzleRegions":["JPN"],)"
      R"("puzzleSizes":[5,"x"],"modified":1658720651,"month":2,"year":2016})";
  EXPECT_EQ(text, engine::writeJson(PackData::serialise(*parse(text))));
  EXPECT_EQ(4, parse(text)->index);
}

TEST_F(PackDataTest, FillsInWhatAnEntryLacks) {
  // An empty name counts as missing, and a month without a year isn't written. The length of
  // packPuzzles wins over totalPuzzles, 3 over 30. The number of puzzles is held between 0 and
  // 10000, so 4e9 becomes 10000 and -3 becomes 0.
  const std::tuple<const char*, const char*> cases[] = {
      {R"({"id":"a"})", R"({"id":"a","name":"name of a","totalPuzzles":0})"},
      {R"({"id":"a","name":"","month":2,"modified":0})",
       R"({"id":"a","name":"name of a","totalPuzzles":0})"},
      {R"({"id":"a","name":"n","packPuzzles":[1,2,3],"totalPuzzles":30,"embeddedIcons":1})",
       R"({"id":"a","name":"n","totalPuzzles":3,"embeddedIcons":1})"},
      {R"({"id":"a","name":"n","totalPuzzles":4e9,"month":1e9,"year":-5,"puzzleTypes":7})",
       R"({"id":"a","name":"n","totalPuzzles":10000})"},
      {R"({"id":"a","name":"n","totalPuzzles":-3})", R"({"id":"a","name":"n","totalPuzzles":0})"},
  };
  for (const auto& [entry, written] : cases) {
    EXPECT_EQ(written, engine::writeJson(PackData::serialise(*parse(entry))));
  }
}

TEST_F(PackDataTest, RefusesIdsThatAreNoFileNames) {
  // The id becomes part of file names, so paths, spaces and a zero character are refused. The
  // result is null, not an exception.
  for (const char* entry : {"{}", "null", "[]", R"({"id":7})", R"({"id":""})", R"({"id":"../a"})",
                            R"({"id":"a b"})", R"({"id":"a\u0000"})"}) {
    EXPECT_EQ(nullptr, parse(entry)) << entry;
  }
}

TEST_F(PackDataTest, TheIdTellsModesAndPrices) {
  const std::tuple<const char*, const char*, int, bool> cases[] = {
      {"KT", "trv_b01_00", 1, true},
      {"KT", "trv_b01_01", 2, true},
      {"KT", "other", 2, false},
      {"LQX", "jumbo_01", 2, true},
      {"MQ", "mq_classic_00", 1, false},
      {"MQ", "mq_classic_01", 2, false},
      {"MQ", "mq_golden_01", 1, false},
      {"MQ", "mq_golden_08", 2, false},
      {"MQ", "mq_daily_bonus_2020_06_jun", 1, false}};
  for (const auto& [edition, id, modes, forCoins] : cases) {
    // The edition must be set before the pack is made, because modes and the coin flag depend on
    // it as well as on the id.
    use(edition);
    const PackData pack(0, id);
    EXPECT_EQ(modes, pack.getNumModes()) << id;
    EXPECT_EQ(forCoins, pack.unlockableWithCoins) << id;
    EXPECT_EQ(0, pack.coinCost);
  }
}

TEST_F(PackDataTest, AnArchivePackMadeFromItsIdHasAPuzzleADay) {
  use("MQ");
  // 2020 is a leap year, so February gives 29. An id without a readable month gives 0 puzzles.
  EXPECT_EQ(29, PackDataDailyGenerated("mq_daily_2020_02_feb").totalPuzzles);
  EXPECT_EQ(0, PackDataDailyGenerated("mq_daily_nonsense").totalPuzzles);
}

}  // namespace
}  // namespace tarso
