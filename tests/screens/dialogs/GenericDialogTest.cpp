#include "engine/platform/KeyCodes.h"
#include "screens/dialogs/GenericDialogTwoCol.h"
#include "screens/dialogs/OfferNoThanksDialog.h"
#include "tests/ui/WidgetFixture.h"

namespace tarso {

using engine::make;

struct GenericDialogTest : WidgetFixture {
  std::shared_ptr<GenericDialog> show(const std::shared_ptr<GenericDialog>& dialog) {
    dialog->buttonPressed.add([this](int button) { told += std::to_string(button); });
    dialog->bgPressed.add([this] { told += "b"; });
    return stage().addChild(dialog);
  }
  engine::Rect placeOf(const char* name) { return driver().find(name)->bounds(&stage()); }
  std::string takeTold() { return std::exchange(told, ""); }

  std::string told;
};

TEST_F(GenericDialogTest, TellsWhichButtonWasPressedAndWhatMissedThem) {
  const auto buttons = ButtonData::listFromLabels({"ONE", "TWO", "THREE"});
  const engine::Point outside = {5, 5};
  for (const bool meansFirst : {false, true}) {
    const auto dialog = show(
        make<GenericDialog>("TITLE", "caption", buttons,
                            GenericDialogOptions{.tapOutsideDefaultsToFirstButton = meansFirst}));
    const engine::Rect panel = placeOf("Box_1");
    driver().tapOn("TWO");
    driver().tapOn("THREE");
    driver().tapOn("TITLE");  // on the ground of the texts
    EXPECT_EQ(takeTold(), "12");
    driver().tap(outside);
    driver().tap({panel.x + 3, panel.y + 3});
    driver().key(engine::KEY_BACK);
    EXPECT_EQ(takeTold(), meansFirst ? "000" : "bbb");
    dialog->removeFromParent();
    driver().key(engine::KEY_BACK);
    EXPECT_EQ(takeTold(), "");
  }
}

TEST_F(GenericDialogTest, IsAsHighAsWhatItHolds) {
  const auto two = ButtonData::listFromLabels({"ONE", "TWO"});
  const auto heightOf = [&](const std::shared_ptr<GenericDialog>& dialog) {
    stage().addChild(dialog);
    const double height = placeOf("Box_1").height;
    dialog->removeFromParent();
    return height;
  };
  const double buttonsAlone = heightOf(make<GenericDialog>("", "", two));
  EXPECT_DOUBLE_EQ(buttonsAlone, 7 + 2 * 57);
  const auto titled = make<GenericDialog>("TITLE", "", two);
  stage().addChild(titled);
  const double title = placeOf("TITLE").height;
  titled->removeFromParent();
  EXPECT_DOUBLE_EQ(heightOf(make<GenericDialog>("TITLE", "", two)),
                   buttonsAlone + 18 + 15 + title + 27 + 7);

  for (const auto& [count, rows] : {std::pair(1, 1), {2, 1}, {3, 2}, {4, 2}}) {
    const auto buttons = ButtonData::listFromLabels(std::vector<std::string>(count, "X"));
    EXPECT_DOUBLE_EQ(heightOf(make<GenericDialogTwoCol>("", "", buttons)), 7 + rows * 57) << count;
  }
}

TEST_F(GenericDialogTest, StandsInTheMiddleAndShrinksOnALowScreen) {
  const auto buttons = ButtonData::listFromLabels({"1", "2", "3", "4", "5"});
  const auto dialog = show(make<GenericDialog>("TITLE", "caption", buttons));
  const engine::Rect upright = placeOf("Box_1");
  EXPECT_DOUBLE_EQ(upright.centre().y, 284);
  EXPECT_EQ(upright.width, 295);
  resize(1136, 640);
  const engine::Rect low = placeOf("Box_1");
  EXPECT_NEAR(low.centre().x, Dimentions::GAME_WIDTH / 2, 1e-6);
  EXPECT_GE(low.y, 0);
  EXPECT_LE(low.bottom(), Dimentions::GAME_HEIGHT);
  driver().tap({Dimentions::GAME_WIDTH - 5, Dimentions::GAME_HEIGHT - 5});
  EXPECT_EQ(told, "b");
}

TEST_F(GenericDialogTest, AnOfferIsAcceptedOnceOrDeclined) {
  for (const bool bgDeclines : {true, false}) {
    const auto offer =
        make<OfferNoThanksDialog>("TITLE", "caption", ButtonData::OK(), bgDeclines, "No thanks");
    offer->okSignal.add([this] { told += "ok "; });
    offer->noThanksSignal.add([this] { told += "no "; });
    stage().addChild(offer);
    driver().tapOn("OK");
    driver().tapOn("OK");
    EXPECT_EQ(takeTold(), "ok ");
    driver().tapOn("No thanks");
    EXPECT_EQ(takeTold(), "no ");
    driver().key(engine::KEY_BACK);
    EXPECT_EQ(takeTold(), bgDeclines ? "no " : "");
    offer->destroy();
  }
}

}  // namespace tarso
