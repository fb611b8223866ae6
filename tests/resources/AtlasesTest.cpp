/*
 * Loads small atlas archives from a temporary folder and checks which libraries stay in memory,
 * how a load ends and which symbols and scales come out. A load runs as a job and reports its end
 * through animAssetsLoadedSignal, which the fixture records in `ended`. The tests' load() waits
 * for the jobs, so what follows it sees the finished state.
 */
#include <gmock/gmock.h>

#include "appearance/Dimentions.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/display/Image.h"
#include "engine/platform/PictureFile.h"
#include "resources/Atlases.h"
#include "tests/engine/data/TemporaryFiles.h"
#include "tests/engine/data/ZipFile.h"

namespace tarso {

using testing::ElementsAre;

struct AtlasesTest : engine::TemporaryFiles {
  void SetUp() override {
    engine::Files::setRoots({.packaged = folder, .stored = folder});
    Dimentions::setupGameDimentions(640, 960);
    Dimentions::setupGameResolution(640);
    // The four archives have the same content. Scale 1 has no pages, so Letter_A can only come
    // from the page at scale 2.
    for (const char* name : {"Common", "Menu", "Game", "Tutorial"}) {
      engine::writeZip(folder + "/atlases/at2/" + name + ".zip",
                       {{"version", "2"},
                        {"library.json",
                         R"({"frameRate": 60, "md5": "", "movies": [], "textureGroups": [
                             {"scaleFactor": 1, "atlases": []},
                             {"scaleFactor": 2, "atlases": [{"file": "page@2x.png", "textures": [
                               {"symbol": "Letter_A", "rect": [0, 0, 1, 1], "origin": [0, 0]}]}]}
                           ]})"},
                        {"page@2x.png", engine::encodePng(engine::Bitmap(2, 2))}});
    }
    Atlases::instance().animAssetsLoadedSignal.add(
        [this](const std::string& library) { ended.push_back(library); });
  }

  void load(const std::string& library) {
    Atlases::instance().loadAnimAssets(library);
    engine::Jobs::instance().finishAll();
  }

  // Names come in the order of this list and not in that of loading, so the expectations must
  // follow it.
  std::vector<std::string> loaded() const {
    std::vector<std::string> names;
    for (const char* name : {"Common", "Menu", "Game", "Tutorial"}) {
      if (Atlases::instance().isLoaded(name)) names.push_back(name);
    }
    return names;
  }

  std::vector<std::string> ended;
};

TEST_F(AtlasesTest, MenusAndPuzzlesTakeTurnsInTheMemory) {
  load("Common");
  load("Menu");
  EXPECT_THAT(loaded(), ElementsAre("Common", "Menu"));
  // Game pushes Menu out and Tutorial joins Game; loading Menu again removes both. Common stays
  // throughout, as both sides use it.
  load("Game");
  load("Tutorial");
  EXPECT_THAT(loaded(), ElementsAre("Common", "Game", "Tutorial"));
  load("Menu");
  EXPECT_THAT(loaded(), ElementsAre("Common", "Menu"));
}

TEST_F(AtlasesTest, ALoadThatFailsEndsToo) {
  // A failed load also sends the signal, so whoever waits for it is not left hanging. The library
  // is then absent: getAtlas() returns nothing and mcCommon() throws.
  load("Missing");
  EXPECT_THAT(ended, ElementsAre("Missing"));
  EXPECT_FALSE(Atlases::instance().getAtlas("Missing"));
  EXPECT_THROW(Atlases::mcCommon(), engine::Error);

  load("Common");
  ended.clear();
  // Without finishAll(): for a library already in memory the signal comes within the call, so
  // listeners must be added beforehand.
  Atlases::instance().loadAnimAssets("Common");
  EXPECT_THAT(ended, ElementsAre("Common")) << "told at once";
}

TEST_F(AtlasesTest, TheSharpestScreensTakeTheSecondLevel) {
  Dimentions::setupGameDimentions(1536, 2048);
  Dimentions::setupGameResolution(1536);
  EXPECT_EQ(Atlases::folder(), "atlases/at2/");
}

TEST_F(AtlasesTest, LettersAreSharpInASmallWindow) {
  Dimentions::setupGameDimentions(560, 994);
  Dimentions::setupGameResolution(560);
  // At 560 the window is narrower than the 640 of the other tests, yet the texture must still be
  // the one at scale 2.
  load("Common");
  EXPECT_EQ(Atlases::mcCommon().createImage("Letter_A")->texture()->scale(), 2);
}

TEST_F(AtlasesTest, TilesAreNamedByTheirCharacter) {
  // Letters, digits and the space stand in the symbol's name themselves, while signs and accented
  // letters have a numbered one. The character is passed as text because "À" takes more than one
  // byte in UTF-8.
  for (const auto& [character, symbol] : {std::pair("W", "Letter_W"),
                                          {"5", "Letter_5"},
                                          {"-", "Letter_s01"},
                                          {"(", "Letter_s05"},
                                          {"\"", "Letter_s15"},
                                          {"À", "Letter_s37"},
                                          {"Ú", "Letter_s48"},
                                          {" ", "Letter_ "}}) {
    EXPECT_EQ(Atlases::getTileSymbolNameByChar(character), symbol);
  }
}

}  // namespace tarso
