#include "appconfig/menus/PackMenuTypes.h"
#include "engine/device/Browser.h"
#include "screens/mainmenu/packmenu/PackMenuScreen.h"
#include "tests/screens/mainmenu/MenuFixture.h"

namespace tarso {

struct OpenedPages : engine::Browser {
  void show(const std::string& address) override { last = address; }
  std::string last;
};

struct PackMenuItemCelebInfoTest : MenuFixture {
  PackMenuItemCelebInfoTest() : MenuFixture("LQX", "/package-LQX") {}
};

TEST_F(PackMenuItemCelebInfoTest, AGuestsWordsLeadToHisPageAndHisNameToThePack) {
  const auto pages = engine::provide<engine::Browser, OpenedPages>();
  loadPacks({{"gd003_001", 6}});
  const auto dispatcher = engine::make<SignalDispatcher>();
  listenTo(*dispatcher);
  stage().addChild(engine::make<PackMenuScreen>(PackMenuScreen::Options{
      .contents = {{.type = PackMenuTypes::CELEB_SCREEN_PACK, .id = "gd003_001"}},
      .signalDispatcher = dispatcher}));
  driver().wait(0.2);
  driver().tapOn("HUGO BASK");
  EXPECT_EQ(chosen(), "packSelect gd003_001");
  driver().tapOn("READ MORE >");
  EXPECT_EQ(chosen(), "");
  EXPECT_NE(pages->last.find("gd003"), std::string::npos);
}

}  // namespace tarso
