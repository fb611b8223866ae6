#pragma once

#include <memory>

#include "engine/base/Object.h"

namespace tarso {

class PackData;

/// The pack that the player is in.
class PackLoader : public engine::Object {
 public:
  static PackLoader& instance();

  /// The pack that was opened or played last; stays while puzzles without a pack are played. Null
  /// until there was one.
  std::shared_ptr<PackData> currentPackData;

  /// Forgets the puzzles that were read, so that the pack's file is read again.
  virtual void reset() {}
};

}  // namespace tarso
