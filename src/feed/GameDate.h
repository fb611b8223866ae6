#pragma once

#include <optional>

#include "engine/base/Object.h"

namespace tarso {

/// The game's notion of today: the device's, unless an admin forced another day. Dates are moments
/// in milliseconds since 1970, read in the device's time zone.
class GameDate : public engine::Object {
 public:
  static GameDate& instance();

  double getToday() const;
  /// That many days of the calendar before, at the same time of day.
  double getPreviousDate(int daysAgo, std::optional<double> date = {}) const;

  /// The latest date that the server has told; it opens the monthly archive packs. The device's own
  /// clock takes no part, so that setting it forward opens nothing.
  double getLatestConfimedDate() const;

  /// Days between the midnights that begin the two dates, below 0 when the first is later. One
  /// short when summer time has begun in between.
  static int daysSince(double startDate, double date);
  static int daysSince2017(double date);

  /// Stands still until it is cleared or the game closes.
  void forceToday(std::optional<double> date) { forcedToday_ = date; }
  std::optional<double> getForcedToday() const { return forcedToday_; }

 private:
  std::optional<double> forcedToday_;
};

}  // namespace tarso
