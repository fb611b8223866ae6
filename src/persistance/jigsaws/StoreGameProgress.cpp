/*
 * Keeps one record for each jigsaw pack, registered with the store under a key made from the
 * pack's id, and one more key that lists those ids. Records are made late, by make(), which both
 * getPackProgress() and listedRecords() go through, and are then held in records_. What concerns
 * all packs starts from the stored list, so it also reaches packs that nobody has asked for since
 * the start.
 */
#include "persistance/jigsaws/StoreGameProgress.h"

#include "appconfig/packs/PackIds.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "models/packs/HiddenPacks.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/store/values/NonDestructiveArrayValue.h"
#include "utils/ArrayUtils.h"

namespace tarso {

using engine::Json;

namespace {

constexpr char PACK_IDS[] = "game_progress_packids";

}  // namespace

StoreGameProgress& StoreGameProgress::instance() { return engine::service<StoreGameProgress>(); }

void StoreGameProgress::init() {
  PersistentData::init();
  // Registered before any record is made, because make() reads and writes this list.
  addDataValue(PACK_IDS, std::make_shared<NonDestructiveArrayValue>());
}

void StoreGameProgress::make(const std::vector<std::string>& packIds) {
  const Changes writtenTogether(*this);
  // A copy, to which new ids are added before it is written back. A missing list begins as an
  // empty one.
  Json listed = getValue(PACK_IDS);
  if (!listed.is_array()) listed = Json::array();
  const std::size_t listedBefore = listed.size();
  for (const std::string& id : packIds) {
    // Ids may come twice: getPackProgress() puts the wanted one first, and the pack list can name
    // it again.
    if (records_.contains(id)) continue;
    const auto pack = PackDataManager::instance().getPackById(id, true);
    if (!pack) continue;
    const auto record = std::make_shared<PackProgress_MQ>(
        id, pack->totalPuzzles, pack->getNumModes(), pack->shouldStartUnlocked());
    addDataValue("game_progress_pack_" + id, record);
    // Comes after addDataValue(), since the record reads and writes through the store. The stored
    // copy may be from a time when the pack had another number of puzzles.
    record->setTotalPuzzlesAndModes(pack->totalPuzzles, pack->getNumModes());
    records_[id] = record;
    if (!ArrayUtils::contains(listed, id)) listed.push_back(id);
  }
  // The list only grows here, so its length tells whether it changed: 12 ids and 2 new ones make
  // 14 and are written, while 12 that were all listed cause no write.
  if (listed.size() != listedBefore) setValue(PACK_IDS, listed);
}

std::shared_ptr<PackProgress> StoreGameProgress::getPackProgress(const std::string& packId) {
  auto found = records_.find(packId);
  if (found == records_.end()) {
    // All at once: each record that is made also writes the list of their ids.
    std::vector<std::string> ids = {packId};
    for (const auto& pack : PackDataManager::instance().getPackList()) ids.push_back(pack->id);
    if (PackIds::instance().isArchive(packId)) {
      const auto months = HiddenPacks::openArchivePacks();
      ids.insert(ids.end(), months.begin(), months.end());
    }
    make(ids);
    found = records_.find(packId);
    // The catalogue has no such pack. packIsLocked() takes the null for locked.
    if (found == records_.end()) return nullptr;
  }
  const auto& record = found->second;
  const auto pack = PackDataManager::instance().getPackById(packId);
  // The catalogue can change after the record was made, for instance from 20 puzzles to 24.
  if (pack && pack->totalPuzzles != record->getPuzzlesTotal()) {
    record->setTotalPuzzlesAndModes(pack->totalPuzzles, pack->getNumModes());
  }
  return record;
}

std::vector<std::shared_ptr<PackProgress_MQ>> StoreGameProgress::listedRecords() {
  std::vector<std::string> ids;
  const Json& listed = getValue(PACK_IDS);
  if (listed.is_array()) {
    // Copied out first, because make() may write the very list that is being read here.
    for (const Json& id : listed) ids.push_back(engine::toText(id));
  }
  make(ids);
  std::vector<std::shared_ptr<PackProgress_MQ>> records;
  for (const std::string& id : ids) {
    // A listed pack that the catalogue lacks gets no record and is left out, but its id stays in
    // the list.
    if (const auto found = records_.find(id); found != records_.end()) {
      records.push_back(found->second);
    }
  }
  return records;
}

std::vector<std::string> StoreGameProgress::getUnlockedPackIds() {
  std::vector<std::string> ids;
  for (const auto& record : listedRecords()) {
    if (record->isUnlocked()) ids.push_back(record->id());
  }
  return ids;
}

bool StoreGameProgress::packIsLocked(const std::string& packId) {
  // Answered without a record, so such a pack counts as open whatever its record says.
  if (PackIds::instance().shouldStartUnlocked(packId)) return false;
  const auto progress = getPackProgress(packId);
  return !progress || !progress->isUnlocked();
}

bool StoreGameProgress::hasCompletedPuzzle(const std::string& packId, int puzzleIndex) {
  const auto progress = getPackProgress(packId);
  return progress && progress->isPuzzleComplete(puzzleIndex);
}

void StoreGameProgress::clearPackProgress() {
  const Changes writtenTogether(*this);
  for (const auto& record : listedRecords()) record->clearAll();
}

void StoreGameProgress::resetPackProgressKeepUnlocked() {
  const Changes writtenTogether(*this);
  for (const auto& record : listedRecords()) record->clearProgress();
}

std::shared_ptr<PackProgress> StoreGameProgress::unlockPack(const std::shared_ptr<PackData>& pack) {
  const auto progress = getPackProgress(pack->id);
  if (progress) progress->unlockPack();
  // Sent even when the pack has no record or was unlocked before.
  unlockPackSignal.dispatch(pack->id);
  return progress;
}

std::string StoreGameProgress::getPackProgressToString() {
  Json packs = Json::array();
  for (const auto& record : listedRecords()) packs.push_back(record->toObject());
  return engine::writeJson({{"packs", std::move(packs)}});
}

}  // namespace tarso
