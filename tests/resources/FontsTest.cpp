#include <gtest/gtest.h>

#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "resources/Fonts.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

struct FontsTest : engine::TemporaryFiles {
  void SetUp() override {
    Dimentions::setupGameDimentions(640, 960);
    Dimentions::setupGameResolution(640);
  }

  int answers = 0;
  const engine::Callback<> done = [this] { ++answers; };
};

TEST_F(FontsTest, AFontThatCantBeReadStillAnswers) {
  Fonts::loadFont("letters", done);
  EXPECT_EQ(answers, 0);
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(answers, 1);
  EXPECT_FALSE(Fonts::isFontLoaded("letters"));
  EXPECT_EQ(Fonts::getTextFormat(20, 0).font, "letters_at2");

  Fonts::loadFont("letters", done);
  EXPECT_EQ(answers, 2) << "nothing more to load";
}

TEST_F(FontsTest, TheLastFontAskedForCounts) {
  Fonts::loadFont("letters", done);
  Fonts::loadFont("signs", done);
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(answers, 1);
  EXPECT_EQ(Fonts::getTextFormat(20, 0).font, "signs_at2");
}

}  // namespace tarso
