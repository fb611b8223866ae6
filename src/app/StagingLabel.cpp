#include "app/StagingLabel.h"

#include "appearance/Dimentions.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "ports/AppMain.h"
#include "resources/Fonts.h"

namespace tarso {

namespace {

constexpr double LABEL_WIDTH = 60, LABEL_HEIGHT = 14;
constexpr engine::Colour LABEL_BLUE = 0x007DD1;
constexpr double LABEL_FONT_SIZE = 10;

}  // namespace

void StagingLabel::init() {
  setTouchable(false);
  addChild(engine::make<engine::Quad>(LABEL_WIDTH, LABEL_HEIGHT, LABEL_BLUE));
  addChild(
      engine::make<engine::TextField>(LABEL_WIDTH, LABEL_HEIGHT, "STAGING",
                                      Fonts::getTextFormatDevice(LABEL_FONT_SIZE, engine::WHITE)));
  AppMain::instance().resizeSignal.add(this, &StagingLabel::layOut);
  layOut();
}

void StagingLabel::layOut() { setX((Dimentions::GAME_WIDTH - LABEL_WIDTH) / 2); }

}  // namespace tarso
