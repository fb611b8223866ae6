#pragma once

#include <cmath>

namespace tarso {

/// A duration in whole milliseconds. Its parts, such as hours and minutes, are what is left beside
/// the larger ones, and none of them is positive when the duration is negative.
class TimeSpan {
 public:
  static constexpr double MILLISECONDS_IN_SECOND = 1000;
  static constexpr double MILLISECONDS_IN_MINUTE = 60 * MILLISECONDS_IN_SECOND;
  static constexpr double MILLISECONDS_IN_HOUR = 60 * MILLISECONDS_IN_MINUTE;
  static constexpr double MILLISECONDS_IN_DAY = 24 * MILLISECONDS_IN_HOUR;

  /// A fraction goes towards the past.
  explicit TimeSpan(double milliseconds) : total_(std::floor(milliseconds)) {}

  static TimeSpan fromDates(double start, double end) { return TimeSpan(end - start); }
  static TimeSpan fromSeconds(double seconds) { return TimeSpan(seconds * MILLISECONDS_IN_SECOND); }
  static TimeSpan fromMinutes(double minutes) { return TimeSpan(minutes * MILLISECONDS_IN_MINUTE); }
  static TimeSpan fromHours(double hours) { return TimeSpan(hours * MILLISECONDS_IN_HOUR); }
  static TimeSpan fromDays(double days) { return TimeSpan(days * MILLISECONDS_IN_DAY); }

  int days() const { return static_cast<int>(totalDays()); }
  int hours() const { return part(totalHours(), 24); }
  int minutes() const { return part(totalMinutes(), 60); }
  int seconds() const { return part(totalSeconds(), 60); }
  int milliseconds() const { return part(total_, 1000); }

  double totalDays() const { return total_ / MILLISECONDS_IN_DAY; }
  double totalHours() const { return total_ / MILLISECONDS_IN_HOUR; }
  double totalMinutes() const { return total_ / MILLISECONDS_IN_MINUTE; }
  double totalSeconds() const { return total_ / MILLISECONDS_IN_SECOND; }
  double totalMilliseconds() const { return total_; }

 private:
  static int part(double total, int size) {
    return static_cast<int>(std::fmod(std::trunc(total), size));
  }

  double total_;
};

}  // namespace tarso
