#pragma once

#include <vector>

#include "engine/display/Filter.h"

namespace engine {

/// Several filters, each applied to what the one before it made.
class FilterChain : public Filter {
 public:
  explicit FilterChain(std::vector<std::shared_ptr<Filter>> filters);

  double margin() const override;
  std::shared_ptr<GpuTexture> apply(const std::shared_ptr<GpuTexture>& source,
                                    double pixelsAPoint) const override;

 protected:
  void init() override;

 private:
  std::vector<std::shared_ptr<Filter>> filters_;
};

}  // namespace engine
