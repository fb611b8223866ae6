#pragma once

#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "engine/data/Files.h"

namespace tarso {

class DealtPuzzles;

/// The articles of the package's `online/news.json`. One comes out every four weeks: after the last
/// the first comes back under a new id, which is how the game knows what is new.
class ServerNews {
 public:
  ServerNews(engine::Files package, DealtPuzzles& puzzles)
      : package_(std::move(package)), puzzles_(puzzles) {}

  /// The newest first, and the one to come, as the game expects them.
  engine::Json current(double now);
  /// A single one, so many before the newest; below 0 those to come.
  engine::Json browse(int index, double now);

  /// The name of an article's picture, without its level of resolution.
  std::optional<std::string> pictureOf(const std::string& id);

 private:
  const engine::Json& articles();
  const engine::Json& sourceOf(int id);
  engine::Json article(int id);

  const engine::Files package_;
  DealtPuzzles& puzzles_;
  engine::Json articles_;  // null until they are read
};

}  // namespace tarso
