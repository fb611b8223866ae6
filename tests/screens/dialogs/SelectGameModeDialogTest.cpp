#include "engine/base/Json.h"
#include "screens/dialogs/SelectGameModeDialog.h"
#include "tests/ui/WidgetFixture.h"

namespace tarso {

struct SelectGameModeDialogTest : WidgetFixture {};

TEST_F(SelectGameModeDialogTest, NamesACombinedModeAfterItsPartsAndKeepsItClearOfTheTick) {
  restart("MQ");
  const std::vector<engine::Json> modes = {{{"type", "blitz-rotation-mirror"}}};
  stage().addChild(engine::make<SelectGameModeDialog>(modes, std::vector<int>{1}));
  EXPECT_TRUE(driver().find("mode_icon_blitz"));
  const auto name = driver().find("BLITZ + ROTATION + MIRROR");
  ASSERT_TRUE(name);
  EXPECT_LT(name->bounds(&stage()).right(),
            driver().find("ProgressTicOff")->bounds(&stage()).left());
}

}  // namespace tarso
