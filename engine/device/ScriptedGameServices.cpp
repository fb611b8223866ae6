/*
 * Puts a scripted conduct in front of the real game services and saved games. Where the conduct
 * lets a call succeed, the base class does the work and sends the signal; where it fails, the
 * signal for failure is sent from here, if the call has one. Saved games also log each call before
 * anything else, and can report a conflict in place of an answer.
 */
#include "engine/device/ScriptedGameServices.h"

namespace engine {

bool ScriptedGameServices::start(const std::string& service, const std::string& clientId) {
  if (conduct.refuses) return false;
  conduct.answer(
      this, [=, this] { GameServices::start(service, clientId); }, [] {});
  return true;
}

void ScriptedGameServices::signIn() {
  conduct.answer(
      this, [this] { GameServices::signIn(); }, [this] { signedIn.dispatch(false); });
}

void ScriptedGameServices::signOut() {
  conduct.answer(
      this, [this] { GameServices::signOut(); }, [] {});
}

void ScriptedSavedGames::load() {
  log += "load ";
  conduct.answer(
      this, [this] { SavedGames::load(); }, [this] { listed.dispatch(std::nullopt); });
}

void ScriptedSavedGames::open(const std::string& name) {
  log += "open ";
  // The conflict takes the place of the answer, so the file isn't read at all.
  if (reportsConflict()) return;
  conduct.answer(
      this, [=, this] { SavedGames::open(name); }, [this] { opened.dispatch(std::nullopt); });
}

void ScriptedSavedGames::create(const std::string& name) {
  log += "create ";
  conduct.answer(
      this, [=, this] { SavedGames::create(name); }, [this] { created.dispatch(std::nullopt); });
}

void ScriptedSavedGames::save(const SavedGame& game) {
  log += "save ";
  if (reportsConflict()) return;
  conduct.answer(
      this, [=, this] { SavedGames::save(game); }, [this] { saved.dispatch(false); });
}

void ScriptedSavedGames::remove(const std::string& name) {
  log += "remove ";
  SavedGames::remove(name);
}

void ScriptedSavedGames::resolve(const std::string& /*conflict*/, const SavedGame& kept) {
  log += "resolve ";
  // Stores the kept version directly, since the base's resolve() would write nothing and answer
  // false.
  conduct.answer(
      this, [=, this] { resolved.dispatch(store(kept)); }, [this] { resolved.dispatch(false); });
}

bool ScriptedSavedGames::reportsConflict() {
  if (versions.empty()) return false;
  // Taking the versions out makes them count once: the next open() or save() goes the normal way
  // unless new ones are set.
  const auto report = [this, reported = std::exchange(versions, {})] {
    conflicted.dispatch("conflict", reported);
  };
  // Given for success and failure alike, so the conflict is reported whichever of the two the
  // conduct chooses.
  conduct.answer(this, report, report);
  return true;
}

}  // namespace engine
