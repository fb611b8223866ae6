#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Object.h"

namespace tarso {

class PackData;
class PackProgress;
class PuzzleData;

/// The pack that the player is in, how far he is in it and, once they were asked for, its puzzles.
/// A pack stays current while puzzles without a pack are played.
class PackLoader : public engine::Object {
 public:
  static PackLoader& instance();

  /// The pack that was opened or played last; null until there was one.
  const std::shared_ptr<PackData>& currentPackData() const { return pack_; }
  /// Null for a pack that was never unlocked.
  const std::shared_ptr<PackProgress>& currentPackProgress() const { return progress_; }

  /// Also unlocks what is free when the pack has no progress yet. False when no pack has that id:
  /// the earlier one then stays.
  bool setCurrentPackAndProgressById(const std::string& packId);
  /// For developers' launches: looks up no progress.
  void forceDummyPackData(std::shared_ptr<PackData> pack) { pack_ = std::move(pack); }

  // What follows needs a current pack.

  /// It comes as a parcel that is not there yet.
  bool currentPackRequiresDownload() const;

  /// Reads the pack's file. False when it is missing or damaged, which is to be treated as a
  /// download that failed: the puzzles that were loaded before then stay.
  [[nodiscard]] bool loadPuzzlesFromCurrentPack();
  /// The same, unless its puzzles are loaded already.
  [[nodiscard]] bool ensureCurrentPuzzlesLoaded();

  /// Of the pack that was loaded last, which need not be the current one. In the file's order; one
  /// that can't be read is left out, so find a puzzle by its number with puzzleAt().
  const std::vector<std::shared_ptr<PuzzleData>>& puzzles() const { return puzzles_; }
  /// For the pack's authors: numbers them by their order. The pack's file stays as it is.
  void replacePuzzles(std::vector<std::shared_ptr<PuzzleData>> puzzles);
  /// Null when there is none with this `index`.
  std::shared_ptr<PuzzleData> puzzleAt(int index) const;

  /// Corrects the number of puzzles in the pack list, if need be, once they are loaded.
  void updatePackListTotalsIfNeeded() const;

  /// For after a download, which may have brought less than is in the package. What the pack list
  /// knows that is newer still lies on another server: it is forgotten, or offered for ever.
  void settleOnNewestVersion();

  /// The pack that the last puzzle completed, until the player was told or plays another one.
  std::shared_ptr<PackData> newlyCompletedPack;

  /// Has the pack's file read again by the next ensureCurrentPuzzlesLoaded().
  void reset() { loadedPackId_.clear(); }

 private:
  std::shared_ptr<PackData> pack_;
  std::shared_ptr<PackProgress> progress_;
  std::vector<std::shared_ptr<PuzzleData>> puzzles_;
  std::string loadedPackId_;
};

}  // namespace tarso
