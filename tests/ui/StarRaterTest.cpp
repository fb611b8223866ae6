#include "tests/ui/WidgetFixture.h"
#include "ui/StarRater.h"

namespace tarso {

struct StarRaterTest : WidgetFixture {};

TEST_F(StarRaterTest, AFingerRatesByFifthsOfTheRow) {
  loadLibrary(Atlases::GAME_ASSETS);
  for (const double scale : {1.0, 0.65}) {
    SCOPED_TRACE(scale);
    const auto rater = stage().addChild(engine::make<StarRater>());
    rater->setPosition(30, 100);
    rater->setScale(scale);
    std::string told;
    rater->updated.add([&] { told += std::to_string(rater->getValue()); });

    const engine::Rect row = rater->bounds(&stage());
    const auto at = [&](double share) {
      return engine::Point{row.x + share * row.width, row.centre().y};
    };
    driver().press(1, at(0.01));
    for (const double share : {0.19, 0.21, 0.39, 0.79, 0.81, 1.5, 0.5, -0.2}) {
      driver().move(1, at(share));
    }
    driver().lift(1);
    EXPECT_EQ(told, "124531");
    driver().tap(at(0.7));
    EXPECT_EQ(rater->getValue(), 4);
    rater->destroy();
  }
}

}  // namespace tarso
