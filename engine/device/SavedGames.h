#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Signal.h"

namespace engine {

struct SavedGame {
  std::string name;
  std::string data;
};

/// Games that the system keeps for the signed-in player, so that they follow the player to other
/// devices. A desktop keeps them in files of this computer. Each call but remove() is answered by
/// the signal below it.
class SavedGames : public Object {
 public:
  static SavedGames& instance();

  virtual bool isSupported() const { return true; }

  virtual void load();
  /// The names of all, or nothing when that failed.
  Signal<const std::optional<std::vector<std::string>>&> listed;

  virtual void open(const std::string& name);
  Signal<const std::optional<SavedGame>&> opened;

  virtual void create(const std::string& name);
  Signal<const std::optional<SavedGame>&> created;

  virtual void save(const SavedGame& game);
  Signal<bool> saved;

  virtual void remove(const std::string& name);

  /// Two devices saved the same game: all versions, which wait for resolve() with the one to keep.
  /// It may come in place of an answer to open() or save(). Files have no conflicts.
  Signal<const std::string&, const std::vector<SavedGame>&> conflicted;
  virtual void resolve(const std::string& conflict, const SavedGame& kept);
  Signal<bool> resolved;

 protected:
  static bool store(const SavedGame& game);
};

}  // namespace engine
