/*
 * Holds the notes of the region pictures against the list of regions and the things that can be
 * drawn. The first note names a light, the second a thing of that region alone, and the rest are
 * things that regions may share.
 */
#include <gtest/gtest.h>

#include <set>

#include "tools/maps/land/RegionNotes.h"
#include "tools/scenes/Light.h"
#include "tools/scenes/Things.h"

namespace maps {
namespace {

TEST(RegionPicture, HasAThingThatNoOtherRegionShows) {
  const scenes::Things things = scenes::Things::read("art/things");
  const RegionNotes signs = readRegionNotes("art/maps/regions.txt");
  const RegionNotes pictures = readRegionNotes("art/maps/pictures.txt");
  std::set<std::string> own, others;
  for (const auto& [region, standing] : signs) {
    ASSERT_TRUE(pictures.contains(region)) << region;
    const std::vector<std::string>& notes = pictures.at(region);
    ASSERT_GT(notes.size(), 4) << region;
    EXPECT_NO_THROW(scenes::Light::called(notes[0])) << region;
    EXPECT_TRUE(own.insert(notes[1]).second) << region << " shares " << notes[1];
    others.insert(notes.begin() + 2, notes.end());
    for (std::size_t i = 1; i < notes.size(); ++i)
      EXPECT_TRUE(things.has(notes[i])) << region << " has " << notes[i];
  }
  // Waits until all regions are read, since a later one may also show an earlier region's own
  // thing.
  for (const std::string& thing : own) EXPECT_FALSE(others.contains(thing)) << thing;
}

}  // namespace
}  // namespace maps
