#pragma once

namespace engine {

/// Whether the player allows the game something that the system guards.
enum class Authorisation {
  NotDetermined,  ///< never asked
  Denied,
  Authorised,
};

}  // namespace engine
