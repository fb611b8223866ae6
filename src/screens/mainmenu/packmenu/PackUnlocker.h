#pragma once

#include <memory>

#include "engine/base/Object.h"

namespace tarso {

class PackData;

/// Opens locked packs to players who pay for them with coins.
class PackUnlocker : public engine::Object {
 public:
  /// Asks first. Does nothing for a pack that can't be bought.
  void offer(const std::shared_ptr<PackData>& pack);

 private:
  void buy(const std::shared_ptr<PackData>& pack);
};

}  // namespace tarso
