#include "persistance/jigsaws/PackProgress_MQ.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Json.h"
#include "models/packs/PackData.h"
#include "persistance/store/PersistentData.h"
#include "services/gameservices/GameServiceManager.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

using Status = PuzzleCompleteStatus;

constexpr int COUNTED_MODES = 2;

constexpr char RESET[] = "reset";
constexpr char RESET_BY[] = "resetBy";

/// 0 for what is no time.
double timeIn(const Json& record, const char* name) {
  const double time = engine::toNumber(member(record, name));
  return std::isfinite(time) ? time : 0;
}

std::string signedInAccount() { return GameServiceManager::instance().getPlayerId(); }

}  // namespace

void PackProgress_MQ::Record::take(const Json& object) {
  if (!object.is_object()) return;
  timestamp = timeIn(object, "timestamp");
  reset = timeIn(object, RESET);
  const Json& account = member(object, RESET_BY);
  resetBy = reset != 0 && account.is_string() ? account.get<std::string>() : "";
  if (object.contains("status")) isUnlocked = engine::toWhole(object["status"]) == 1;
  if (object.contains("isNew")) isNew = object["isNew"] == true;
  const Json& table = member(object, "puzzleCompleteStatus");
  if (!table.is_array() || table.size() > PackData::MAX_PUZZLES) return;
  statuses.clear();
  for (const Json& modes : table) {
    std::vector<int>& puzzle = statuses.emplace_back();
    if (!modes.is_array()) continue;
    for (const Json& status : modes) {
      puzzle.push_back(std::clamp(engine::toWhole(status), Status::LOCKED, Status::COMPLETED));
    }
  }
}

void PackProgress_MQ::Record::empty() {
  timestamp = 0;
  isUnlocked = false;
  isNew = true;
  for (auto& modes : statuses) std::fill(modes.begin(), modes.end(), Status::UNLOCKED);
}

double PackProgress_MQ::Record::resetThatCounts() const {
  return resetBy.empty() || resetBy == signedInAccount() ? reset : 0;
}

bool PackProgress_MQ::Record::isResetAnybodys() const {
  return reset != 0 && resetBy.empty() && !signedInAccount().empty();
}

void PackProgress_MQ::Record::join(Record other) {
  // An earlier version may have dropped the account from one copy of the same reset.
  const bool isDropped = reset == other.reset && (resetBy.empty() || other.resetBy.empty());
  if (isDropped) resetBy = other.resetBy = std::max(resetBy, other.resetBy);
  if (other.timestamp < resetThatCounts()) return;
  if (timestamp < other.resetThatCounts()) empty();
  if (resetThatCounts() < other.resetThatCounts()) {
    reset = other.reset;
    resetBy = other.resetBy;
  }
  timestamp = std::max(timestamp, other.timestamp);
  isUnlocked = isUnlocked || other.isUnlocked;
  isNew = isNew && other.isNew;
  statuses.resize(std::max(statuses.size(), other.statuses.size()));
  for (std::size_t puzzle = 0; puzzle < other.statuses.size(); ++puzzle) {
    const std::vector<int>& others = other.statuses[puzzle];
    std::vector<int>& modes = statuses[puzzle];
    modes.resize(std::max(modes.size(), others.size()), Status::LOCKED);
    for (std::size_t mode = 0; mode < others.size(); ++mode) {
      modes[mode] = std::max(modes[mode], others[mode]);
    }
  }
}

Json PackProgress_MQ::Record::toObject(const std::string& id) const {
  Json object = {{"timestamp", timestamp},
                 {"id", id},
                 {"status", isUnlocked ? 1 : 0},
                 {"isNew", isNew},
                 {"puzzleCompleteStatus", statuses}};
  if (reset != 0) object[RESET] = reset;
  if (!resetBy.empty()) object[RESET_BY] = resetBy;
  return object;
}

PackProgress_MQ::PackProgress_MQ(const std::string& id, int puzzles, int modes, bool isUnlocked)
    : PackProgress(id), isUnlockedAtFirst_(isUnlocked), puzzles_(puzzles) {
  record_.isUnlocked = isUnlocked;
  record_.statuses.assign(puzzles, std::vector<int>(modes, Status::UNLOCKED));
}

const PackProgress_MQ::Record& PackProgress_MQ::record() const {
  if (const PersistentData* store = source()) {
    const Json& stored = read();
    if (revision_ != store->revision() && stored.is_object()) {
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
  changed.timestamp = PersistentData::stampAfter(changed.timestamp);
  saveUnstamped(std::move(changed));
}

void PackProgress_MQ::saveUnstamped(Record changed) {
  if (changed.isResetAnybodys()) changed.reset = 0;  // in his cloud save it would pass for his own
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

void PackProgress_MQ::clearProgress() { reset(isUnlocked()); }
void PackProgress_MQ::clearAll() { reset(isUnlockedAtFirst_); }

void PackProgress_MQ::reset(bool isUnlocked) {
  Record changed = record();
  bool isChanged = !changed.isNew || changed.isUnlocked != isUnlocked;
  changed.isNew = true;
  changed.isUnlocked = isUnlocked;
  for (auto& modes : changed.statuses) {
    for (int& status : modes) {
      isChanged = isChanged || status != Status::UNLOCKED;
      status = Status::UNLOCKED;
    }
  }
  if (!isChanged) return;
  changed.timestamp = PersistentData::stampAfter(changed.timestamp);
  // A reset without the cloud save must not wipe other devices when the player signs in.
  if (CloudDataStore::instance().shouldSync()) {
    changed.reset = changed.timestamp;
    changed.resetBy = signedInAccount();
  }
  saveUnstamped(std::move(changed));
}

void PackProgress_MQ::setTotalPuzzlesAndModes(int puzzles, int modes) {
  puzzles_ = puzzles;
  if (static_cast<int>(record().statuses.size()) >= puzzles) return;
  Record changed = record();
  changed.statuses.resize(puzzles, std::vector<int>(modes, Status::UNLOCKED));
  saveUnstamped(std::move(changed));
}

PackProgress_MQ::Record PackProgress_MQ::readCopy(const Json& copy) const {
  Record read = record_;
  read.take(copy);
  return read;
}

PackProgress_MQ::Record PackProgress_MQ::join(const Json& local, const Json& cloud) const {
  Record joined = readCopy(local);
  const Record other = readCopy(cloud);
  // A reset without an account is the player's own if his cloud save has it too, and then gets his.
  if (joined.isResetAnybodys() && joined.reset != other.reset) joined.reset = 0;
  joined.join(other);
  if (joined.isResetAnybodys()) joined.resetBy = signedInAccount();
  return joined;
}

bool PackProgress_MQ::isUpToDate(const Json& local, const Json& cloud) const {
  return join(local, cloud) == readCopy(local);
}

std::optional<Json> PackProgress_MQ::choose(const Json& local, const Json& cloud) const {
  const Record joined = join(local, cloud);
  // An earlier version on another phone would drop the account again, and both write for ever.
  Record withoutAccount = joined;
  withoutAccount.resetBy.clear();
  if (joined == readCopy(local) && withoutAccount == readCopy(cloud)) return std::nullopt;
  return joined.toObject(id());
}

}  // namespace tarso
