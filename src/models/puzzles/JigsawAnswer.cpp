/*
 * Takes a jigsaw's answer apart from its end, because the picture's name may contain underscores
 * itself. parse() removes up to two numbers with takeNumber(), and what remains is the name.
 */
#include "models/puzzles/JigsawAnswer.h"

#include <charconv>

#include "engine/base/Text.h"
#include "utils/SafeIds.h"

namespace tarso {

namespace {

constexpr std::string_view JIGSAW_BEGINS = "JIGSAW_";
constexpr int SMALLEST_JIGSAW = 3;
constexpr int LARGEST_JIGSAW = 22;

/// Takes a whole number off the end of a name, if there is one behind a "_".
std::optional<std::string_view> takeNumber(std::string_view& name) {
  const std::size_t sign = name.rfind('_');
  // An underscore at the very start does not count, so the name is never cut down to nothing.
  if (sign == std::string_view::npos || sign == 0) return std::nullopt;
  const std::string_view last = name.substr(sign + 1);
  if (last.empty() || last.find_first_not_of("0123456789") != std::string_view::npos) {
    return std::nullopt;
  }
  name = name.substr(0, sign);
  return last;
}

int toSize(std::string_view digits) {
  int size = 0;
  const auto [end, error] = std::from_chars(digits.begin(), digits.end(), size);
  // Digits too many for an int set `error` and give -1, just as 2 or 23 do.
  const bool isSize = error == std::errc() && size >= SMALLEST_JIGSAW && size <= LARGEST_JIGSAW;
  return isSize ? size : -1;
}

}  // namespace

std::optional<JigsawAnswer> JigsawAnswer::parse(std::string_view answer) {
  if (!answer.starts_with(JIGSAW_BEGINS)) return std::nullopt;
  std::string_view name = answer.substr(JIGSAW_BEGINS.size());
  const auto last = takeNumber(name);
  const auto first = last ? takeNumber(name) : std::nullopt;

  JigsawAnswer jigsaw;
  // "old_mill_10_12" yields 12, then 10, and the size is 10; "old_mill_8" has one number, which is
  // then the size.
  if (last) jigsaw.size = toSize(first.value_or(*last));
  if (isSafeId(name)) jigsaw.texture = engine::toLower(name);
  return jigsaw;
}

}  // namespace tarso
