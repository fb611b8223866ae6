/*
 * Converts between milliseconds since 1970 and calendar fields, leaving time zones and summer time
 * to the C library. The month's length comes from a round trip through both conversions.
 */
#include "engine/base/Calendar.h"

#include <cmath>
#include <cstdlib>
#include <ctime>

namespace engine {

LocalTime localTime(double milliseconds) {
  // Rounding down keeps the milliseconds at 0 to 999 before 1970 too: -1 becomes second -1 and
  // millisecond 999.
  const double seconds = std::floor(milliseconds / 1000);
  const std::time_t time = static_cast<std::time_t>(seconds);
  std::tm fields = {};
  ::tzset();  // the player may have travelled
  if (!localtime_r(&time, &fields)) return {};
  return {fields.tm_year + 1900,
          fields.tm_mon,
          fields.tm_mday,
          fields.tm_hour,
          fields.tm_min,
          fields.tm_sec,
          static_cast<int>(milliseconds - seconds * 1000),
          fields.tm_wday};
}

double millisecondsOf(const LocalTime& time) {
  std::tm fields = {};
  fields.tm_year = time.year - 1900;
  fields.tm_mon = time.month;
  fields.tm_mday = time.day;
  fields.tm_hour = time.hour;
  fields.tm_min = time.minute;
  fields.tm_sec = time.second;
  // Lets mktime() find out whether summer time applies.
  fields.tm_isdst = -1;
  return static_cast<double>(std::mktime(&fields)) * 1000 + time.millisecond;
}

int daysInMonth(int year, int month) {
  // Day 0 of the following month: February 2024 asks for March 0 and gets 29.
  return localTime(millisecondsOf({year, month + 1, 0, 12})).day;
}

void setTimeZone(const std::string& name) {
  ::setenv("TZ", name.c_str(), 1);
  ::tzset();
}

}  // namespace engine
