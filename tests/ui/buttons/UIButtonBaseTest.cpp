#include "engine/text/TextField.h"
#include "persistance/PackProgress.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {

using engine::HorizontalAlign;

/// Tells where its parts ended up.
struct MeasuredButton : UIButtonBase {
  using UIButtonBase::UIButtonBase;
  double labelX() const { return content()->x() + label_->x(); }
  double iconX() const { return icon_->x(); }
  double labelWidth() const { return label_->width(); }
};

struct UIButtonBaseTest : WidgetFixture {
  std::shared_ptr<ButtonData> data = ButtonData::fromLabel("Play");

  std::shared_ptr<MeasuredButton> create(double width = 252) {
    const auto button = engine::make<MeasuredButton>(data, width);
    stage().removeChildren();
    stage().addChild(button)->setPosition(160, 200);
    button->released.add([this] { ++releases; });
    return button;
  }
  bool shows(const std::string& symbol) { return driver().find(symbol) != nullptr; }
  int releases = 0;
};

TEST_F(UIButtonBaseTest, IsPlacedByItsCentreAndPressedAnywhere) {
  create();
  driver().tap({160 - 125, 200 - 24});
  EXPECT_TRUE(driver().tapOn("PLAY"));
  driver().tap({160, 226});
  EXPECT_EQ(releases, 2);
}

TEST_F(UIButtonBaseTest, ADisabledOneLooksVeiledAndIsDeaf) {
  data->disabled = true;
  const auto button = create();
  EXPECT_EQ(button->bounds(&stage()).centre().y, 200);
  driver().tap({160, 200});
  EXPECT_EQ(releases, 0);
}

TEST_F(UIButtonBaseTest, PlacesItsLabelByWhatStandsBesideIt) {
  data->iconName = "IconSound";
  data->leftOffset = 80;
  auto button = create();
  EXPECT_NEAR(button->labelX() + button->labelWidth() + button->iconX(), 252, 1e-9)
      << "centred together; the offset is for labels at the left";

  data->align = HorizontalAlign::Left;
  EXPECT_EQ(create()->labelX(), 110);
  data->leftOffset = 0;
  EXPECT_EQ(create(199)->labelX(), 50);
  EXPECT_EQ(create(200)->labelX(), 80);

  data->iconName = "";
  EXPECT_EQ(create()->labelX(), 30);
  data->align = HorizontalAlign::Centre;
  button = create();
  EXPECT_DOUBLE_EQ(button->labelX(), (252 - button->labelWidth()) / 2);
  data->coinValue = 1;
  EXPECT_DOUBLE_EQ(create()->labelX(), button->labelX());
  data->coinValue = 100;
  EXPECT_EQ(create()->labelX(), 55);
}

TEST_F(UIButtonBaseTest, ShowsAPriceOnlyWhenThereIsOne) {
  for (const int value : {-1, 0, 1, 35}) {
    data->coinValue = value;
    create();
    EXPECT_EQ(shows("IconCoin_micro"), value == 1);
    EXPECT_EQ(shows("CoinOutline"), value == 35);
  }
}

TEST_F(UIButtonBaseTest, TheGameLibraryMayBeMissingForTheSignOfAMode) {
  data->goldenTickState = PuzzleCompleteStatus::LOCKED;
  create();
  EXPECT_TRUE(shows("ProgressTicOff"));
  loadLibrary(Atlases::GAME_ASSETS);
  data->goldenTickState = PuzzleCompleteStatus::MID_PUZZLE;
  create();
  EXPECT_TRUE(shows("ProgressTicMid"));
}

TEST_F(UIButtonBaseTest, ALongLabelLeavesRoomForTheSignOfAMode) {
  data->goldenTickState = PuzzleCompleteStatus::LOCKED;
  data->label = "Puzzle of the day";
  const auto button = create(180);
  const auto sign = driver().find("ProgressTicOff")->bounds(button.get());
  EXPECT_LT(button->labelX() + button->labelWidth(), sign.x - 4);
  EXPECT_GT(button->labelX(), 4);
}

TEST_F(UIButtonBaseTest, RemembersItsTickInTheData) {
  data->ticked = true;
  const auto button = create();
  button->showTick(false);
  EXPECT_FALSE(shows("Tick"));
  EXPECT_FALSE(data->ticked);
}

}  // namespace tarso
