/*
 * Follows the title of the game header from a puzzle text or picture to the revealed clue. With a
 * starting point revealText() sends a light first and the clue appears when it arrives; without
 * one the clue is there at once.
 */
#include "engine/display/Texture.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/header/HeaderViewGame.h"

namespace tarso {

using engine::make;

struct HeaderViewGameTest : WidgetFixture {
  // The header member is built before this body runs, so the library is loaded after the header is
  // on the stage.
  HeaderViewGameTest() { loadLibrary(Atlases::GAME_ASSETS); }
  bool sees(const char* text) { return driver().find(text) != nullptr; }

  const std::shared_ptr<HeaderViewGame> header =
      stage().addChild(make<HeaderViewGame>(false, true));
};

TEST_F(HeaderViewGameTest, ALightFliesToTheTitleAndShowsTheClue) {
  header->setContent("? beach", "SOLVE");
  header->revealText("SUNNY BEACH", engine::Point{300, 500});
  driver().wait(0.3);
  EXPECT_TRUE(sees("Orb"));
  // Both headers are searched from here on, so neither the original nor the copy may show the clue
  // during the flight.
  stage().addChild(header->cloneForPopop());
  EXPECT_TRUE(sees("SOLVE"));
  EXPECT_FALSE(sees("SUNNY BEACH"));
  driver().wait(0.3);
  EXPECT_FALSE(sees("Orb"));
  EXPECT_TRUE(sees("CLUE:"));
  EXPECT_TRUE(sees("SUNNY BEACH"));
}

TEST_F(HeaderViewGameTest, WithoutASubLineThereIsNoneAfterwardsEither) {
  header->setContent("? beach");
  header->revealText("SUNNY BEACH");
  EXPECT_TRUE(sees("SUNNY BEACH"));
  EXPECT_FALSE(sees("CLUE:"));
}

TEST_F(HeaderViewGameTest, ThePictureStandsInTheMiddleAndGivesWayToTheClue) {
  header->setContent("");
  header->setImage(engine::Texture::create(engine::Bitmap(100, 100)));
  const auto* picture = driver().find("clue picture");
  ASSERT_NE(picture, nullptr);
  // The picture is scaled from 100 to 34, and 143 + 34 / 2 = 160 is the middle of a stage 320
  // wide.
  EXPECT_EQ(picture->bounds(&stage()), (engine::Rect{143, 4.5, 34, 34}));
  header->revealText("BEACH");
  EXPECT_FALSE(sees("clue picture"));
}

}  // namespace tarso
