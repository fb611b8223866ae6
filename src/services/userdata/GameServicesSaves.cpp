#include "services/userdata/GameServicesSaves.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/data/Jobs.h"
#include "engine/data/Timers.h"
#include "engine/device/SavedGames.h"
#include "ports/AppMain.h"
#include "services/gameservices/GameServiceManager.h"

namespace tarso {

using engine::Json;
using engine::SavedGame;
using engine::SavedGames;
using engine::Timers;

namespace {
constexpr double WRITE_DELAY = 3000;  // milliseconds
constexpr double ANSWER_TIMEOUT = 20000;
}  // namespace

void GameServicesSaves::init() {
  ICloudDataStore::init();
  SavedGames& games = SavedGames::instance();
  games.listed.add(this, &GameServicesSaves::onListed);
  games.opened.add(this, &GameServicesSaves::onOpened);
  games.created.add(this, &GameServicesSaves::onCreated);
  games.saved.add(this, &GameServicesSaves::onSaved);
  games.conflicted.add(this, &GameServicesSaves::onConflict);
  games.resolved.add(this, &GameServicesSaves::onResolved);
  AppMain::instance().stageActivated.add(this, &GameServicesSaves::onActivated);
  AppMain::instance().stageDeactivated.add(this, &GameServicesSaves::stopTicks);
}

bool GameServicesSaves::shouldSync() const {
  return SavedGames::instance().isSupported() && GameServiceManager::instance().isAuthenticated();
}

// Waiting for the service.

void GameServicesSaves::await(Step answer) {
  step_ = answer;
  Timers::instance().cancel(silence_);
  silence_ = Timers::instance().after(ANSWER_TIMEOUT, this, &GameServicesSaves::giveUp);
}

/// Silence counts as a refusal. The timer of a step that was answered may still end here, but only
/// while nothing is awaited, since each step that waits starts it anew.
void GameServicesSaves::giveUp() {
  switch (step_) {
    case Step::Listing:
      return onListed({});
    case Step::Opening:
      return onOpened({});
    case Step::Creating:
      return onCreated({});
    case Step::SavingNew:
    case Step::Writing:
      return onSaved(false);
    case Step::Resolving:
      return onResolved(false);
    case Step::Idle:
    case Step::Reading:
    case Step::Composing:
      return;
  }
}

// Loading.

void GameServicesSaves::loadOnStartup() {
  if (shouldSync()) {
    load();
  } else if (step_ == Step::Idle) {
    endLoad();
  }
}

bool GameServicesSaves::load() {
  if (step_ != Step::Idle || !shouldSync()) return false;
  isLoading_ = true;
  stopTicks();
  await(Step::Listing);
  SavedGames::instance().load();
  return true;
}

void GameServicesSaves::onListed(const std::optional<std::vector<std::string>>& names) {
  if (step_ != Step::Listing) return;
  if (!names) return endLoad();
  if (std::find(names->begin(), names->end(), NAME) == names->end()) return create();
  await(Step::Opening);
  SavedGames::instance().open(NAME);
}

void GameServicesSaves::onOpened(const std::optional<SavedGame>& game) {
  if (step_ != Step::Opening) return;
  if (!game) return endLoad();
  read(game->data);
}

void GameServicesSaves::create() {
  await(Step::Creating);
  SavedGames::instance().create(NAME);
}

void GameServicesSaves::onCreated(const std::optional<SavedGame>& game) {
  if (step_ != Step::Creating) return;
  isHeld_ = false;
  copy_ = {};
  if (!game) return endLoad();
  await(Step::SavingNew);
  newData_ = deleted_ ? "" : game->data;
  SavedGames::instance().save({NAME, newData_});
}

void GameServicesSaves::read(const std::string& data) {
  step_ = Step::Reading;
  engine::Jobs::instance().run([data] { return CloudCopy::parse(data); }, this,
                               &GameServicesSaves::hold);
}

void GameServicesSaves::hold(CloudCopy copy) {
  if (step_ != Step::Reading) return;
  isHeld_ = true;
  copy_ = std::move(copy);
  for (const auto& [name, record] : savedMeanwhile_.entries()) copy_.set(name, record);
  endLoad();
}

void GameServicesSaves::endLoad() {
  isLoading_ = false;
  savedMeanwhile_ = {};
  step_ = Step::Idle;
  loadOnStartupComplete.dispatch();
  serverChange.dispatch(copy_.entries());
  if (step_ != Step::Idle) return;  // a listener began another
  startTicks();
  if (deleted_) goOnDeleting();
}

// What the game reads and writes.

const std::string* GameServicesSaves::getObject(const std::string& key) const {
  return copy_.text(key);
}

void GameServicesSaves::setObject(const std::string& key, const std::string& json) {
  if (!isHeld_) {
    load();
    return;
  }
  copy_.set(key, json);
  isChanged_ = true;
}

Json GameServicesSaves::getUserData() const { return copy_.get(CloudCopy::USER_RECORD); }

Json GameServicesSaves::getPackProgressData() const {
  Json record = copy_.get(CloudCopy::PACK_RECORD);
  return record.is_null() ? copy_.get(CloudCopy::OLD_PACK_RECORD) : record;
}

void GameServicesSaves::saveUserData(const std::string& json) {
  saveRecord(CloudCopy::USER_RECORD, json);
}

void GameServicesSaves::savePackProgressData(const std::string& json) {
  saveRecord(CloudCopy::PACK_RECORD, json);
}

void GameServicesSaves::saveRecord(const char* name, const std::string& json) {
  if (!isHeld_) {
    load();
    return;
  }
  auto record = engine::parseJson(json);
  if (!record) return;
  copy_.set(name, std::move(*record));
  if (isLoading_) savedMeanwhile_.take(name, copy_);
  isChanged_ = true;
}

// Writing.

void GameServicesSaves::periodicUpdate() {
  if (isChanged_ && isHeld_) {
    writeSoon();
  } else {
    load();
  }
}

void GameServicesSaves::writeSoon() {
  Timers::instance().cancel(writeDelay_);
  writeDelay_ = Timers::instance().after(WRITE_DELAY, this, &GameServicesSaves::write);
}

void GameServicesSaves::write() {
  if (step_ != Step::Idle || !isHeld_) return;
  step_ = Step::Composing;
  isChanged_ = false;
  engine::Jobs::instance().run([copy = copy_] { return copy.write(); }, this,
                               &GameServicesSaves::send);
}

void GameServicesSaves::send(const std::string& data) {
  if (step_ != Step::Composing) return;
  await(Step::Writing);
  SavedGames::instance().save({NAME, data});
}

void GameServicesSaves::onSaved(bool worked) {
  if (step_ == Step::SavingNew) {
    if (worked) return read(newData_);
    endLoad();
  } else if (step_ == Step::Writing) {
    if (!worked) isChanged_ = true;
    becomeIdle();
  }
}

// Versions of several devices.

void GameServicesSaves::onConflict(const std::string& conflict,
                                   const std::vector<SavedGame>& versions) {
  await(Step::Resolving);
  if (versions.empty()) return onResolved(false);
  if (deleted_) {  // none of them is wanted any more
    isHeld_ = true;
    copy_ = {};
    return SavedGames::instance().resolve(conflict, {NAME, {}});
  }
  const auto parseAll = [versions] {
    std::vector<CloudCopy> copies;
    for (const SavedGame& version : versions) copies.push_back(CloudCopy::parse(version.data));
    return copies;
  };
  engine::Jobs::instance().run(parseAll, this,
                               [this, conflict, first = versions.front()](const auto& copies) {
                                 mergeVersions(copies);
                                 SavedGames::instance().resolve(conflict, first);
                               });
}

/// The stores merge each version by their own rules and write into the first, which is kept. The
/// whole records are put in its place one after another, since whoever merges them asks for them.
void GameServicesSaves::mergeVersions(const std::vector<CloudCopy>& versions) {
  isHeld_ = true;
  copy_ = versions.front();
  CloudEntries entries;
  for (const CloudCopy& version : versions) {
    const auto showRecordsOf = [this](const CloudCopy& shown) {
      for (const char* name :
           {CloudCopy::USER_RECORD, CloudCopy::PACK_RECORD, CloudCopy::OLD_PACK_RECORD}) {
        copy_.take(name, shown);
      }
    };
    showRecordsOf(version);
    conflictingRecords.dispatch();
    showRecordsOf(versions.front());
    for (auto& entry : version.entries()) entries.push_back(std::move(entry));
    serverChange.dispatch(entries);
  }
  conflictEnded.dispatch();
  isChanged_ = true;
}

void GameServicesSaves::onResolved(bool worked) {
  if (step_ != Step::Resolving) return;
  if (isLoading_) {
    endLoad();
  } else {
    becomeIdle();
  }
  if (worked) writeSoon();
}

// Deleting.

void GameServicesSaves::resetData(const engine::Callback<>& answered) {
  deleted_ = answered;
  if (step_ != Step::Idle) return;  // its end leads on
  if (isHeld_ || !load()) goOnDeleting();
}

void GameServicesSaves::becomeIdle() {
  step_ = Step::Idle;
  if (deleted_) goOnDeleting();
}

/// A new saved game is there before the deletion is told, so that what follows it can be kept.
void GameServicesSaves::goOnDeleting() {
  if (isHeld_ && !isBegunAnew_) {
    SavedGames::instance().remove(NAME);
    isHeld_ = isChanged_ = false;
    copy_ = {};
    isBegunAnew_ = isLoading_ = true;
    stopTicks();
    return create();
  }
  isBegunAnew_ = false;
  std::exchange(deleted_, {})();
}

// The clock of loads and writes.

void GameServicesSaves::onActivated() {
  if (!load()) startTicks();
}

void GameServicesSaves::startTicks() {
  stopTicks();
  if (!SavedGames::instance().isSupported()) return;
  ticks_ =
      Timers::instance().every(PERIODIC_UPDATE_INTERVAL, this, &GameServicesSaves::periodicUpdate);
}

void GameServicesSaves::stopTicks() { Timers::instance().cancel(ticks_); }

}  // namespace tarso
