#pragma once

#include <span>
#include <vector>

#include "persistance/PackProgress.h"
#include "persistance/store/PersistentDataValue.h"

namespace tarso {

/// The jigsaw edition's progress in a pack, with a status for each puzzle and game mode.
///
/// It is at the same time the value of its key in StoreGameProgress: every answer comes from there,
/// compared with the cloud's copy, and every change is written there at once. When two copies meet,
/// whatever is further along stays, puzzle by puzzle and mode by mode. Only a reset takes something
/// away: it leaves its time and the player's account in the record, and while he is signed in a
/// copy that was last changed before counts as empty. For others who share the phone it means
/// nothing. A reset while signed out leaves no mark.
class PackProgress_MQ : public PackProgress, public PersistentDataValue {
 public:
  PackProgress_MQ(const std::string& id, int puzzles, int modes, bool isUnlocked);

  engine::Json toObject() const;

  bool isUnlocked() const override { return record().isUnlocked; }
  void unlockPack() override;
  bool isNew() const override { return record().isNew; }
  void setIsNew(bool isNew) override;

  int getPuzzlesTotal() const override { return puzzles_; }
  /// In the first mode.
  int getPuzzlesCompleted() const override;
  /// Counts the first two modes, or the given one of them.
  double getCompletness(int forceGameModeIndex = -1) const override;
  bool isComplete() const override;

  /// UNKNOWN without a mode.
  int getPuzzleCompleteStatus(int puzzleIndex, int gameModeIndex = -1) const override;
  void setPuzzleCompletStatus(int puzzleIndex, int gameModeIndex, int status) override;
  bool isPuzzleUnlocked(int) const override { return true; }
  void unlockPuzzle(int) override {}
  void unlockAll() override;

  /// When the pack has got more or fewer puzzles.
  void setTotalPuzzlesAndModes(int puzzles, int modes);

  /// The pack itself stays unlocked if it is.
  void clearProgress();
  /// As the pack was made, also locked if it was.
  void clearAll();

  /// Written when neither the device nor the cloud has a record.
  engine::Json getDefaultValue() const override { return record_.toObject(id()); }

 protected:
  bool isUpToDate(const engine::Json& local, const engine::Json& cloud) const override;
  std::optional<engine::Json> choose(const engine::Json& local,
                                     const engine::Json& cloud) const override;

 private:
  struct Record {
    // Of the last change and the last reset, in milliseconds since 1970; 0 for none.
    double timestamp = 0;
    double reset = 0;
    std::string resetBy;  // the account that was signed in then; empty: anybody's
    bool isUnlocked = false;
    bool isNew = true;
    std::vector<std::vector<int>> statuses;  // by puzzle, then by mode

    void take(const engine::Json& object);
    void empty();
    /// 0 for another player's.
    double resetThatCounts() const;
    /// Whether an earlier version left it, which didn't say whose it is: perhaps not that of the
    /// player who is signed in, but of a friend who shares this phone.
    bool isResetAnybodys() const;
    void join(Record other);
    bool operator==(const Record&) const = default;
    engine::Json toObject(const std::string& id) const;
  };

  /// A copy of the device's or the cloud's; what it lacks is as it was last.
  Record readCopy(const engine::Json& copy) const;
  Record join(const engine::Json& local, const engine::Json& cloud) const;
  /// As the store has it now.
  const Record& record() const;
  void save(Record changed);
  void reset(bool isUnlocked);
  /// For what is no progress: a device that only opened the pack must not beat one that played it.
  void saveUnstamped(Record changed);
  /// Of the puzzles that the pack has now.
  std::span<const std::vector<int>> statuses() const;

  const bool isUnlockedAtFirst_;
  int puzzles_;  // records never shrink: a faulty pack list may take puzzles away for a while
  mutable Record record_;
  mutable std::optional<unsigned> revision_;  // of the store when the record was read
};

}  // namespace tarso
