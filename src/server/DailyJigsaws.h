#pragma once

#include <array>
#include <string>

#include "engine/base/Json.h"
#include "engine/data/Files.h"

namespace tarso {

/// The jigsaw edition's two puzzles of each day, from the package's four sets of 31 pictures. They
/// follow from the date alone: a month takes its pictures from two sets, the next month from the
/// two others, and when a set comes back its pictures are played in another way.
class DailyJigsaws {
 public:
  explicit DailyJigsaws(engine::Files package) : package_(std::move(package)) {}

  /// Three days for the feed, the newest first. `pictures` is the address of the packages'
  /// pictures. Dates are any moment of the day, in milliseconds since 1970.
  engine::Json feed(double today, const std::string& pictures);

  /// What the archive pack of a month holds once the month is over: at each day's place the puzzle
  /// that the feed gave. Null for all other packs.
  engine::Json archive(const std::string& packId, double today);
  /// The set whose pictures an archive pack shows; for other packs their own name.
  static std::string picturesOf(const std::string& packId);

  /// Null when the package has none.
  engine::Json puzzle(double date, bool isBonus, const std::string& pictures);

 private:
  const engine::Json& set(int number);

  const engine::Files package_;
  std::array<engine::Json, 4> sets_;
};

}  // namespace tarso
