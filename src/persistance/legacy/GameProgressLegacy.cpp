/*
 * Holds the records of unlocked packs in held_ and keeps them in step with the device's text and
 * the cloud's copy. load() merges the cloud's copy into the device's record and take() brings the
 * result into held_; save() goes the other way, after taking in what it hasn't seen. hasLoaded_
 * tells whether the device's record has been dealt with, and isOwed_ that a load has to be made up
 * for, which held() does at the next lookup. Entries of packs that the catalogue lacks never enter
 * held_, but save() carries them over from text to text.
 */
#include "persistance/legacy/GameProgressLegacy.h"

#include <algorithm>

#include "appconfig/packs/PackIds.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/legacy/PackEntries.h"
#include "persistance/legacy/UserDataLegacy.h"
#include "ports/Dialogs.h"
#include "services/userdata/CloudDataStore.h"

namespace tarso {

using engine::Json;

GameProgressLegacy& GameProgressLegacy::instance() { return engine::service<GameProgressLegacy>(); }

void GameProgressLegacy::init() {
  PackDataManager& packs = PackDataManager::instance();
  packs.updatedPackList.add(this, &GameProgressLegacy::onPackListUpdated);
  // The catalogue may have been loaded before this listener was added, so its signal isn't waited
  // for.
  if (packs.isLoaded()) unlockFreeAndGoldenPacks();
  CloudDataStore::instance().serverChange.add(this, &GameProgressLegacy::onServerChange);
}

/// What was played while there was no cloud save, or too late for it, is saved there now.
void GameProgressLegacy::onServerChange() {
  // Before that there is nothing to compare; load() meets the cloud's copy itself.
  if (!hasLoaded_) return;
  const Json cloud = CloudDataStore::instance().getPackProgressData();
  const Json& known = packEntriesOf(cloud);
  const Json record = store_.read().value_or(nullptr);
  const Json& entries = packEntriesOf(record);
  // Entries are compared whole, so one differing status is enough for a save. An empty record has
  // nothing to save.
  const bool areKnown = std::all_of(entries.begin(), entries.end(), [&](const Json& entry) {
    return std::find(known.begin(), known.end(), entry) != known.end();
  });
  if (!areKnown) save(true, true);
}

void GameProgressLegacy::onPackListUpdated(const std::string& packId) {
  for (const auto& progress : held_) progress->followPackList();
  // Only an empty id, not that of a single pack, leads on to the steps for the whole list.
  if (!packId.empty()) return;
  unlockFreeAndGoldenPacks();
  // A newer list may have brought back packs of which only the stored record knows.
  if (hasLoaded_) take(store_.read().value_or(nullptr));
}

const GameProgressLegacy::Records& GameProgressLegacy::held() {
  if (isOwed_) {
    try {
      load();
    } catch (const std::exception&) {
      // What is damaged was set aside.
    }
  }
  return held_;
}

std::shared_ptr<PackProgressLegacy> GameProgressLegacy::find(const std::string& packId) {
  const Records& all = held();
  const auto found = std::find_if(all.begin(), all.end(),
                                  [&](const auto& progress) { return progress->id() == packId; });
  return found == all.end() ? nullptr : *found;
}

// Doesn't look for a record with the same id, so callers try find() first. The record gets a
// callback that saves all progress with save()'s defaults, which include the cloud; it refers to
// this object, which must therefore still exist when it is called.
std::shared_ptr<PackProgressLegacy> GameProgressLegacy::add(const std::shared_ptr<PackData>& pack) {
  held_.push_back(std::make_shared<PackProgressLegacy>(pack, [this] { save(); }));
  return held_.back();
}

int GameProgressLegacy::getNumUnlockedPacks() {
  const Records& all = held();
  return static_cast<int>(std::count_if(
      all.begin(), all.end(), [](const auto& progress) { return progress->isUnlocked(); }));
}

std::vector<std::string> GameProgressLegacy::getUnlockedPackIds() {
  std::vector<std::string> ids;
  // The order is that of PackIds, and a held record whose id isn't there is left out.
  for (const std::string& id : PackIds::instance().packIds()) {
    if (!packIsLocked(id)) ids.push_back(id);
  }
  return ids;
}

std::shared_ptr<PackProgress> GameProgressLegacy::getPackProgress(const std::string& packId) {
  return find(packId);
}

bool GameProgressLegacy::packIsLocked(const std::string& packId) {
  const auto progress = find(packId);
  return !progress || !progress->isUnlocked();
}

bool GameProgressLegacy::hasCompletedPuzzle(const std::string& packId, int puzzleIndex) {
  const auto progress = find(packId);
  return progress && progress->isPuzzleComplete(puzzleIndex);
}

std::shared_ptr<PackProgress> GameProgressLegacy::unlockPack(
    const std::shared_ptr<PackData>& pack) {
  auto progress = find(pack->id);
  // A pack that was locked until now has no record yet.
  if (!progress) progress = add(pack);
  progress->unlockPack();
  unlockPackSignal.dispatch(pack->id);
  return progress;
}

void GameProgressLegacy::unlockFreeAndGoldenPacks() {
  const PackIds& ids = PackIds::instance();
  for (const std::string& id : ids.packIds()) {
    if (!ids.shouldStartUnlocked(id)) continue;
    if (const auto pack = PackDataManager::instance().getPackById(id)) unlockPack(pack);
  }
}

void GameProgressLegacy::resetPackProgressKeepUnlocked() {
  // Has to be asked before the clearing, after which no pack counts as unlocked.
  const std::vector<std::string> unlocked = getUnlockedPackIds();
  clearPackProgress();
  for (const std::string& id : unlocked) {
    if (const auto pack = PackDataManager::instance().getPackById(id)) unlockPack(pack);
  }
  replaceStored();
}

void GameProgressLegacy::startAfresh() {
  clearPackProgress();
  unlockFreeAndGoldenPacks();
  replaceStored();
}

void GameProgressLegacy::replaceStored() {
  // Keeps a later save() from taking the device's record for one that is still to be read in.
  hasLoaded_ = true;
  store_.write(getPackProgressToString());
}

// True only if a cloud copy was merged in. False therefore doesn't mean that nothing was loaded.
bool GameProgressLegacy::load() {
  // Settled before take() is called, which comes back through find() to held(): were the flag
  // still set there, held() would call load() again without end.
  isOwed_ = !store_.isReadable();
  if (isOwed_) return false;
  hasLoaded_ = true;
  // Remembered here and thrown only at the end, so that a damaged record doesn't keep the cloud's
  // copy from being loaded.
  const auto damaged = store_.setDamagedAside();
  std::optional<Json> merged;
  // Trouble with the cloud must not stop the device's own record from being taken below. The
  // player is told only the first time.
  try {
    merged = meetCloudCopy();
    if (merged) store_.write(engine::writeJson(*merged));
  } catch (const std::exception& error) {
    if (!hasToldOfCloud_) {
      Dialogs::instance().showDialog("Problem loading cloud save", error.what());
    }
    hasToldOfCloud_ = true;
  }
  if (const auto record = store_.read()) take(*record);
  if (damaged) throw engine::Error("catch:UserData\tloadPackData " + *damaged);
  return merged.has_value();
}

void GameProgressLegacy::take(const Json& record) {
  for (const Json& entry : packEntriesOf(record)) {
    const auto stored = PackProgressLegacy::parse(entry);
    if (!stored) continue;
    auto progress = find(stored->id());
    // A locked pack gets no record, but one that is already held is updated in either case.
    if (!progress && stored->isUnlocked()) {
      progress = add(PackDataManager::instance().getPackById(stored->id()));
    }
    if (progress) progress->nonDetructiveUpdateFrom(*stored);
  }
}

std::optional<Json> GameProgressLegacy::meetCloudCopy() const {
  // Nothing is changed here; storing and taking the result is left to the callers.
  if (!CloudDataStore::instance().shouldSync()) return {};
  const Json cloud = CloudDataStore::instance().getPackProgressData();
  if (!engine::member(cloud, "packs").is_array()) return {};
  const auto stored = store_.read();
  const Json merged =
      stored ? mergePackEntries(packEntriesOf(*stored), packEntriesOf(cloud)) : cloud["packs"];
  return Json{{"packs", merged}};
}

Json GameProgressLegacy::serialiseHeld() const {
  Json entries = Json::array();
  for (const auto& progress : held_) entries.push_back(progress->serialise());
  return entries;
}

std::string GameProgressLegacy::getPackProgressToString() {
  return engine::writeJson({{"packs", serialiseHeld()}});
}

bool GameProgressLegacy::save(bool alsoUpdateSyncAdapter, bool alsoSaveNumUnlockedUserData) {
  // Writing now could replace a record that nobody has seen, so neither the device nor the cloud
  // gets anything.
  if (!store_.isReadable()) return false;
  // A save can come before load(). The stored progress is taken in first, or the write below would
  // lose it.
  if (!hasLoaded_) take(store_.read().value_or(nullptr));
  hasLoaded_ = true;
  CloudDataStore& cloud = CloudDataStore::instance();
  const bool isUploaded = alsoUpdateSyncAdapter && cloud.shouldSync();
  // What another device has left in the cloud meanwhile must not be replaced.
  const auto merged = isUploaded ? meetCloudCopy() : std::nullopt;
  if (merged) take(*merged);

  Json entries = serialiseHeld();
  // Read before the write that replaces it. If the text has packs A and B and the catalogue knows
  // only A, held_ supplies A and B is copied from here. A merged copy already contains the
  // device's entries.
  const Json stored = merged ? *merged : store_.read().value_or(nullptr);
  for (const Json& entry : packEntriesOf(stored)) {
    if (isOfUnknownPack(entry)) entries.push_back(entry);
  }
  const std::string text = engine::writeJson({{"packs", std::move(entries)}});
  const bool isStored = store_.write(text);
  // Sent even if the device couldn't store it; the answer tells only of the device.
  if (isUploaded) cloud.savePackProgressData(text);
  if (alsoSaveNumUnlockedUserData) {
    // Counted after the merge, so packs unlocked on another device are included.
    UserDataLegacy::instance().setNumUnlockedPacks(getNumUnlockedPacks());
    UserDataLegacy::instance().saveUserData();
  }
  return isStored;
}

}  // namespace tarso
