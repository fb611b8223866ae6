/*
 * Looks up the points of regions by their code, first a few known ones and then all that the
 * frames and the destination packs use. The second test gathers its codes from the game's own
 * data, so a new frame or pack is covered without a change here.
 */
#include <gtest/gtest.h>

#include "appconfig/packs/FramesData.h"
#include "appconfig/packs/PackIds_MQ.h"
#include "appconfig/packs/Regions.h"

namespace tarso {
namespace {

TEST(Regions, AreFoundBySmallAndCapitalLetters) {
  for (const char* code : {"IND", "ind"}) {
    EXPECT_NEAR(-0.28, Regions::getPoint(code).x, 0.005);  // as far as the map of the far east
    EXPECT_NEAR(0.434, Regions::getPoint(code).y, 0.005);
  }
  EXPECT_NEAR(0.36, Regions::getPoint("BRA").x, 0.005);
}

TEST(Regions, KnowEveryRegionThatPuzzlesName) {
  std::vector<std::string> codes;
  for (const FrameModel& frame : FramesData::frames())
    codes.insert(codes.end(), frame.regionCodes.begin(), frame.regionCodes.end());
  const std::string prefix = "mq_destination_";
  const PackIds_MQ packs;
  for (const std::string& id : packs.packIds()) {
    // Cuts "mq_destination_aus" down to "aus"; these codes are in small letters, so the lookup
    // must accept both cases.
    if (id.starts_with(prefix)) codes.push_back(id.substr(prefix.size()));
  }
  // Codes that are not found share one point, and comparing with it reveals a missing region.
  const engine::Point unknown = Regions::getPoint("NOWHERE");
  for (const std::string& code : codes) {
    const engine::Point point = Regions::getPoint(code);
    EXPECT_NE(unknown, point) << code;
    EXPECT_TRUE(point.y > 0 && point.y < 1) << code;
  }
}

}  // namespace
}  // namespace tarso
