#include <gtest/gtest.h>

#include <algorithm>

#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "engine/base/Text.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/platform/FontFace.h"
#include "engine/text/FontCatalogue.h"
#include "locaisation/TextTable.h"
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

TEST_F(FontsTest, KeepsItsFontOnAnotherScreen) {
  Fonts::loadFont("letters", done);
  engine::Jobs::instance().finishAll();
  Dimentions::setupGameDimentions(1280, 1920);
  Dimentions::setupGameResolution(1280);
  EXPECT_EQ(Fonts::getTextFormat(20, 0).font, "letters_at2");
}

TEST_F(FontsTest, TheLastFontAskedForCounts) {
  Fonts::loadFont("letters", done);
  Fonts::loadFont("signs", done);
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(answers, 1);
  EXPECT_EQ(Fonts::getTextFormat(20, 0).font, "signs_at2");
}

/// A letter that no font of the package has would look foreign, or be missing on some devices.
TEST_F(FontsTest, TheEditionsFontsHaveEveryLetterOfItsTexts) {
  engine::Files::setRoots({PACKAGES "/package-MQ", folder, folder, folder});
  engine::FontFace::setFolder(PACKAGES "/package-MQ/fnts");
  Fonts::loadFont("gothamCondensedBook_26", done);
  engine::Jobs::instance().finishAll();
  auto& catalogue = engine::FontCatalogue::instance();
  const std::vector latin = {catalogue.find(Fonts::getTextFormat(20, 0).font)};
  const std::vector chinese = {catalogue.find("PingFangSC-Thin"), catalogue.find("RareIdeographs")};
  for (const std::string code : {"en", "de", "es", "fr", "it", "pt-br", "zh-cn"}) {
    const auto& fonts = code == "zh-cn" ? chinese : latin;
    for (const std::string file : {"", "quiz-", "regions-"}) {
      for (const auto& [key, text] : readTextTable(file + code)) {
        for (const char32_t sign : engine::toCharacters(text + engine::toUpper(text))) {
          EXPECT_TRUE(sign == '\n' ||
                      std::any_of(fonts.begin(), fonts.end(),
                                  [sign](const auto& font) { return font->has(sign); }))
              << file << code << ' ' << key << ": " << engine::toUtf8(sign);
        }
      }
    }
  }
  engine::FontFace::setFolder("");
}

}  // namespace tarso
