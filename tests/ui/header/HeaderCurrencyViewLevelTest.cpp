/*
 * Checks that the level shown rises when the completing piece lands, not when the store changes.
 * The constructor restarts as MQ before it makes the view, and earn() sends pieces flying to it.
 */
#include "persistance/store/StoreGoldenPieces.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/header/HeaderCurrencyViewLevel.h"

namespace tarso {

struct HeaderCurrencyViewLevelTest : WidgetFixture {
  HeaderCurrencyViewLevelTest() {
    restart("MQ");
    view = stage().addChild(engine::make<HeaderCurrencyViewLevel>());
  }
  static void earn(int pieces) {
    StoreGoldenPieces::instance().earnPieces(pieces, {.from = engine::Point{50, 400}});
  }
  bool showsLevel(int level) { return driver().find("Level " + std::to_string(level)); }

  std::shared_ptr<HeaderCurrencyViewLevel> view;
};

TEST_F(HeaderCurrencyViewLevelTest, TheLevelRisesWithThePieceThatCompletesIt) {
  earn(45);  // level 1 takes 40
  // This is 8.7 s, just before the fortieth piece lands; 0.2 s later the level is complete and 5
  // pieces are left over.
  driver().wait(0.2 * 38 + 1.1);
  view->setHeight(33);
  EXPECT_TRUE(showsLevel(1));
  driver().wait(0.2);
  EXPECT_TRUE(showsLevel(2));
  driver().wait(2);
  // 5 + 29 = 34 of 35, so one more piece is needed.
  earn(29);  // level 2 takes 35
  driver().wait(10);
  EXPECT_TRUE(showsLevel(2));
  earn(1);
  driver().wait(2);
  EXPECT_TRUE(showsLevel(3));
}

TEST_F(HeaderCurrencyViewLevelTest, ATapHoldsWhatIsShownUntilPiecesHaveLanded) {
  driver().tap({45, 20});
  StoreGoldenPieces::instance().levelUp(0, 3);
  // A new layout must not reveal the stored level early.
  view->setHeight(33);
  EXPECT_TRUE(showsLevel(1));
  earn(1);
  driver().wait(2);
  EXPECT_TRUE(showsLevel(4));
}

}  // namespace tarso
