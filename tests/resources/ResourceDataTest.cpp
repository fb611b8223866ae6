#include <gtest/gtest.h>

#include "appearance/Dimentions.h"
#include "resources/ResourceData.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

static void setScreen(int width, int height) {
  Dimentions::setupGameDimentions(width, height);
  Dimentions::setupGameResolution(width);
}

TEST(ResourceData, FilesAreNamedForTheScreen) {
  struct Case {
    int width, height;
    const char *clue, *jigsawThumb, *remoteThumb, *remoteName;
    double clueScale;
  };
  for (const Case& screen : {
           Case{320, 480, "clues/Eiffel_@1.jpg", "p/jigsaws/thumb_Snowy_@1.jpg",
                "http://S/thumb_snowy_at1.jpg", "id/thumb_Snowy", 1},
           Case{1080, 1920, "clues/Eiffel_@2.jpg", "p/jigsaws/thumb_Snowy_@3.jpg",
                "http://S/thumb_snowy_at3.jpg", "id/thumb_Snowy", 1.5},
           Case{1536, 2048, "clues/Eiffel_@2.jpg", "p/jigsaws/Snowy_@1.jpg",
                "http://S/snowy_at1.jpg", "id/Snowy", 2},
       }) {
    SCOPED_TRACE(screen.width);
    setScreen(screen.width, screen.height);
    const ResourceData clue = ResourceData::createClueResourceData("Eiffel");
    EXPECT_EQ(clue.path(), screen.clue);
    EXPECT_EQ(clue.imageScale(), screen.clueScale);

    const ResourceData thumb = ResourceData::createJigsawThumbResourceData("Snowy", "p/");
    EXPECT_EQ(thumb.path(), screen.jigsawThumb);
    EXPECT_EQ(thumb.filename, "thumb_Snowy") << "the texture's name, whichever file it is";

    const ResourceData remote =
        ResourceData::createRemotePuzzleThumbResourceData("http://S/", "id", "Snowy");
    EXPECT_EQ(remote.path(), screen.remoteThumb);
    EXPECT_EQ(remote.uniqueCacheName, screen.remoteName);
  }
}

using ResourceDataFiles = engine::TemporaryFiles;

TEST_F(ResourceDataFiles, NamesFromOutsideStayInTheirFolder) {
  setScreen(640, 960);
  engine::Files::stored().write("parcels/p/clues/a_@2.jpg", "x");
  engine::Files::stored().write("parcels/p/a_@2.jpg", "x");
  const auto exists = [](const char* name) {
    return ResourceData::createClueResourceData(name, "parcels/p/").getFileReference().exists();
  };
  EXPECT_TRUE(exists("a"));
  EXPECT_FALSE(exists("../a"));
}

}  // namespace tarso
