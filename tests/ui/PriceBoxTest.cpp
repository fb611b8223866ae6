#include "engine/text/TextField.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/PriceBox.h"
#include "ui/UIFactory.h"

namespace tarso {

struct PriceBoxTest : WidgetFixture {
  engine::Rect placeOf(const std::string& textOrName) {
    return driver().find(textOrName)->bounds(&stage());
  }
};

TEST_F(PriceBoxTest, CentresCoinAndPriceAndGrowsWithTheNumber) {
  auto box = stage().addChild(UIFactory::createPriceBoxCoin("35", Atlases::mcCommon()));
  EXPECT_EQ(box->getWidth(), 47);
  EXPECT_EQ(placeOf("35").x, placeOf("CoinOutline").right() + 4);
  EXPECT_NEAR(placeOf("CoinOutline").x, 47 - placeOf("35").right(), 1);
  box->destroy();

  box = stage().addChild(UIFactory::createPriceBoxCoin("100000", Atlases::mcCommon()));
  const double text = placeOf("100000").width;
  ASSERT_GT(text, 44);
  EXPECT_EQ(box->getWidth(), std::floor(text + 6));
}

TEST_F(PriceBoxTest, ALevelBoxKeepsItsWidth) {
  const auto box = stage().addChild(UIFactory::createLevelPriceBox(123456, Atlases::mcCommon()));
  EXPECT_EQ(box->getWidth(), 60);
  EXPECT_NE(driver().find("LEVEL 123456"), nullptr);
}

}  // namespace tarso
