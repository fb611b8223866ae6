#pragma once

#include <memory>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"

namespace tarso {

class GameInitData;
class PackProgress;

/// What is kept of one launch: its half-done board, or that the player is done with it.
///
/// The end of a puzzle is stored first, and its board is deleted only when that has worked:
/// whatever happens in between, the player has one of the two.
class PuzzleOutcome : public engine::Object {
 public:
  explicit PuzzleOutcome(std::shared_ptr<GameInitData> launch) : launch_(std::move(launch)) {}

  void keepBoard(const engine::Json& board) const;
  void clearBoard() const;

  // Its puzzle was solved.

  void finishPackPuzzle() const;
  /// Of the day, or a look at a pack that the player doesn't have.
  void finishSinglePuzzle() const;
  void finishShuffle() const;
  void finishTop5Puzzle() const;
  /// One of which nothing is kept.
  void finishOtherPuzzle() const;

  /// Counts as solved, but its board stays.
  void skipPackPuzzle() const;

 private:
  std::shared_ptr<PackProgress> progress() const;
  int index() const;
  int mode() const;
  bool isLast() const;

  void track() const;
  void updateMostRecentPack(bool isPackComplete) const;
  bool mayBeRecentPack() const;

  const std::shared_ptr<GameInitData> launch_;
};

}  // namespace tarso
