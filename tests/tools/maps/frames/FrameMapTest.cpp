/*
 * Builds a map from a square country with a tiny capital and checks that both regions get a usable
 * size and that a card's region is placed in the movie text. Both tests share the outlines from
 * countryWithCapital().
 */
#include <gtest/gtest.h>

#include "tools/maps/frames/FrameMap.h"

namespace maps {
namespace {

// A country with a capital in its middle that is smaller than a finger.
Outlines countryWithCapital() {
  Outlines outlines;
  outlines.lines = {{},
                    {{0, 0}, {10, 0}, {10, 10}, {0, 10}, {0, 0}},
                    {{5, 5}, {5.2, 5}, {5.2, 5.2}, {5, 5.2}, {5, 5}}};
  // The capital's border serves twice: as the second outline of LAND and as the only one of CITY.
  outlines.lands = {{"LAND", {{1}, {2}}}, {"CITY", {{2}}}};
  return outlines;
}

TEST(FrameMap, DrawsEveryRegionLargeEnoughToTouch) {
  const Outlines outlines = countryWithCapital();
  const RegionNotes notes = {{"LAND", {"field"}}, {"CITY", {"tower"}}};
  const FrameMap map(outlines, notes, {"LAND", "CITY"}, 0);
  EXPECT_GT(map.size("LAND"), 200 * 200);
  // A fiftieth of the country's width would be far too small to touch, so the size has to come out
  // near 95 regardless.
  EXPECT_NEAR(95, map.size("CITY"), 1);
}

TEST(FrameMap, PutsEachRegionWhereItsCardPoints) {
  const Outlines outlines = countryWithCapital();
  const RegionNotes notes = {{"LAND", {"field"}}, {"CITY", {"tower"}}};
  const std::string movie = FrameMap(outlines, notes, {"CITY"}, 0).movie();
  // Checks that the layer shows its region from frame 0 at some place, not which place; the whole
  // text is printed on failure.
  EXPECT_NE(std::string::npos, movie.find("layer CITY\n0 show CITY at ")) << movie;
}

}  // namespace
}  // namespace maps
