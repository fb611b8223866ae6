#include "particles/Filters.h"

#include "appconfig/AppConfig.h"
#include "appearance/Colours.h"
#include "engine/display/DisplayObject.h"
#include "engine/display/filters/BlurFilter.h"
#include "engine/display/filters/ColourFilter.h"
#include "engine/display/filters/FilterChain.h"
#include "engine/display/filters/ShadowFilter.h"

namespace tarso {

using engine::ShadowFilter;

namespace {
std::weak_ptr<engine::DisplayObject>& blurredObject() {
  static std::weak_ptr<engine::DisplayObject> object;
  return object;
}
}  // namespace

void Filters::applyBlurTo(const std::shared_ptr<engine::DisplayObject>& object) {
  desposeFragmentFilter();
  object->setFilter(engine::make<engine::BlurFilter>(2, 2, 0.75));
  blurredObject() = object;
}

void Filters::desposeFragmentFilter() {
  if (const auto object = blurredObject().lock()) object->setFilter(nullptr);
  blurredObject().reset();
}

std::shared_ptr<engine::Filter> Filters::createPressed() {
  const auto filter = engine::make<engine::ColourFilter>();
  filter->adjustBrightness(AppConfig::BUTTON_BRIGHTNESS);
  return filter;
}

std::shared_ptr<engine::Filter> Filters::createOutlineAndDropShaddowChain(bool includeOutline,
                                                                          bool includeDropShadow) {
  std::vector<std::shared_ptr<engine::Filter>> filters;
  if (includeOutline) filters.push_back(ShadowFilter::outline(Colours::GRAY, 1, 0.5));
  if (includeDropShadow) {
    filters.push_back(ShadowFilter::dropShadow(5, 0.785, Colours::TRUE_BLACK, 0.2, 0, 1));
  }
  const auto chain = engine::make<engine::FilterChain>(std::move(filters));
  chain->setCached(true);
  return chain;
}

}  // namespace tarso
