#include "screens/dialogs/RegionUnlockedDialog.h"

#include <algorithm>

#include "appconfig/packs/FramesData.h"
#include "appearance/Colours.h"
#include "engine/display/filters/ShadowFilter.h"
#include "locaisation/Lang.h"
#include "resources/Fonts.h"
#include "resources/FrameAtlases.h"

namespace tarso {

RegionUnlockedDialog::RegionUnlockedDialog(std::string regionCode)
    : GenericDialog(Lang::t("POPUP_NEW_CHALLENGE"), Lang::instance().getCountryName(regionCode),
                    ButtonData::CONTINUE(), {.tapOutsideDefaultsToFirstButton = true}),
      regionCode_(std::move(regionCode)) {}

engine::TextFormat RegionUnlockedDialog::getTitleFormat() const {
  engine::TextFormat format = GenericDialog::getTitleFormat();
  format.size = Fonts::FONT_SIZE_SMALL;
  return format;
}

engine::TextFormat RegionUnlockedDialog::getCaptionFormat() const {
  engine::TextFormat format = GenericDialog::getCaptionFormat();
  format.size = Fonts::FONT_SIZE_MEDIUM;
  return format;
}

void RegionUnlockedDialog::drawBody() {
  constexpr double LOWEST = 30, HIGHEST = 150, GAP = 15;
  const auto atlas = FrameAtlases::instance().getAtlas(FramesData::getFrameAssetName(regionCode_));
  if (atlas) {
    const auto picture = panelView()->addChild(atlas->createImage(regionCode_));
    picture->setTouchable(false);
    picture->setScale(std::clamp(picture->height(), LOWEST, HIGHEST) / picture->height());
    engine::centreIn(*picture, {0, yOffset_, PANEL_WIDTH, picture->height()});
    picture->setFilter(engine::ShadowFilter::dropShadow(5, 0.7585, Colours::TRUE_BLACK, 0.2, 0, 1));
    yOffset_ += picture->height();
  }
  yOffset_ += GAP;
}

}  // namespace tarso
