#pragma once

namespace tarso {

class TarsoAPI;

/// The way to the makers' servers:
///
///     API::tarsoAPI().getUGCPuzzle(code, {this, &Fetcher::onPuzzle}, {this, &Fetcher::onFailed});
///
/// Ask for it each time and keep nothing: the player's staging switch counts from the next call on.
struct API {
  static TarsoAPI& tarsoAPI();
  static void updateTarsoAPIConfiguration();
};

}  // namespace tarso
