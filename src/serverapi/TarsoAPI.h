#pragma once

#include "engine/base/JsonForward.h"
#include "engine/base/Listener.h"

namespace tarso {

/// The makers' servers. Each request is answered once, later: with the reply, or with an object
/// that has an `error`.
class TarsoAPI : public engine::Object {
 public:
  static TarsoAPI& instance();

  using Answer = engine::Callback<engine::Json>;

  /// The reply's `res` holds `packs`, the entries of the newest pack list.
  virtual void getPackList(const Answer& success, const Answer& failure);
};

}  // namespace tarso
