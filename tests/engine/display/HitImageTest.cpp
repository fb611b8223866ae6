/*
 * Touches a round picture whose HitMap, made at several ratios, decides whether HitImage takes the
 * touch or lets it through to a plain image below.
 */
#include <gtest/gtest.h>

#include "engine/display/HitImage.h"
#include "engine/display/Sprite.h"

namespace engine {
namespace {

TEST(HitImage, TakesTouchesOnlyWhereItIsDrawn) {
  Bitmap disc(80, 80);
  for (int y = 0; y < 80; ++y) {
    for (int x = 0; x < 80; ++x) {
      if (std::hypot(x - 39.5, y - 39.5) < 40) disc.row(y)[x] = 0xFFFFFFFF;
    }
  }
  const auto holder = make<Sprite>();
  // 80 pixels at a scale of 2 make 40 units: (1, 20) lies just inside the rim, (2, 2) in an empty
  // corner and (41, 20) beside both images.
  const auto texture = Texture::create(disc, 2);
  const auto below = holder->addChild(make<Image>(texture));
  for (const double ratio : {1.0, 0.6, 0.3, 0.1}) {
    const auto image =
        holder->addChild(make<HitImage>(texture, std::make_shared<const HitMap>(disc, ratio)));
    EXPECT_EQ(image.get(), holder->hitTest({20, 20})) << ratio;
    EXPECT_EQ(image.get(), holder->hitTest({1, 20})) << ratio;
    EXPECT_EQ(below.get(), holder->hitTest({2, 2})) << ratio;
    EXPECT_EQ(nullptr, holder->hitTest({41, 20})) << ratio;
    image->removeFromParent();
  }
  EXPECT_FALSE(HitMap(Bitmap(), 0.5).contains({0, 0}));
}

}  // namespace
}  // namespace engine
