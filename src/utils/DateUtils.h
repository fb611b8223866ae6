#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace tarso {

/// Dates are moments in milliseconds since 1970, read in the device's time zone.
struct DateUtils {
  static constexpr int DAYS_PER_WEEK = 7;
  static constexpr double MILLIS_PER_SECOND = 1000;
  static constexpr double MILLIS_PER_MINUTE = 60 * MILLIS_PER_SECOND;
  static constexpr double MILLIS_PER_HOUR = 60 * MILLIS_PER_MINUTE;
  static constexpr double MILLIS_PER_DAY = 24 * MILLIS_PER_HOUR;

  /// "2019-05-01", the form in which days are stored and sent.
  static std::string dateToString(double date);

  /// Midnight of a day written as year, month and day; days past the month's end roll over. Nothing
  /// for any other text.
  static std::optional<double> stringToDate(std::string_view text);

  /// The same day of the calendar. False when one is missing.
  static bool datesAreEqual(std::optional<double> one, std::optional<double> other);

  /// "May 1, 2019", in English whatever the game's language.
  static std::string formatDate(double date);

  /// Calendar days later, at the same time of day even when the clocks change in between.
  static double addDays(double date, int days);
};

}  // namespace tarso
