/*
 * Loads pictures from files into named textures and checks what the loader tells. Pictures are
 * added under a name, load starts the work, and finishAll on the jobs brings the results; until
 * then nothing is told. Failures give the name of the picture, and "completed" follows once, after
 * them all.
 */
#include <gmock/gmock.h>

#include "engine/data/Jobs.h"
#include "engine/loading/TextureLoader.h"
#include "engine/platform/PictureFile.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace engine {
namespace {

class TextureLoaderTest : public TemporaryFiles {
 protected:
  // Two pixels a point, so the picture of 20 by 10 pixels becomes a texture 10 wide.
  std::shared_ptr<TextureLoader> loader = make<TextureLoader>(2);
  std::vector<std::string> told;

  void SetUp() override {
    loader->completed.add([this] { told.push_back("completed"); });
    loader->failed.add([this](const std::string& name) { told.push_back(name); });
    Files::stored().write("clue.png", encodePng(Bitmap(20, 10)));
    Files::stored().write("other.jpg", encodeJpeg(Bitmap(8, 6), 90));
    Files::stored().write("damaged.png", "?");
  }
};

TEST_F(TextureLoaderTest, CompletesOnceAlsoWhenPicturesFail) {
  loader->add("a", Files::in(folder + "/stored"), "clue.png");
  loader->add("damaged", Files::stored(), "damaged.png");
  loader->add("missing", Files::stored(), "missing.png");
  loader->load();
  EXPECT_TRUE(told.empty());
  Jobs::instance().finishAll();
  ASSERT_EQ(3u, told.size());
  EXPECT_EQ("completed", told.back());
  // The order of the failures isn't fixed, so the last word is checked alone and then taken away.
  told.pop_back();
  EXPECT_THAT(told, testing::UnorderedElementsAre("damaged", "missing"));
  EXPECT_EQ(10, loader->texture("a")->width()) << "two pixels a point";
  EXPECT_EQ(nullptr, loader->texture("missing"));

  told.clear();
  loader->add("a", Files::stored(), "other.jpg");
  loader->load();
  // The old texture stays until the new picture is there; 8 pixels then make it 4 wide.
  EXPECT_EQ(10, loader->texture("a")->width());
  Jobs::instance().finishAll();
  EXPECT_EQ(4, loader->texture("a")->width());
  loader->load();
  Jobs::instance().finishAll();
  EXPECT_THAT(told, testing::ElementsAre("completed", "completed")) << "also of nothing";
}

TEST_F(TextureLoaderTest, TellsNothingOfWhatItForgot) {
  loader->add("a", Files::stored(), "clue.png");
  loader->load();
  // Forgets the picture while its job is still under way.
  loader->clear();
  Jobs::instance().finishAll();
  EXPECT_TRUE(told.empty());
  EXPECT_EQ(nullptr, loader->texture("a"));
}

}  // namespace
}  // namespace engine
