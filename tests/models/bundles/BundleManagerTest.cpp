#include "models/bundles/BundleManager.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

class BundleManagerTest : public CatalogueFixture {
 protected:
  const BundleManager& bundles() { return BundleManager::instance(); }
};

TEST_F(BundleManagerTest, FindsBundlesByIdAndPack) {
  EXPECT_EQ("trv_b03_05", bundles().getBundleDataById("trv_bundle_03")->packsList.back());
  EXPECT_EQ(nullptr, bundles().getBundleDataByPackId("trv_b01_01"));
  EXPECT_EQ(2, bundles().getBundleIndexByPackId("trv_b04_02"));
  EXPECT_TRUE(bundles().getBundleDataById("trv_bundle_03")->allContentsLocked());
  loadPacks({{"trv_b03_01", 1}});
  EXPECT_FALSE(bundles().getBundleDataById("trv_bundle_03")->allContentsLocked());
}

TEST_F(BundleManagerTest, AMegaBundleHoldsThePacksOfItsBundles) {
  restart("MQ");
  const BundleData* mega = bundles().getBundleDataById("mq_megabundle_01");
  ASSERT_EQ(20u, mega->packsList.size());
  EXPECT_EQ("mq_special_green", mega->packsList.back());
  EXPECT_EQ("mq_bundle_01", bundles().getBundleDataByPackId("mq_special_cats")->id);
}

}  // namespace
}  // namespace tarso
