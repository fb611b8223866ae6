/*
 * Keeps each saved game as one text file in a folder of the stored files, named after the game.
 * Apart from remove(), which acts at once, the calls post their work to Jobs and answer there by a
 * signal. The posted functions hold copies of their arguments, because the caller's references may
 * be gone by the time they run.
 */
#include "engine/device/SavedGames.h"

#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"

namespace engine {
namespace {

constexpr const char* FOLDER = "savedgames";

std::string fileOf(const std::string& name) { return std::string(FOLDER) + "/" + name; }

}  // namespace

SavedGames& SavedGames::instance() { return service<SavedGames>(); }

void SavedGames::load() {
  Jobs::instance().post(this, [this] { listed.dispatch(Files::stored().list(FOLDER)); });
}

void SavedGames::open(const std::string& name) {
  Jobs::instance().post(this, [this, name] {
    std::optional<SavedGame> game;
    // A file that can't be read leaves the optional empty, and that is what the listener gets.
    if (auto data = Files::stored().readText(fileOf(name))) game = {name, std::move(*data)};
    opened.dispatch(game);
  });
}

void SavedGames::create(const std::string& name) {
  Jobs::instance().post(this, [this, name] {
    std::optional<SavedGame> game;
    if (Files::stored().write(fileOf(name), "")) game = {name, {}};
    created.dispatch(game);
  });
}

void SavedGames::save(const SavedGame& game) {
  Jobs::instance().post(this, [this, game] { saved.dispatch(store(game)); });
}

bool SavedGames::store(const SavedGame& game) {
  return Files::stored().write(fileOf(game.name), game.data);
}

void SavedGames::remove(const std::string& name) { Files::stored().remove(fileOf(name)); }

// No conflict is ever reported here, so there is none to settle, and the answer is false.
void SavedGames::resolve(const std::string& /*conflict*/, const SavedGame& /*kept*/) {
  Jobs::instance().post(this, [this] { resolved.dispatch(false); });
}

}  // namespace engine
