#include "engine/base/Json.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/RadioButton.h"
#include "ui/RadioButtonSet.h"

namespace tarso {

struct RadioButtonSetTest : WidgetFixture {
  RadioButtonSetTest() {
    loadLibrary(Atlases::GAME_ASSETS);
    std::vector<std::shared_ptr<RadioButton>> buttons;
    for (const int value : {2, 10, 10}) {
      buttons.push_back(stage().addChild(
          engine::make<RadioButton>(value, std::to_string(value), "", Atlases::mcGame(), 60)));
      buttons.back()->setX(70.0 * static_cast<double>(buttons.size() - 1));
    }
    set = engine::make<RadioButtonSet>(buttons);
    set->updatedSignal.add([this] { told.push_back(set->value()); });
  }
  /// Which buttons have the filled mark.
  std::string marks() const {
    std::string marks;
    for (const auto& button : stage().children()) {
      marks += static_cast<engine::Sprite&>(*button).children()[1]->visible() ? 'x' : '-';
    }
    return marks;
  }
  std::shared_ptr<RadioButtonSet> set;
  std::vector<engine::Json> told;
};

TEST_F(RadioButtonSetTest, AFingerThatComesDownHasChosen) {
  set->selectItemWithValue(10);
  EXPECT_EQ(marks(), "-x-");
  set->selectItemWithValue("no such value");
  driver().tap({90, 20});
  EXPECT_EQ(marks(), "-x-");
  EXPECT_TRUE(told.empty()) << "nothing was changed by the player";
  driver().press(1, {20, 20});
  EXPECT_EQ(marks(), "x--");
  EXPECT_EQ(told, std::vector<engine::Json>{2});
}

}  // namespace tarso
