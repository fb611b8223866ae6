#pragma once

#include "engine/base/Listener.h"

namespace tarso {

/// Whether adverts may know the device by its identifier.
struct IDFAAuthorisation {
  /// Asks the player if he was never asked, then goes on whatever he answers.
  static void checkAuthorisation(const engine::Callback<>& answered);
};

}  // namespace tarso
