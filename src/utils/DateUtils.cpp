#include "utils/DateUtils.h"

#include <array>
#include <charconv>
#include <cmath>

#include "engine/base/Calendar.h"
#include "utils/NumberUtils.h"

namespace tarso {

namespace {

constexpr std::array MONTHS = {"January",   "February", "March",    "April",
                               "May",       "June",     "July",     "August",
                               "September", "October",  "November", "December"};

/// Takes a number and, unless it is the last, the hyphen after it off the front of `text`.
std::optional<int> takeNumber(std::string_view& text, bool last) {
  unsigned short number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc()) return {};
  text.remove_prefix(end - text.data());
  if (last) return text.empty() ? std::optional<int>(number) : std::nullopt;
  if (!text.starts_with('-')) return {};
  text.remove_prefix(1);
  return number;
}

}  // namespace

std::string DateUtils::dateToString(double date) {
  const engine::LocalTime day = engine::localTime(date);
  return NumberUtils::zeroPad(day.year, 4) + "-" + NumberUtils::zeroPad(day.month + 1, 2) + "-" +
         NumberUtils::zeroPad(day.day, 2);
}

std::optional<double> DateUtils::stringToDate(std::string_view text) {
  const std::optional<int> year = takeNumber(text, false);
  const std::optional<int> month = year ? takeNumber(text, false) : std::nullopt;
  const std::optional<int> day = month ? takeNumber(text, true) : std::nullopt;
  if (!day) return {};
  return engine::millisecondsOf({*year, *month - 1, *day});
}

bool DateUtils::datesAreEqual(std::optional<double> one, std::optional<double> other) {
  return one && other && dateToString(*one) == dateToString(*other);
}

std::string DateUtils::formatDate(double date) {
  const engine::LocalTime day = engine::localTime(date);
  return std::string(MONTHS[day.month]) + " " + std::to_string(day.day) + ", " +
         std::to_string(day.year);
}

double DateUtils::addDays(double date, int days) {
  engine::LocalTime day = engine::localTime(date);
  day.day += days;
  return engine::millisecondsOf(day) + (date - std::floor(date));
}

}  // namespace tarso
