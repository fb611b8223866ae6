#pragma once

#include <array>
#include <optional>
#include <string>

#include "appconfig/AppConfig.h"
#include "engine/base/Json.h"
#include "engine/data/Files.h"

namespace tarso {

/// The word puzzles that the server gives out by itself, from the package's folder `online/`.
///
/// Each comes back under a new code after a quarter of a year, one after the other, so that whoever
/// plays one a day always finds one that is new to him. Old codes still open it.
class DealtPuzzles {
 public:
  explicit DealtPuzzles(engine::Files package) : package_(std::move(package)) {}

  /// Ten of a group, or nothing for an unknown one. The key is a number, perhaps with a "_" before
  /// it: each next one gives the next ten, so whoever counts up finds every puzzle.
  std::optional<engine::Json> draw(const std::string& group, const std::string& key, double now);

  /// The same for everybody on that day.
  std::optional<engine::Json> ofDay(double now);

  /// All of a file in their order, under codes that belong to that number; nothing for an unknown
  /// file.
  std::optional<engine::Json> all(const std::string& file, unsigned round);

  /// Also the puzzle of a file that has the code as its name, and is never dealt.
  std::optional<engine::Json> find(const std::string& code);

 private:
  struct Set {
    const char* file;
    const char* group;          ///< under which the game asks for it; none: it doesn't
    engine::Json puzzles = {};  ///< null until they are read
  };

  engine::Json puzzlesIn(const std::string& file) const;
  const engine::Json& puzzlesOf(Set& set);
  std::optional<engine::Json> findByName(const std::string& code) const;
  engine::Json take(Set& set, std::size_t place, unsigned round);
  engine::Json takeNow(Set& set, std::size_t place, double now);

  const engine::Files package_;
  // Their order is part of the codes.
  std::array<Set, 4> sets_ = {{{"beginners", AppConfig::USER_GROUP_ONBOARDING},
                               {"everyday", AppConfig::USER_GROUP_GENERAL_PUBLIC},
                               {"unrated", AppConfig::USER_GROUP_RATER},
                               {"top_five", nullptr}}};
};

}  // namespace tarso
