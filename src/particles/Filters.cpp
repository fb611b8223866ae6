#include "particles/Filters.h"

#include "appconfig/AppConfig.h"
#include "appearance/Colours.h"
#include "engine/display/filters/BlurFilter.h"
#include "engine/display/filters/ColourFilter.h"
#include "engine/display/filters/FilterChain.h"
#include "engine/display/filters/ShadowFilter.h"

namespace tarso {

using engine::ShadowFilter;

std::shared_ptr<engine::Filter> Filters::createBlur() {
  return engine::make<engine::BlurFilter>(1.25, 1.25);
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
