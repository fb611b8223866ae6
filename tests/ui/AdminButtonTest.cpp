#include "tests/ui/WidgetFixture.h"
#include "ui/AdminButton.h"
#include "ui/AdminButtonHolder.h"
#include "ui/UIFactory.h"

namespace tarso {

using AdminButtonTest = WidgetFixture;

TEST_F(AdminButtonTest, LabelsLieAboveAllBoxesAndFollowThem) {
  const auto holder = engine::make<AdminButtonHolder>();
  const auto first = UIFactory::createAdminButton("FIRST");
  const auto second = UIFactory::createAdminButton("SECOND");
  first->setPosition(10, 20);
  holder->addButton(first);
  holder->addButton(second);
  stage().addChild(holder);
  second->setY(60);
  std::string told;
  first->released.add([&] { told += "1"; });
  second->released.add([&] { told += "2"; });
  EXPECT_TRUE(driver().tapOn("FIRST"));
  EXPECT_TRUE(driver().tapOn("SECOND"));
  EXPECT_EQ(told, "12");
  EXPECT_EQ(holder->layer1()->children().size(), 2u);
  second->setVisible(false);
  EXPECT_FALSE(driver().tapOn("SECOND"));
}

}  // namespace tarso
