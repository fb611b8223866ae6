/*
 * Keeps a pack's progress as a list of puzzle statuses that grows but does not shrink, and turns
 * it into a JSON entry and back. The code relies on the statuses being ordered LOCKED, UNLOCKED,
 * COMPLETED, so that the larger of two is the one further along. Records come in through parse(),
 * are joined by nonDetructiveUpdateFrom() and go out through serialise(). The list may be longer
 * than the pack's present puzzle count, so totals are taken from the pack and not from the list.
 */
#include "persistance/legacy/PackProgressLegacy.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

using Status = PuzzleCompleteStatus;

}  // namespace

// `pack` must not be null. The base class is initialised before the members, so pack->id is read
// before the pointer is moved away.
PackProgressLegacy::PackProgressLegacy(std::shared_ptr<PackData> pack, std::function<void()> save)
    : PackProgress(pack->id), pack_(std::move(pack)), save_(std::move(save)) {
  followPackList();
}

void PackProgressLegacy::followPackList() {
  // A pack that has gone from the catalogue leaves pack_ as it was, so the counts below still have
  // something to work on.
  if (const auto listed = PackDataManager::instance().getPackById(id())) pack_ = listed;
  makeRoomFor(pack_->totalPuzzles);
  if (!statuses_.empty()) statuses_[0] = std::max(statuses_[0], Status::UNLOCKED);
}

void PackProgressLegacy::makeRoomFor(std::size_t puzzles) {
  statuses_.resize(std::max(statuses_.size(), puzzles), Status::LOCKED);
}

std::unique_ptr<PackProgressLegacy> PackProgressLegacy::parse(const Json& entry) {
  const Json& id = member(entry, "id");
  if (!id.is_string()) return nullptr;
  const auto pack = PackDataManager::instance().getPackById(id.get<std::string>());
  if (!pack) return nullptr;

  auto progress = std::make_unique<PackProgressLegacy>(pack);
  // serialise() writes 1 or 0 here, while isNew is a JSON boolean. An entry without isNew is read
  // as not new, although a fresh object starts as new.
  progress->isUnlocked_ = engine::looselyEqual(member(entry, "unlockedStatus"), 1);
  progress->isNew_ = member(entry, "isNew") == true;
  // No more than completed: since nothing is ever taken back, a damaged status would stay.
  const auto take = [&](std::size_t puzzle, const Json& stored) {
    const int status = std::clamp(engine::toWhole(stored), Status::LOCKED, Status::COMPLETED);
    // Going through the setter drops indexes from MAX_PUZZLES up, so an overlong list in a record
    // can't make statuses_ grow without limit.
    progress->setPuzzleCompletStatus(static_cast<int>(puzzle), -1, status);
  };
  if (const Json& statuses = member(entry, "puzzleCompleteStatus"); statuses.is_array()) {
    for (std::size_t i = 0; i < statuses.size(); ++i) take(i, statuses[i]);
  }
  if (const Json& puzzles = member(entry, "packPuzzles"); puzzles.is_array()) {  // older records
    for (std::size_t i = 0; i < puzzles.size(); ++i) take(i, member(puzzles[i], "completeStatus"));
  }
  return progress;
}

Json PackProgressLegacy::serialise() const {
  return {{"id", id()},
          {"unlockedStatus", isUnlocked_ ? 1 : 0},
          {"puzzleCompleteStatus", statuses_},
          {"isNew", isNew_}};
}

// With COMPLETED, UNLOCKED, LOCKED here and UNLOCKED, COMPLETED, LOCKED in the source, the maximum
// gives COMPLETED, COMPLETED, LOCKED, and the last loop then unlocks the third puzzle. The pack
// stays new only if both records say so.
void PackProgressLegacy::nonDetructiveUpdateFrom(const PackProgressLegacy& source) {
  isUnlocked_ = isUnlocked_ || source.isUnlocked_;
  isNew_ = isNew_ && source.isNew_;
  // Both loops below index statuses_ directly: one up to the source's length, the other up to the
  // pack's total.
  makeRoomFor(std::max<std::size_t>(source.statuses_.size(), pack_->totalPuzzles));
  for (std::size_t i = 0; i < source.statuses_.size(); ++i) {
    statuses_[i] = std::max(statuses_[i], source.statuses_[i]);
  }
  // The first puzzle, and whatever follows a completed one, can be played.
  for (int i = 0; i < pack_->totalPuzzles; ++i) {
    if (statuses_[i] == Status::LOCKED && (i == 0 || statuses_[i - 1] == Status::COMPLETED)) {
      statuses_[i] = Status::UNLOCKED;
    }
  }
}

void PackProgressLegacy::setIsNew(bool isNew) {
  if (isNew == isNew_) return;
  isNew_ = isNew;
  // Calling an empty std::function would throw, and records made by parse() have no callback.
  if (save_) save_();
}

int PackProgressLegacy::getPuzzlesTotal() const { return pack_->totalPuzzles; }

int PackProgressLegacy::getPuzzlesCompleted() const {
  // Statuses past the pack's present end are not counted. With 12 completed and a pack cut to 10
  // puzzles the result is 10, which isComplete() needs for its comparison.
  const std::size_t count = std::min<std::size_t>(statuses_.size(), pack_->totalPuzzles);
  return static_cast<int>(
      std::count(statuses_.begin(), statuses_.begin() + count, Status::COMPLETED));
}

double PackProgressLegacy::getCompletness(int) const {
  return static_cast<double>(getPuzzlesCompleted()) / getPuzzlesTotal();
}

int PackProgressLegacy::getPuzzleCompleteStatus(int puzzleIndex, int) const {
  const bool isKnown = puzzleIndex >= 0 && puzzleIndex < static_cast<int>(statuses_.size());
  return isKnown ? statuses_[puzzleIndex] : Status::LOCKED;
}

// A plain overwrite that can also lower a status and saves nothing. Callers that must not take
// progress back pass the maximum themselves, as unlockAll() does.
void PackProgressLegacy::setPuzzleCompletStatus(int puzzleIndex, int, int status) {
  if (puzzleIndex < 0 || puzzleIndex >= PackData::MAX_PUZZLES) return;
  makeRoomFor(puzzleIndex + 1);
  statuses_[puzzleIndex] = status;
}

bool PackProgressLegacy::isPuzzleUnlocked(int puzzleIndex) const {
  return getPuzzleCompleteStatus(puzzleIndex) >= Status::UNLOCKED;
}

// Unlike setPuzzleCompletStatus() this does not lengthen the list: an index outside it is ignored,
// and a completed puzzle stays completed.
void PackProgressLegacy::unlockPuzzle(int puzzleIndex) {
  const bool isListed = puzzleIndex >= 0 && puzzleIndex < static_cast<int>(statuses_.size());
  if (isListed && statuses_[puzzleIndex] == Status::LOCKED)
    statuses_[puzzleIndex] = Status::UNLOCKED;
}

void PackProgressLegacy::unlockAll() {
  for (int i = 0; i < pack_->totalPuzzles; ++i) {
    setPuzzleCompletStatus(i, -1, std::max(getPuzzleCompleteStatus(i), Status::UNLOCKED));
  }
}

}  // namespace tarso
