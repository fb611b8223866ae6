#pragma once

#include "engine/base/Json.h"
#include "engine/base/Listener.h"
#include "engine/base/Services.h"

namespace tarso {

/// The makers' servers. Each request is answered once, later: with the reply, or with an object
/// that has an `error`.
class TarsoAPI : public engine::Object {
 public:
  static TarsoAPI& instance() { return engine::service<TarsoAPI>(); }

  using Answer = engine::Callback<engine::Json>;

  /// The reply's `res` holds `packs`, the entries of the newest pack list.
  virtual void getPackList(const Answer& /*success*/, const Answer& failure) {
    failure({{"error", "There is no server"}});
  }
};

}  // namespace tarso
