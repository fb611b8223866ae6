#include <gtest/gtest.h>

#include "appearance/Dimentions.h"
#include "engine/data/Jobs.h"
#include "engine/platform/PictureFile.h"
#include "resources/PackMenuIcons.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

using PackMenuIconsTest = engine::TemporaryFiles;

TEST_F(PackMenuIconsTest, TheStarterPackHasFourIconsAndOthersOne) {
  Dimentions::setupGameDimentions(320, 480);
  Dimentions::setupGameResolution(320);
  const std::string picture = engine::encodePng(engine::Bitmap(4, 4));
  engine::Files::stored().write("trv_b01_00_2_@1.png", picture);
  engine::Files::stored().write("trv_b01_01_@1.png", picture);
  const auto icons = engine::make<PackMenuIcons>();
  icons->loadLocalAssets({ResourceData::createExtraImageResourceData("trv_b01_00_2"),
                          ResourceData::createExtraImageResourceData("trv_b01_01")});
  engine::Jobs::instance().finishAll();
  const auto starter = icons->getIconTexturesForPack("trv_b01_00");
  ASSERT_EQ(starter.size(), 4u);
  EXPECT_FALSE(starter[0]);
  EXPECT_TRUE(starter[1]);
  const auto other = icons->getIconTexturesForPack("trv_b01_01");
  ASSERT_EQ(other.size(), 1u);
  EXPECT_TRUE(other[0]);
}

}  // namespace tarso
