#include "screens/dialogs/SneakPeekOffer.h"

#include "appconfig/menus/MainMenu.h"
#include "locaisation/Lang.h"
#include "models/economy/VideoAdsModel.h"
#include "models/packs/PackDataManager.h"
#include "screens/dialogs/PackViewJustStrip.h"

namespace tarso {

namespace {

std::string textAbout(const std::string& packId, const char* key) {
  return Lang::t(key, "<PACK_NAME>", MainMenu::instance().getPackName(packId));
}

ButtonData::List playButton() {
  auto buttons = ButtonData::listFromLabels({Lang::t("CTA_PLAY")});
  if (!VideoAdsModel::instance().noAdsVIP()) buttons.front()->iconName = "IconVideo";
  return buttons;
}

}  // namespace

SneakPeekOffer::SneakPeekOffer(const std::string& packId)
    : GenericDialog(textAbout(packId, "FEED_SNEAKPEEK_SPECIAL"),
                    textAbout(packId, "FEED_SNEAKPEEK_SPECIAL_BODY"), playButton()),
      packId_(packId) {}

void SneakPeekOffer::drawBody() {
  constexpr double STRIP_ROOM = 55;
  const double x = OUTER_PADDING + INNER_PADDING;
  const auto strip = panelView()->addChild(engine::make<PackViewJustStrip>(
      PackDataManager::instance().getPackById(packId_), PANEL_WIDTH - 2 * x));
  strip->setPosition(x, yOffset_);
  yOffset_ += STRIP_ROOM;
}

void SneakPeekOffer::drawSoftClose() {
  addNoThanksButton(Lang::t("CTA_MAYBE_LATER"),
                    engine::Callback<>(this, [this] { closedSignal.dispatch(); }));
}

}  // namespace tarso
