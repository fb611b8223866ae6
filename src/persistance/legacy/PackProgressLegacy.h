#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/base/JsonForward.h"
#include "persistance/PackProgress.h"

namespace tarso {

/// The word editions' progress in a pack: a status for each puzzle, of which the first starts
/// unlocked.
class PackProgressLegacy : public PackProgress {
 public:
  /// `save` is called when the player opens the pack for the first time; records that are only
  /// merged and written need none.
  explicit PackProgressLegacy(std::shared_ptr<PackData> pack, std::function<void()> save = {});

  /// Null when the catalogue has no such pack.
  static std::unique_ptr<PackProgressLegacy> parse(const engine::Json& entry);
  engine::Json serialise() const;

  /// Takes what is further along in the other record. Nothing is ever taken back.
  void nonDetructiveUpdateFrom(const PackProgressLegacy& source);

  /// After the catalogue has changed, which may have given the pack more or fewer puzzles.
  void followPackList();

  bool isUnlocked() const override { return isUnlocked_; }
  void unlockPack() override { isUnlocked_ = true; }
  bool isNew() const override { return isNew_; }
  void setIsNew(bool isNew) override;

  int getPuzzlesTotal() const override;
  int getPuzzlesCompleted() const override;
  bool isComplete() const override { return getPuzzlesCompleted() == getPuzzlesTotal(); }
  double getCompletness(int forceGameModeIndex = -1) const override;

  int getPuzzleCompleteStatus(int puzzleIndex, int gameModeIndex = -1) const override;
  void setPuzzleCompletStatus(int puzzleIndex, int gameModeIndex, int status) override;
  bool isPuzzleUnlocked(int puzzleIndex) const override;
  void unlockPuzzle(int puzzleIndex) override;
  void unlockAll() override;

 private:
  void makeRoomFor(std::size_t puzzles);

  std::shared_ptr<PackData> pack_;
  bool isUnlocked_ = false;
  bool isNew_ = true;
  // Never shrinks: a faulty pack list may take puzzles away for a while.
  std::vector<int> statuses_;
  std::function<void()> save_;
};

}  // namespace tarso
