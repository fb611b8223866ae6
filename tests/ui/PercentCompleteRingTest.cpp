#include "tests/ui/WidgetFixture.h"
#include "ui/CollectionPercentCompleteRing.h"

namespace tarso {

struct PercentCompleteRingTest : WidgetFixture {
  bool shows(const std::string& text) { return driver().find(text) != nullptr; }
};

TEST_F(PercentCompleteRingTest, SaysWholePercentsRoundedDown) {
  const auto ring = stage().addChild(engine::make<PercentCompleteRing>(0, 60));
  for (const auto& [share, text] : {std::pair(0.999, "99%"), {0.005, "0%"}, {29.0 / 100, "29%"}}) {
    ring->updateCompleteness(share);
    EXPECT_TRUE(shows(text)) << share;
  }
}

TEST_F(PercentCompleteRingTest, OnlyACollectionThatIsCompleteSaysSoInPercents) {
  const auto pack = stage().addChild(engine::make<PercentCompleteRing>(1, 60));
  EXPECT_FALSE(shows("100%"));
  pack->destroy();
  stage().addChild(engine::make<CollectionPercentCompleteRing>(1, 60));
  EXPECT_TRUE(shows("100%"));
}

}  // namespace tarso
