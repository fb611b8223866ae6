#pragma once

#include <string>
#include <vector>

#include "models/packs/PackData.h"

namespace packs {

/// A region of the gallery as a jigsaw.
struct Challenge {
  std::string region;   ///< as the frames name it
  std::string picture;  ///< its name in the package
  std::string mode;     ///< one of GameModeTypes
  int size = 0;         ///< tiles a side; 0 when the mode decides
};

/// No text lists the golden packs: they hold the regions of all frames, in the order of the
/// gallery.
struct GoldenPack {
  std::string id;
  std::vector<Challenge> challenges;

  /// Fills in what the list of packs tells of it.
  void describe(tarso::PackData& pack) const;
  /// The contents of its file.
  std::string file() const;
};

const std::vector<GoldenPack>& goldenPacks();

}  // namespace packs
