#include "ui/CollectionPercentCompleteRing.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appearance/Colours.h"
#include "engine/display/Image.h"

namespace tarso {

namespace {
constexpr double COLLECTION_RING_SIZE = 45;
constexpr engine::Colour RING_ON_DARK = 0x475A65;

/// Rows are dark in this edition.
bool standsOnDark() { return AppConfig::APP_TYPE == CommonConfig::LQX; }
}  // namespace

engine::Colour CollectionPercentCompleteRing::getJuiceColour() const {
  if (standsOnDark()) return Colours::YELLOW;
  return AppConfig::APP_TYPE == CommonConfig::MQ ? Colours::BLACK : Colours::UI_BLUE;
}

engine::Colour CollectionPercentCompleteRing::getBgColour() const {
  return standsOnDark() ? RING_ON_DARK : PercentCompleteRing::getBgColour();
}

std::optional<engine::Colour> CollectionPercentCompleteRing::getKeyLineColour() const {
  if (standsOnDark()) return RING_ON_DARK;
  return {};
}

void CollectionPercentCompleteRing::scaleImageToSize(engine::Image& image) const {
  image.setSize(COLLECTION_RING_SIZE, COLLECTION_RING_SIZE);
}

}  // namespace tarso
