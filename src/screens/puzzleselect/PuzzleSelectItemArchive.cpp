#include "screens/puzzleselect/PuzzleSelectItemArchive.h"

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/base/Calendar.h"
#include "engine/base/Text.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "models/puzzles/PuzzleData.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"

namespace tarso {

namespace {

constexpr double HEIGHT_OF_BITMAP_FONT = 206;
constexpr double HEIGHT_OF_DEVICE_FONT = 235;
constexpr double DAY_GAP = 3;

double dayOfMonth(double month, int index) {
  engine::LocalTime time = engine::localTime(month);
  time.day = index + 1;
  return engine::millisecondsOf(time);
}

}  // namespace

PuzzleSelectItemArchive::PuzzleSelectItemArchive(std::shared_ptr<PuzzleData> puzzleData,
                                                 double packDate,
                                                 std::vector<int> gameModeCompleteStatus,
                                                 std::shared_ptr<engine::Image> thumbnailImage)
    : PuzzleSelectItemJigsaw(puzzleData, std::move(gameModeCompleteStatus),
                             std::move(thumbnailImage)),
      date_(dayOfMonth(packDate, puzzleData->index)) {}

double PuzzleSelectItemArchive::getHeight() const {
  return Lang::instance().useDeviceFont().empty() ? HEIGHT_OF_BITMAP_FONT : HEIGHT_OF_DEVICE_FONT;
}

void PuzzleSelectItemArchive::initRegionText() {
  double y = getImageY() + Dimentions::THUMBNAIL_IMAGE_SIZE + DAY_GAP;
  const auto addLine = [&](const char* format, double size) {
    addChild(UIFactory::createLine(
                 engine::toUpper(Lang::instance().processDate(date_, format)),
                 Fonts::getTextFormat(size, Colours::BLACK, engine::HorizontalAlign::Left,
                                      engine::VerticalAlign::Top)))
        ->setPosition(PAD, y);
    y += size - 1;  // capitals need no more
  };
  addLine("<DAY_NAME>", Fonts::FONT_SIZE_SMALLER);
  addLine("<MONTH_NAME> <DATE>", Fonts::FONT_SIZE_MEDIUM);
}

}  // namespace tarso
