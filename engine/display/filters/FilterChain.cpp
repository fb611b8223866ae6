#include "engine/display/filters/FilterChain.h"

namespace engine {

FilterChain::FilterChain(std::vector<std::shared_ptr<Filter>> filters)
    : filters_(std::move(filters)) {}

void FilterChain::init() {
  Filter::init();
  for (const auto& filter : filters_) filter->changed.add(this, &FilterChain::notify);
}

double FilterChain::margin() const {
  double sum = 0;
  for (const auto& filter : filters_) sum += filter->margin();
  return sum;
}

std::shared_ptr<GpuTexture> FilterChain::apply(const std::shared_ptr<GpuTexture>& source,
                                               double pixelsAPoint) const {
  std::shared_ptr<GpuTexture> result = source;
  for (const auto& filter : filters_) result = filter->apply(result, pixelsAPoint);
  return result;
}

}  // namespace engine
