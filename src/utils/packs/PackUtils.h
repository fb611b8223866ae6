#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Object.h"
#include "models/packs/PackPuzzleReference.h"

namespace tarso {

class PackData;

/// Rules over all packs of the catalogue: which to offer next, which are new, how far the player
/// is. Nothing is remembered; chance is drawn anew at each question, and what depends on a date is
/// the same all day. Packs that players don't see are left out unless said otherwise.
///
/// "Packs with a prefix" are those whose ids begin with it, longer prefixes included.
class PackUtils : public engine::Object {
 public:
  using Ids = std::vector<std::string>;
  using References = std::vector<PackPuzzleReference>;

  static PackUtils& instance();

  std::vector<std::shared_ptr<PackData>> getPacksWithPrefix(const Ids& prefixes) const;
  Ids getPacksWithinPrefixes(const Ids& prefixes, bool onlyLocked = false,
                             bool onlyUnlocked = false) const;

  // Places in the catalogue; packs that players don't see count here.
  std::shared_ptr<PackData> getPackWithinType(const std::string& prefix, int indexWithin) const;
  int getIndexWithinPacksWithSamePrefix(const std::string& packId) const;

  /// The status of each mode in which the puzzle is offered, half-done ones included.
  static std::vector<int> getGameModeCompleteStatuses(const std::string& packId, int puzzleIndex);

  /// Takes out golden packs and those that players don't see.
  static void removeIneligiblePackIds(Ids& ids);

  /// Unlocked packs that the player has neither opened nor played.
  int getNumNewPacks() const;
  bool isStarterPackComplete() const;
  bool allPacksComplete(bool ignoreLocked = false) const;
  /// From 0 to 1, of a collection of the menu.
  double getCollectionCompleteness(const std::string& collectionId) const;

  // What to play next. Puzzles are drawn among those that are not complete, while there are any.

  /// The unlocked pack that is furthest from complete.
  std::optional<std::string> getContinuePlayingPackId() const;
  /// Of an unlocked pack that needs no download; names no mode.
  std::optional<PackPuzzleReference> getAvailablePuzzleToPlay(const References& exclude = {}) const;
  std::optional<PackPuzzleReference> getPuzzleToPlayInPack(const std::string& packId,
                                                           const References& exclude = {}) const;
  /// The jigsaw edition's one-touch way on.
  virtual std::optional<PackPuzzleReference> getSmartPlayPuzzleReferennce(
      bool /*includeUndownloaded*/) const {
    return {};
  }

  /// Of the monthly archive packs that are open; 0 when none is.
  virtual int latestArchiveYear() const { return 0; }

  /// The pack that opens next as the player's level rises.
  std::shared_ptr<PackData> getNextLockedPack(const Ids& exclude = {}) const;

  // The pack of a day: they take turns. `softExclude` is heeded while there are more to choose
  // from.
  std::optional<std::string> getPromoPackIdByDate(double date, bool mustBeLocked = false) const;
  std::optional<std::string> getArchivePackIdByDate(double date, const Ids& softExclude = {}) const;
  std::optional<std::string> getOwnedPackIdByDate(double date, const Ids& softExclude = {}) const;

  /// The entry for a date, each for `frequencyDays` days.
  static std::optional<std::string> getDateIndexedIdAmong(double date, const Ids& ids,
                                                          int frequencyDays = 1);

 protected:
  /// Families of which the player's packs are offered to him again.
  virtual Ids getOwnedPackPrefixes() const;
  virtual Ids getPlayNowPrefixes() const { return {}; }
  virtual bool shouldContinuePlayingFallBackToRandomOwnedPack() const { return false; }

  Ids ownedPacks() const { return getPacksWithinPrefixes(getOwnedPackPrefixes(), false, true); }
};

}  // namespace tarso
