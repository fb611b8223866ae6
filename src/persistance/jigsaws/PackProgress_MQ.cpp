#include "persistance/jigsaws/PackProgress_MQ.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "models/packs/PackData.h"
#include "persistance/store/PersistentData.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

using Status = PuzzleCompleteStatus;

constexpr int COUNTED_MODES = 2;

double timestampOf(const Json& record) { return engine::toNumber(member(record, "timestamp")); }

}  // namespace

void PackProgress_MQ::Record::take(const Json& object) {
  if (!object.is_object()) return;
  if (object.contains("timestamp")) timestamp = timestampOf(object);
  if (object.contains("status")) isUnlocked = engine::toWhole(object["status"]) == 1;
  if (object.contains("isNew")) isNew = object["isNew"] == true;
  const Json& table = member(object, "puzzleCompleteStatus");
  if (!table.is_array() || table.size() > PackData::MAX_PUZZLES) return;
  statuses.clear();
  for (const Json& modes : table) {
    std::vector<int>& puzzle = statuses.emplace_back();
    if (!modes.is_array()) continue;
    for (const Json& status : modes) puzzle.push_back(engine::toWhole(status));
  }
}

Json PackProgress_MQ::Record::toObject(const std::string& id) const {
  return {{"timestamp", timestamp},
          {"id", id},
          {"status", isUnlocked ? 1 : 0},
          {"isNew", isNew},
          {"puzzleCompleteStatus", statuses}};
}

PackProgress_MQ::PackProgress_MQ(const std::string& id, int puzzles, int modes, bool isUnlocked)
    : PackProgress(id), isUnlockedAtFirst_(isUnlocked), puzzles_(puzzles) {
  record_.isUnlocked = isUnlocked;
  record_.statuses.assign(puzzles, std::vector<int>(modes, Status::UNLOCKED));
}

const PackProgress_MQ::Record& PackProgress_MQ::record() const {
  if (const PersistentData* store = source()) {
    const Json& stored = read();
    if (revision_ != store->revision()) {
      record_.take(stored);
      revision_ = store->revision();
    }
  }
  return record_;
}

std::span<const std::vector<int>> PackProgress_MQ::statuses() const {
  const auto& all = record().statuses;
  return std::span(all).first(std::min<std::size_t>(all.size(), puzzles_));
}

void PackProgress_MQ::save(Record changed) {
  // Newer than what it changes, also when the device's clock was set back.
  changed.timestamp = std::max(PersistentData::now(), changed.timestamp + 1);
  saveUnstamped(std::move(changed));
}

void PackProgress_MQ::saveUnstamped(Record changed) {
  record_ = std::move(changed);
  write(record_.toObject(id()));
}

Json PackProgress_MQ::toObject() const { return record().toObject(id()); }

void PackProgress_MQ::unlockPack() {
  Record changed = record();
  if (changed.isUnlocked) return;
  changed.isUnlocked = true;
  save(std::move(changed));
}

void PackProgress_MQ::setIsNew(bool isNew) {
  Record changed = record();
  if (changed.isNew == isNew) return;
  changed.isNew = isNew;
  saveUnstamped(std::move(changed));
}

void PackProgress_MQ::setDefaultStatus() {
  Record changed = record();
  if (changed.isUnlocked == isUnlockedAtFirst_) return;
  changed.isUnlocked = isUnlockedAtFirst_;
  save(std::move(changed));
}

int PackProgress_MQ::getPuzzlesCompleted() const {
  const auto puzzles = statuses();
  return static_cast<int>(std::count_if(puzzles.begin(), puzzles.end(), [](const auto& modes) {
    return !modes.empty() && modes[0] == Status::COMPLETED;
  }));
}

double PackProgress_MQ::getCompletness(int forceGameModeIndex) const {
  double counted = 0;
  double completed = 0;
  for (const auto& modes : statuses()) {
    for (int mode = 0; mode < std::min<int>(COUNTED_MODES, modes.size()); ++mode) {
      if (forceGameModeIndex != -1 && mode != forceGameModeIndex) continue;
      ++counted;
      completed += modes[mode] == Status::COMPLETED;
    }
  }
  return completed / counted;
}

bool PackProgress_MQ::isComplete() const {
  const auto puzzles = statuses();
  return std::all_of(puzzles.begin(), puzzles.end(), [](const auto& modes) {
    return std::all_of(modes.begin(), modes.begin() + std::min<int>(COUNTED_MODES, modes.size()),
                       [](int status) { return status == Status::COMPLETED; });
  });
}

int PackProgress_MQ::getPuzzleCompleteStatus(int puzzleIndex, int gameModeIndex) const {
  const auto puzzles = statuses();
  if (puzzleIndex < 0 || puzzleIndex >= static_cast<int>(puzzles.size())) {
    return PuzzleCompleteStatus::UNKNOWN;
  }
  const std::vector<int>& modes = puzzles[puzzleIndex];
  const bool isKnown = gameModeIndex >= 0 && gameModeIndex < static_cast<int>(modes.size());
  return isKnown ? modes[gameModeIndex] : PuzzleCompleteStatus::UNKNOWN;
}

void PackProgress_MQ::setPuzzleCompletStatus(int puzzleIndex, int gameModeIndex, int status) {
  if (getPuzzleCompleteStatus(puzzleIndex, gameModeIndex) == PuzzleCompleteStatus::UNKNOWN) return;
  Record changed = record();
  changed.statuses[puzzleIndex][gameModeIndex] = status;
  save(std::move(changed));
}

void PackProgress_MQ::unlockAll() {
  Record changed = record();
  bool isChanged = false;
  for (auto& modes : changed.statuses) {
    for (int& status : modes) {
      if (status != PuzzleCompleteStatus::LOCKED) continue;
      status = Status::UNLOCKED;
      isChanged = true;
    }
  }
  if (isChanged) save(std::move(changed));
}

void PackProgress_MQ::clearProgress() {
  Record changed = record();
  bool isChanged = !changed.isNew;
  changed.isNew = true;
  for (auto& modes : changed.statuses) {
    for (int& status : modes) {
      isChanged = isChanged || status != Status::UNLOCKED;
      status = Status::UNLOCKED;
    }
  }
  if (isChanged) save(std::move(changed));
}

void PackProgress_MQ::setTotalPuzzlesAndModes(int puzzles, int modes) {
  puzzles_ = puzzles;
  if (static_cast<int>(record().statuses.size()) >= puzzles) return;
  Record changed = record();
  changed.statuses.resize(puzzles, std::vector<int>(modes, Status::UNLOCKED));
  saveUnstamped(std::move(changed));
}

bool PackProgress_MQ::isUpToDate(const Json& local, const Json& cloud) const {
  return timestampOf(local) >= timestampOf(cloud);
}

std::optional<Json> PackProgress_MQ::choose(const Json& local, const Json& cloud) const {
  Record merged = record_;
  merged.take(timestampOf(cloud) > timestampOf(local) ? cloud : local);
  merged.isNew = member(local, "isNew") == true && member(cloud, "isNew") == true;
  return merged.toObject(id());
}

}  // namespace tarso
