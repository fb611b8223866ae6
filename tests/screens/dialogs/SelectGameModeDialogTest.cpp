#include "engine/base/Json.h"
#include "screens/dialogs/SelectGameModeDialog.h"
#include "tests/screens/dialogs/PopupFixture.h"

namespace tarso {

struct SelectGameModeDialogTest : PopupFixture {
  SelectGameModeDialogTest() { start("MQ"); }
};

TEST_F(SelectGameModeDialogTest, NamesACombinedModeAfterItsPartsAndKeepsItClearOfTheTick) {
  const std::vector<engine::Json> modes = {{{"type", "blitz-rotation-mirror"}}};
  stage().addChild(engine::make<SelectGameModeDialog>(modes, std::vector<int>{1}));
  EXPECT_TRUE(driver().find("mode_icon_blitz"));
  const auto name = driver().find("BLITZ + ROTATION + MIRROR");
  ASSERT_TRUE(name);
  EXPECT_LT(name->bounds(&stage()).right(),
            driver().find("ProgressTicOff")->bounds(&stage()).left());
}

TEST_F(SelectGameModeDialogTest, TellsTheChosenModeOnceItHasGone) {
  int chosen = -1;
  SelectGameModeDialog::ask({{{"type", "blitz"}}, {{"type", "mirror"}}, {{"type", "blind"}}},
                            {0, 0, 0}, 2, [&](int mode) { chosen = mode; });
  EXPECT_FALSE(sees("BLIND"));
  EXPECT_TRUE(press("MIRROR"));
  EXPECT_EQ(chosen, 1);
  EXPECT_FALSE(sees("MIRROR"));
}

}  // namespace tarso
