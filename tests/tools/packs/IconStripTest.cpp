/*
 * Draws the strip of icons for a pack of two small pictures and looks for the view and the ids of
 * each part.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "tests/TemporaryFolder.h"
#include "tools/packs/IconStrip.h"

namespace packs {
namespace {

using testing::HasSubstr;

TEST(IconStrip, ShowsADetailOfEachPictureWithoutMixingTheirParts) {
  const TemporaryFolder temporary;
  const std::filesystem::path art = temporary.path(), text = art / "mq_classic_01.txt",
                              pictures = art / "pictures/parcels/mq_classic_01/jigsaws";
  std::filesystem::create_directories(pictures);
  // Both pictures use the id "cut", so they would clash in one SVG if the strip didn't rename it.
  for (const char* name : {"one", "two"}) {
    std::ofstream(pictures / (std::string(name) + ".svg"))
        << "<?xml version=\"1.0\"?><svg viewBox=\"0 0 576 576\"><clipPath id=\"cut\"/>"
        << "<g clip-path=\"url(#cut)\"/></svg>";
  }
  std::ofstream(text) << "modified: 2026-12-31\n"
                      << "jigsaw: One\n  picture: one\n  detail: 100, 20\n"
                      << "jigsaw: Two\n  picture: two\n";
  const std::string strip = IconStrip(text, art).draw();
  // The view is 192 wide around the detail at 100, 20. That gives 100 - 96 = 4 across, and 20 - 96
  // = -76 down, which is held at 0.
  EXPECT_THAT(strip, HasSubstr("viewBox=\"4 0 192 192\"")) << "nothing beyond the picture's edge";
  // Without a detail the middle is shown: 576 / 2 - 96 = 192.
  EXPECT_THAT(strip, HasSubstr("viewBox=\"192 192 192 192\""));
  // The reference has to be renamed together with the id, or the clip would be lost.
  EXPECT_THAT(strip, HasSubstr("<clipPath id=\"part0-cut\"/><g clip-path=\"url(#part0-cut)\"/>"));
  EXPECT_THAT(strip, HasSubstr("id=\"part1-cut\""));
}

}  // namespace
}  // namespace packs
