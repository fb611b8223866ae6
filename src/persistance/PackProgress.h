#pragma once

#include <optional>
#include <string>

namespace tarso {

class PackData;

/// How far the player is with a puzzle.
struct PuzzleCompleteStatus {
  static constexpr int UNKNOWN = -1;  ///< there is no such puzzle or mode
  static constexpr int LOCKED = 0;
  static constexpr int UNLOCKED = 1;
  static constexpr int COMPLETED = 2;
  static constexpr int MID_PUZZLE = 3;  ///< never stored: MidPuzzleProgressManager knows it
};

/// The player's progress in one pack. Puzzles and game modes are counted from 0; the word editions
/// have one status a puzzle, whatever the mode, the jigsaw edition one for each mode.
class PackProgress {
 public:
  struct NextPuzzle {
    int puzzleIndex = 0;
    int modeIndex = 0;

    bool operator==(const NextPuzzle&) const = default;
  };

  virtual ~PackProgress() = default;

  const std::string& id() const { return id_; }

  virtual bool isUnlocked() const = 0;
  virtual void unlockPack() = 0;

  /// The player has not opened the pack's list of puzzles yet.
  virtual bool isNew() const = 0;
  virtual void setIsNew(bool isNew) = 0;

  virtual int getPuzzlesTotal() const = 0;
  virtual int getPuzzlesCompleted() const = 0;
  virtual bool isComplete() const = 0;
  /// From 0 to 1; not a number when there is nothing to complete.
  virtual double getCompletness(int forceGameModeIndex = -1) const = 0;

  virtual int getPuzzleCompleteStatus(int puzzleIndex, int gameModeIndex = -1) const = 0;
  virtual void setPuzzleCompletStatus(int puzzleIndex, int gameModeIndex, int status) = 0;
  virtual bool isPuzzleUnlocked(int puzzleIndex) const = 0;
  virtual void unlockPuzzle(int puzzleIndex) = 0;
  virtual void unlockAll() = 0;

  bool isPuzzleComplete(int puzzleIndex, int gameModeIndex = -1) const {
    return getPuzzleCompleteStatus(puzzleIndex, gameModeIndex) >= PuzzleCompleteStatus::COMPLETED;
  }
  void completePuzzle(int puzzleIndex, int gameModeIndex) {
    setPuzzleCompletStatus(puzzleIndex, gameModeIndex, PuzzleCompleteStatus::COMPLETED);
  }

  /// The first puzzle that is neither locked nor complete, mode by mode and, within one, from the
  /// given puzzle on and round to it. With `mustBeUntouched` puzzles that are complete in any of
  /// these modes are passed over.
  std::optional<NextPuzzle> getNextIncompletePuzzleIndexAndGameMode(
      int startingAtPuzzleIndex, const PackData& pack, int startModeIndex = 0,
      bool oneModeOnly = false, bool mustBeUntouched = false) const;

 protected:
  explicit PackProgress(std::string id) : id_(std::move(id)) {}

 private:
  const std::string id_;
};

}  // namespace tarso
