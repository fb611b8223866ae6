/*
 * Filters the catalogue by id prefix and by the player's progress, then picks from what remains.
 * Catalogue data comes from PackDataManager and progress from UserData, joined by pack id and
 * asked for again at each call. Several offers start from getPacksWithinPrefixes, with prefixes
 * that an edition supplies by overriding the virtual methods; the choice then falls by
 * completeness, by date or through PuzzleDraw. When nothing qualifies, the offers return an empty
 * optional or null.
 */
#include "utils/packs/PackUtils.h"

#include <algorithm>

#include "appconfig/Edition.h"
#include "appconfig/menus/MainMenu.h"
#include "appconfig/packs/PackIds.h"
#include "appconfig/packs/PackIds_MQ.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "feed/GameDate.h"
#include "models/levels/LevelModel.h"
#include "models/levels/LevelRequirements.h"
#include "models/packs/HiddenPacks.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "utils/packs/PackUtils_MQ.h"
#include "utils/packs/PuzzleDraw.h"

namespace tarso {

namespace {

using Ids = PackUtils::Ids;

const std::vector<std::shared_ptr<PackData>>& allPacks() {
  return PackDataManager::instance().getPackList();
}

std::shared_ptr<PackProgress> progressOf(const std::string& packId) {
  return UserData::gameProgress().getPackProgress(packId);
}

// A pack without progress counts as 0, so it passes for untouched rather than unknown.
double completenessOf(const std::string& packId) {
  const auto progress = progressOf(packId);
  return progress ? progress->getCompletness() : 0;
}

Ids idsBelow(const Ids& ids, double completeness) {
  Ids below;
  std::copy_if(ids.begin(), ids.end(), std::back_inserter(below),
               [&](const std::string& id) { return completenessOf(id) < completeness; });
  return below;
}

/// Without the excluded ones, as long as there are more to choose from than are excluded.
Ids withoutSome(Ids ids, const Ids& excluded) {
  // Only the counts are compared, not whether the excluded ids occur here. Of 3 distinct ids with
  // 2 excluded at least one remains; 2 ids with 2 excluded stay as they are, so the caller still
  // has something to offer.
  if (ids.size() > excluded.size()) {
    std::erase_if(ids, [&](const std::string& id) { return engine::contains(excluded, id); });
  }
  return ids;
}

}  // namespace

PackUtils& PackUtils::instance() {
  return engine::service<PackUtils>(
      &constructByEdition<PackUtils, PackUtils, PackUtils, PackUtils_MQ>);
}

PackUtils::Ids PackUtils::getOwnedPackPrefixes() const { return PackIds::instance().prefixes(); }

std::vector<std::shared_ptr<PackData>> PackUtils::getPacksWithPrefix(const Ids& prefixes) const {
  std::vector<std::shared_ptr<PackData>> packs;
  for (const auto& pack : allPacks()) {
    const bool isWanted = std::any_of(prefixes.begin(), prefixes.end(), [&](const auto& prefix) {
      return pack->id.starts_with(prefix);
    });
    if (isWanted && !HiddenPacks::shouldOmitPack(pack->id)) packs.push_back(pack);
  }
  return packs;
}

PackUtils::Ids PackUtils::getPacksWithinPrefixes(const Ids& prefixes, bool onlyLocked,
                                                 bool onlyUnlocked) const {
  Ids ids;
  for (const auto& pack : getPacksWithPrefix(prefixes)) {
    // Equal flags mean no filter, whether both are false or both true. Otherwise onlyLocked alone
    // tells which state is wanted: it is false when only unlocked packs are asked for.
    const bool isAnyWanted = onlyLocked == onlyUnlocked;
    if (isAnyWanted || UserData::gameProgress().packIsLocked(pack->id) == onlyLocked) {
      ids.push_back(pack->id);
    }
  }
  return ids;
}

std::shared_ptr<PackData> PackUtils::getPackWithinType(const std::string& prefix,
                                                       int indexWithin) const {
  for (const auto& pack : allPacks()) {
    // The index counts down only at packs that match, because the prefix is tested first. With
    // index 1 the first match lowers it to 0 and the second is returned; a negative or too large
    // index ends in null.
    if (pack->id.starts_with(prefix) && indexWithin-- == 0) return pack;
  }
  return nullptr;
}

int PackUtils::getIndexWithinPacksWithSamePrefix(const std::string& packId) const {
  const std::string& prefix = PackIds::getPrefix(packId);
  int index = 0;
  for (const auto& pack : allPacks()) {
    // The pack itself is not counted, so the first of its prefix gets 0. An id that the catalogue
    // lacks never stops the loop and gets the number of all packs with the prefix.
    if (pack->id == packId) break;
    if (pack->id.starts_with(prefix)) ++index;
  }
  return index;
}

std::vector<int> PackUtils::getGameModeCompleteStatuses(const std::string& packId,
                                                        int puzzleIndex) {
  const auto pack = PackDataManager::instance().getPackById(packId, true);
  const auto progress = progressOf(packId);
  if (!pack || !progress) return {};
  std::vector<int> statuses;
  for (int mode = 0; mode < pack->getNumModes(); ++mode) {
    // A saved half-done puzzle takes precedence over the status in the progress. The position in
    // the list is the mode's index, so each mode must add exactly one entry.
    statuses.push_back(MidPuzzleProgressManager::isPackPuzzleInProgress(packId, puzzleIndex, mode)
                           ? PuzzleCompleteStatus::MID_PUZZLE
                           : progress->getPuzzleCompleteStatus(puzzleIndex, mode));
  }
  return statuses;
}

void PackUtils::removeIneligiblePackIds(Ids& ids) {
  std::erase_if(ids, [](const std::string& id) {
    return PackIds::instance().isGoldenPack(id) || HiddenPacks::shouldOmitPack(id);
  });
}

int PackUtils::getNumNewPacks() const {
  Ids unlocked = UserData::gameProgress().getUnlockedPackIds();
  removeIneligiblePackIds(unlocked);
  return static_cast<int>(std::count_if(unlocked.begin(), unlocked.end(), [](const auto& id) {
    const auto progress = progressOf(id);
    // Being marked as new is not enough: a pack with any completed share is left out, as is one
    // that the catalogue or the progress doesn't know.
    return PackDataManager::instance().getPackById(id) && progress && progress->isNew() &&
           progress->getCompletness() == 0;
  }));
}

bool PackUtils::isStarterPackComplete() const {
  // Completeness must be exactly 1; a starter pack without progress reads as 0 and is not
  // complete.
  return completenessOf(PackIds::instance().starterPackId()) == 1;
}

bool PackUtils::allPacksComplete(bool ignoreLocked) const {
  return std::all_of(allPacks().begin(), allPacks().end(), [&](const auto& pack) {
    // Packs on this list never stand in the way, whatever their progress.
    if (engine::contains(PackIds::instance().omitFromUserBuildPackIds(), pack->id)) return true;
    const auto progress = progressOf(pack->id);
    // Locked packs and those without progress count as complete just when ignoreLocked is set;
    // only unlocked ones are judged by their own progress.
    return progress && progress->isUnlocked() ? progress->isComplete() : ignoreLocked;
  });
}

double PackUtils::getCollectionCompleteness(const std::string& collectionId) const {
  const Ids prefixes = MainMenu::instance().getCollectionContentsPrefixes(collectionId);
  auto packs = getPacksWithPrefix(prefixes);
  // Archive packs are all taken out first and only the open ones put back, so closed ones don't
  // weigh on the result and none is counted twice.
  std::erase_if(packs, [](const auto& pack) { return pack->isArchive(); });
  for (const std::string& id : HiddenPacks::openArchivePacks()) {
    const bool isWanted = std::any_of(prefixes.begin(), prefixes.end(),
                                      [&](const auto& prefix) { return id.starts_with(prefix); });
    if (isWanted) packs.push_back(PackDataManager::instance().getPackById(id, true));
  }
  double completed = 0;
  double total = 0;
  for (const auto& pack : packs) {
    const auto progress = progressOf(pack->id);
    // An archive pack without progress still adds its puzzles to the total, while other packs
    // without progress are skipped. With 3 of 10 done in one pack and an untouched open archive
    // pack of 30, the result is 3 / 40 = 0.075.
    if (!progress && !pack->isArchive()) continue;
    completed += progress ? progress->getPuzzlesCompleted() : 0;
    total += progress ? progress->getPuzzlesTotal() : pack->totalPuzzles;
  }
  // No puzzles at all gives 0 instead of dividing by zero.
  return total == 0 ? 0 : completed / total;
}

std::optional<std::string> PackUtils::getContinuePlayingPackId() const {
  const Ids owned = ownedPacks();
  // Everything short of complete is in here, packs at 0 too. Of packs at 0.2 and 0.6 the one at
  // 0.2 is taken; among equals, the first in the catalogue's order.
  const Ids begun = idsBelow(owned, 1);
  if (!begun.empty()) {
    return *std::min_element(begun.begin(), begun.end(), [](const auto& one, const auto& other) {
      return completenessOf(one) < completenessOf(other);
    });
  }
  // Reached only when each owned pack is complete or none is owned; the edition decides whether a
  // finished pack may be offered again.
  if (owned.empty() || !shouldContinuePlayingFallBackToRandomOwnedPack()) return {};
  return owned[engine::Random::instance().index(owned.size())];
}

std::optional<PackPuzzleReference> PackUtils::getAvailablePuzzleToPlay(
    const References& exclude) const {
  std::vector<std::shared_ptr<PackData>> packs;
  // The base class has no prefixes for this, so without an override the draw gets no packs and
  // returns nothing.
  for (const std::string& id : getPacksWithinPrefixes(getPlayNowPrefixes(), false, true)) {
    const auto pack = PackDataManager::instance().getPackById(id);
    if (PackDataManager::isPackagedOrDownloaded(*pack)) packs.push_back(pack);
  }
  return PuzzleDraw(std::move(packs), PuzzleDraw::Choice::Puzzles).draw(exclude);
}

std::optional<PackPuzzleReference> PackUtils::getPuzzleToPlayInPack(
    const std::string& packId, const References& exclude) const {
  const auto pack = PackDataManager::instance().getPackById(packId);
  if (!pack) return {};
  // Choice::Modes makes the reference name a mode as well, unlike getAvailablePuzzleToPlay.
  return PuzzleDraw({pack}, PuzzleDraw::Choice::Modes).draw(exclude);
}

std::shared_ptr<PackData> PackUtils::getNextLockedPack(const Ids& exclude) const {
  const LevelRequirements& requirements = LevelRequirements::instance();
  const int highest = requirements.getHighestLevelThatUnlocksAPack();
  // Starts above the current level: at level 4 with 9 as the highest, levels 5 to 9 are searched
  // in order. From the highest level on, the loop doesn't run and the result is null.
  for (int level = LevelModel::instance().getLevel() + 1; level <= highest; ++level) {
    const auto pack = requirements.getPackUnlockedAt(level);
    if (pack && !engine::contains(exclude, pack->id)) return pack;
  }
  return nullptr;
}

std::optional<std::string> PackUtils::getDateIndexedIdAmong(double date, const Ids& ids,
                                                            int frequencyDays) {
  if (ids.empty()) return {};
  // Dates before 2017 count as day 0, since a negative number would turn into a huge one in the
  // unsigned remainder below.
  const int days = std::max(0, GameDate::daysSince2017(date));
  // Day 17 with 5 days each and 4 ids: 17 / 5 = 3 and 3 % 4 = 3, so the last id is due.
  // frequencyDays must not be 0. The turn depends on the length and order of the list, so another
  // list may give another id on the same day.
  return ids[days / frequencyDays % ids.size()];
}

std::optional<std::string> PackUtils::getPromoPackIdByDate(double date, bool mustBeLocked) const {
  const Ids premium = {PackIds::instance().getPremiumPackPrefix()};
  Ids ids = getPacksWithinPrefixes(premium, true);
  // With no locked pack left, all premium packs take turns, unless the caller insists on a locked
  // one. This is settled before the omitted ids are taken out.
  if (ids.empty() && !mustBeLocked) ids = getPacksWithinPrefixes(premium);
  std::erase_if(ids, [](const std::string& id) {
    return engine::contains(PackIds::instance().omitFromPromoPackIds(), id);
  });
  return getDateIndexedIdAmong(date, ids);
}

std::optional<std::string> PackUtils::getArchivePackIdByDate(double date,
                                                             const Ids& softExclude) const {
  // No lock filter is set, so locked and unlocked packs take turns alike.
  return getDateIndexedIdAmong(
      date, withoutSome(getPacksWithinPrefixes({PackIds_MQ::PREFIX_MQ_DAILY}), softExclude));
}

std::optional<std::string> PackUtils::getOwnedPackIdByDate(double date,
                                                           const Ids& softExclude) const {
  const Ids owned = withoutSome(ownedPacks(), softExclude);
  // Packs below half come first, then those below complete, and last all owned ones. With packs at
  // 0.3, 0.7 and 1, only the one at 0.3 is in the first round; without it, the one at 0.7 is
  // chosen.
  for (const double completeness : {0.5, 1.0}) {
    const Ids begun = idsBelow(owned, completeness);
    if (!begun.empty()) return getDateIndexedIdAmong(date, begun);
  }
  return getDateIndexedIdAmong(date, owned);
}

}  // namespace tarso
