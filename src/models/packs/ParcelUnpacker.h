#pragma once

#include <string>

namespace tarso {

/// Puts the packs of a downloaded archive in their places. They are unpacked beside them first, so
/// that a pack is there as a whole or not at all, whenever the game ends. Takes long: a job.
struct ParcelUnpacker {
  /// Deletes what a game had unpacked that was killed meanwhile. Before anything is unpacked.
  static void removeUnfinished();

  /// `archive` is a name among Files::cached(). False when it lacks the pack, is damaged or finds
  /// no room; an earlier parcel then stays.
  static bool unpackPack(const std::string& archive, const std::string& packId);

  /// Each pack that the archive holds, and the list of packs if it has one.
  static bool unpackAll(const std::string& archive);
};

}  // namespace tarso
