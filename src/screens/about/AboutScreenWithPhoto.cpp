/*
 * Stacks the edition's texts, the links and a round picture over papers from the atlas, and pays
 * coins for taps on the picture. The picture is loaded once the rest is placed; its y is worked
 * out beforehand, and its arrival causes a new layout. The coins paid are counted in the user's
 * extra data and not in the screen, so a newly opened page goes on from the old count.
 */
#include "screens/about/AboutScreenWithPhoto.h"

#include "appconfig/AppConfig.h"
#include "engine/base/Json.h"
#include "engine/display/Image.h"
#include "engine/loading/TextureLoader.h"
#include "models/economy/SoftCurrency.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "sound/Sounds.h"
#include "ui/CircleMaskedImage.h"

namespace tarso {

using engine::make;

namespace {

constexpr double LINKS_GAP = 18;
constexpr double PADDING_BELOW_PHOTO = 150;
constexpr double ROOM_FOR_PHOTO = 350;

// The last ten coins come at once.
constexpr int LAST_COINS = 10;
constexpr double LAST_COINS_STAGGER = 0.005;
constexpr double FLIGHT_SPREAD = 3;

}  // namespace

AboutScreenWithPhoto::~AboutScreenWithPhoto() = default;

void AboutScreenWithPhoto::initContent() {
  // Added first, so that the texts lie on top of it.
  content()->addChild(Atlases::mcMenu().createMovie("InfoPageContent"))->setTouchable(false);
  // Works from the inside out: texts, links, picture. Texts that end at 185 put the first link at
  // 203.
  loadVanityImage(drawFooterButtons(drawTexts() + LINKS_GAP) + PHOTO_GAP);
}

void AboutScreenWithPhoto::drawProduct(const std::string& name, double meaningSize) {
  addText(name + " v" + AppConfig::APP_VERSION_PRETTY, Fonts::FONT_SIZE_SMALLER_LEGACY, 10);
  addText("Tarso: the small joy\nwhen two pieces fit", meaningSize, 32);
}

double AboutScreenWithPhoto::getBottomPadding() const {
  return hasPhoto_ ? PADDING_BELOW_PHOTO : ROOM_FOR_PHOTO;
}

void AboutScreenWithPhoto::loadVanityImage(double y) {
  loader_ = make<engine::TextureLoader>();
  loader_->add("photo", engine::Files::packaged(), "images/theBoys.jpg");
  loader_->completed.addOnce(this, &AboutScreenWithPhoto::showVanityImage, y);
  loader_->load();
}

void AboutScreenWithPhoto::showVanityImage(double y) {
  const auto texture = loader_->texture("photo");
  // Without the picture the page stays as it is, with the larger padding.
  if (!texture) return;
  const auto image = make<engine::Image>(texture);
  // A picture 440 wide gets a scale of 0.5, and its height shrinks alike.
  image->setScale(VANITY_IMAGE_WIDTH / image->width());
  const auto photo = make<CircleMaskedImage>(image);
  addCentred(photo, y);
  // The photo itself keeps this handler, so an owning pointer in it would keep the photo alive.
  photo->touched.add(this, [this, photo = photo.get()](engine::TouchEvent& event) {
    const auto touch = event.touch(*photo, engine::TouchPhase::Began);
    if (touch) handleVanityPress(touch->position);
  });
  // Set before the new layout, so that getBottomPadding() already gives the smaller value.
  hasPhoto_ = true;
  onContentChanged();
}

int AboutScreenWithPhoto::getCoinCap() const {
  return SoftCurrency::getVal(SoftCurrencyKeys::CURRENCY_REWARD_ABOUT);
}

void AboutScreenWithPhoto::handleVanityPress(engine::Point touchPoint) {
  const int earned = static_cast<int>(
      engine::toNumber(UserData::extras().getExtraData(UserExtras::ABOUT_COINS_EARNED)));
  if (earned >= getCoinCap()) return;
  // With a cap of 50, single coins run up to 40 and the next tap pays ten, which makes exactly 50.
  // A cap of 10 is paid out at the first tap; a smaller one is paid in single coins.
  const bool isLast = earned == getCoinCap() - LAST_COINS;
  const int amount = isLast ? LAST_COINS : 1;
  Sounds::playSound(isLast ? Sounds::HINT_REVEAL_CLUE : Sounds::GET_COIN);
  UserData::extras().incrementExtraDataValue(UserExtras::ABOUT_COINS_EARNED, amount);
  SoftCurrency::instance().earn(amount, {.from = touchPoint,
                                         .startSpreadX = FLIGHT_SPREAD,
                                         .startSpreadY = FLIGHT_SPREAD,
                                         .forceStagger = isLast ? LAST_COINS_STAGGER : -1});
}

}  // namespace tarso
