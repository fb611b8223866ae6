/*
 * Builds the word edition's list of pack ids from numbered series and passes it to the base class
 * with four family prefixes and their coin tiers. The whole list is also the unlocked list.
 */
#include "appconfig/packs/PackIds_LQX.h"

#include "utils/NumberUtils.h"

namespace tarso {

namespace {

std::vector<std::string> allPacksLQX() {
  std::vector<std::string> ids;
  // Both ends are included, and digits is the width to pad to: "gd" with 1, three digits and the
  // end "_001" gives "gd001_001".
  const auto add = [&](const std::string& beginning, int first, int last, int digits,
                       const std::string& end = {}) {
    for (int i = first; i <= last; ++i) {
      ids.push_back(beginning + NumberUtils::zeroPad(i, digits) + end);
    }
  };
  add("p", 0, 18, 1);
  add("dp2014_", 1, 12, 2);
  add("dp2015_", 1, 12, 2);
  add("dp2016_", 1, 15, 2);
  add("dp2017_", 1, 2, 2);
  add("jumbo_", 1, 7, 2);
  add("gd", 1, 12, 3, "_001");
  return ids;
}

}  // namespace

PackIds_LQX::PackIds_LQX() : PackIds(table()) {}

PackIds::Table PackIds_LQX::table() {
  Table table;
  table.families = {{.prefix = PREFIX_LQX_CLASSIC, .coinTier = 1},
                    {.prefix = PREFIX_LQX_SHOWCASE, .coinTier = 1},
                    {.prefix = PREFIX_LQX_GUEST_DESIGNER, .coinTier = 1},
                    {.prefix = PREFIX_LQX_JUMBO, .usesLargeBgs = true, .coinTier = 4}};
  table.packIds = allPacksLQX();
  // Copied only once packIds is filled; taken earlier, the copy would be empty.
  table.startUnlocked = table.packIds;
  table.starterPackId = LQX_STARTER;
  table.firstPackAfterStarter = "p1";
  table.secondPackAfterStarter = "p2";
  table.premiumPrefix = PREFIX_LQX_CLASSIC;
  table.supportsJigsaws = false;
  return table;
}

}  // namespace tarso
