#include "screens/dialogs/upsell/VideoForBonusPlayDialog.h"

#include "locaisation/Lang.h"
#include "models/economy/VideoAdsModel.h"

namespace tarso {

namespace {

ButtonData::List playButton() {
  const auto button = ButtonData::fromLabel(Lang::t("CTA_PLAY_ANOTHER"));
  if (!VideoAdsModel::instance().noAdsVIP()) button->iconName = "IconVideo";
  return {button};
}

}  // namespace

VideoForBonusPlayDialog::VideoForBonusPlayDialog()
    : OfferNoThanksDialog(Lang::t("PP_OFFER_VIDEO_FOR_SHUFFLE_TITLE"),
                          Lang::t("PP_OFFER_VIDEO_FOR_SHUFFLE_BODY"), playButton()) {}

}  // namespace tarso
