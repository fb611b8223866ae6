#pragma once

#include <string>

namespace engine {

/// A moment in the device's time zone, summer time included.
struct LocalTime {
  int year = 1970;
  int month = 0;  ///< 0 is January
  int day = 1;
  int hour = 0;
  int minute = 0;
  int second = 0;
  int millisecond = 0;
  int weekday = 4;  ///< 0 is Sunday; not read by millisecondsOf()
};

/// Of a moment in milliseconds since 1970.
LocalTime localTime(double milliseconds);

/// The moment in milliseconds since 1970. Fields out of range roll over (day 0 is the last of the
/// month before, month 12 the next January), so adding to `day` keeps the time of day over a clock
/// change.
double millisecondsOf(const LocalTime& time);

int daysInMonth(int year, int month);

/// Sets the process's time zone by its name ("Europe/Berlin", "UTC"); for tests.
void setTimeZone(const std::string& name);

}  // namespace engine
