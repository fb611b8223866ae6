#pragma once

#include <string>

namespace assets {

/// At which volumes the game plays a sound; 1 is as recorded.
struct Volume {
  double usual = 1;
  double loudest = 1;
};

/// Of a file in a package, "sounds/ping1.mp3".
Volume volumeInGame(const std::string& file);

}  // namespace assets
