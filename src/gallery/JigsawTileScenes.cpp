/*
 * Shows jigsaw tiles for the puzzle lists, built from made-up puzzles and fixed statuses, so that
 * no saved progress is needed. jigsaw() supplies the data, and the scene pairs it with statuses
 * and, but for the remote tile, a sample picture.
 */
#include "engine/base/Json.h"
#include "engine/display/Image.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "gallery/SamplePicture.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/PackProgress.h"
#include "screens/puzzleselect/PuzzleSelectItemArchive.h"
#include "screens/puzzleselect/PuzzleSelectItemRemote.h"

namespace tarso {
namespace {

using engine::make;
using Status = PuzzleCompleteStatus;

std::shared_ptr<PuzzleData_MQ> jigsaw(const char* region, std::vector<const char*> modes = {}) {
  const auto puzzle = std::make_shared<PuzzleData_MQ>();
  puzzle->regionCode = region;
  puzzle->index = 13;
  // A mode becomes an entry that holds nothing but its type; without modes the list stays empty.
  for (const char* mode : modes) puzzle->gameModes.push_back({{"type", mode}});
  return puzzle;
}

const GalleryScene JIGSAW_TILES(
    "Jigsaw tiles",
    [](GalleryPage& page) {
      // Milliseconds since the epoch, at noon UTC on the first of the month, so local time zones
      // still see the same month.
      constexpr double MARCH_2019 = 1551441600000;
      page.add("", make<PuzzleSelectItemJigsaw>(jigsaw("ESP", {"standard", "blitz"}),
                                                std::vector{Status::COMPLETED, Status::MID_PUZZLE},
                                                createSamplePicture()));
      page.add("",
               make<PuzzleSelectItemJigsaw>(jigsaw("CAN_NL", {"mirror-rotation"}),
                                            std::vector{Status::UNLOCKED}, createSamplePicture()));
      page.startLine();
      page.add("",
               make<PuzzleSelectItemArchive>(jigsaw(""), MARCH_2019, std::vector{Status::COMPLETED},
                                             createSamplePicture()));
      // This tile is given no picture, which is the state its caption names.
      page.add("its picture is missing",
               make<PuzzleSelectItemRemote>(jigsaw("TZA"),
                                            std::vector{Status::UNLOCKED, Status::UNLOCKED}));
    },
    Atlases::MAIN_MENU_ASSETS, {"MQ"});

}  // namespace
}  // namespace tarso
