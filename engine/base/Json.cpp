/*
 * Reads and writes JSON through nlohmann's library and converts values loosely. Text to be read is
 * first checked for its depth and number of members, then mended where half an emoji may occur,
 * and only then parsed. For writing, whole numbers held as fractions are turned into integers in a
 * copy. The loose conversions mostly rest on toNumber().
 */
#include "engine/base/Json.h"

#include <charconv>
#include <cmath>
#include <cstdint>
#include <limits>
#include <vector>

namespace engine {
namespace {

constexpr std::size_t DEEPEST = 256;
constexpr double LARGEST_EXACT = 9007199254740992.0;  // 2 to the 53rd
// member() returns a reference, so the null it gives for a missing member must outlive the call.
const Json ABSENT = nullptr;

/// Whether brackets outside of texts are nested and filled within the limits, before anything
/// recurses or is kept.
bool isModest(std::string_view text, std::size_t mostMembers) {
  // Each member of an object is compared with all before it.
  const std::size_t mostComparisons = mostMembers * mostMembers / 2;
  std::vector<std::size_t> members = {0};  // of what is open, from the outside in
  std::size_t comparisons = 0;
  bool inText = false;
  for (std::size_t i = 0; i < text.size(); ++i) {
    const char c = text[i];
    if (inText) {
      // Skips the escaped character, so that an escaped quote doesn't end the text.
      if (c == '\\')
        ++i;
      else if (c == '"')
        inText = false;
    } else if (c == '"') {
      inText = true;
    } else if (c == '[' || c == '{') {
      // The list starts with an entry for the outside, so 256 open brackets pass and the 257th is
      // refused.
      if (members.size() > DEEPEST) return false;
      members.push_back(0);
    } else if (c == ']' || c == '}') {
      // The outermost entry stays, so back() has something to refer to even after surplus closing
      // brackets. Those are left for the parser to refuse.
      if (members.size() > 1) members.pop_back();
    } else if (c == ':') {
      // Adds the number of members before this one. One object of 20000 members comes to
      // 199990000, just within the limit of 200000000; one more member exceeds it. The sum runs
      // over the whole text, so many smaller objects can reach it too.
      comparisons += members.back()++;
      if (comparisons > mostComparisons) return false;
    }
  }
  return true;
}

/// The number of an escaped character, "\\uXXXX", or 0.
unsigned escapedAt(std::string_view text, std::size_t place) {
  constexpr std::size_t LENGTH = 6;
  if (place + LENGTH > text.size() || text.substr(place, 2) != "\\u") return 0;
  unsigned number = 0;
  const char* end = text.data() + place + LENGTH;
  // All four places must be hexadecimal digits: reading stops early at any other sign, and the
  // result is 0.
  return std::from_chars(end - 4, end, number, 16).ptr == end ? number : 0;
}

/// A name that was cut in the middle of an emoji ends with half of it, which no text can hold and
/// which would make the whole reply unreadable. It becomes U+FFFD.
std::string withoutHalves(std::string_view text) {
  std::string mended(text);
  // The shift leaves the top six bits, which are the same for all 1024 values of a half: D83D
  // gives 36 like D800, DE00 gives 37 like DC00.
  const auto isFirstHalf = [](unsigned sign) { return sign >> 10 == 0xD800 >> 10; };
  const auto isSecondHalf = [](unsigned sign) { return sign >> 10 == 0xDC00 >> 10; };
  for (std::size_t i = text.find('\\'); i < text.size(); i = text.find('\\', i)) {
    const unsigned sign = escapedAt(text, i);
    const bool isPair = isFirstHalf(sign) && isSecondHalf(escapedAt(text, i + 6));
    // Four signs replace four, so places in `text` remain right for `mended`.
    if (!isPair && (isFirstHalf(sign) || isSecondHalf(sign))) mended.replace(i + 2, 4, "fffd");
    // A pair is passed as a whole, or its second half would be taken for a lone one. Otherwise the
    // backslash and the sign after it are passed, so an escaped backslash followed by "ud83d"
    // isn't mistaken for an escape.
    i += isPair ? 12 : 2;
  }
  return mended;
}

bool hasFractionType(const Json& value) {
  if (value.is_number_float()) return true;
  if (!value.is_structured()) return false;
  for (const Json& item : value) {
    if (hasFractionType(item)) return true;
  }
  return false;
}

void makeWhole(Json& value) {
  if (value.is_number_float()) {
    const double number = value.get<double>();
    // 4.0 becomes 4. Not-a-number fails the first comparison and infinity the second, so both stay
    // as they are and are written as null.
    if (std::trunc(number) == number && std::abs(number) <= LARGEST_EXACT) {
      value = static_cast<std::int64_t>(number);
    }
  } else if (value.is_structured()) {
    for (Json& item : value) makeWhole(item);
  }
}

// from_chars() takes neither blanks nor a plus sign, so both are removed first. The whole rest
// must be a number: " +4 " is 4, "4px" is not a number, and blanks alone are 0.
double parseNumber(std::string_view text) {
  const auto isBlank = [](char c) { return c == ' ' || (c >= '\t' && c <= '\r'); };
  while (!text.empty() && isBlank(text.front())) text.remove_prefix(1);
  while (!text.empty() && isBlank(text.back())) text.remove_suffix(1);
  if (text.empty()) return 0;
  if (text.front() == '+') text.remove_prefix(1);
  double number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) {
    return std::numeric_limits<double>::quiet_NaN();
  }
  return number;
}

}  // namespace

std::optional<Json> parseJson(std::string_view text, std::size_t mostMembers) {
  if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
  if (!isModest(text, mostMembers)) return std::nullopt;
  // Both halves begin with the digit D in either case, so texts without such an escape are parsed
  // without being copied.
  const bool mayHoldHalves =
      text.find("\\ud") != std::string_view::npos || text.find("\\uD") != std::string_view::npos;
  Json value = mayHoldHalves ? Json::parse(withoutHalves(text), nullptr, false)
                             : Json::parse(text, nullptr, false);
  if (value.is_discarded()) return std::nullopt;
  return value;
}

std::string writeJson(const Json& value) {
  constexpr auto REPLACE = Json::error_handler_t::replace;
  // Most of the care is for fractions: without any, the value is written directly and the copy is
  // saved. Bytes that are not UTF-8 are replaced, where the library would otherwise throw.
  if (!hasFractionType(value)) return value.dump(-1, ' ', false, REPLACE);
  Json copy = value;
  makeWhole(copy);
  return copy.dump(-1, ' ', false, REPLACE);
}

const Json& member(const Json& object, std::string_view name) {
  if (!object.is_object()) return ABSENT;
  const auto found = object.find(name);
  return found == object.end() ? ABSENT : *found;
}

double toNumber(const Json& value) {
  if (value.is_number()) return value.get<double>();
  if (value.is_boolean()) return value.get<bool>() ? 1 : 0;
  if (value.is_null()) return 0;
  if (value.is_string()) return parseNumber(value.get_ref<const std::string&>());
  return std::numeric_limits<double>::quiet_NaN();
}

int toWhole(const Json& value) {
  const double number = toNumber(value);
  if (!std::isfinite(number)) return 0;
  // 4294967297 becomes 1, and 3000000000 becomes -1294967296. The way through 64 bits is needed
  // for negative numbers, whose direct conversion from double to unsigned is undefined.
  const double wrapped = std::fmod(std::trunc(number), 4294967296.0);
  return static_cast<int>(static_cast<std::uint32_t>(static_cast<std::int64_t>(wrapped)));
}

std::string toText(const Json& value) {
  if (value.is_string()) return value.get<std::string>();
  if (value.is_number()) return numberToText(value.get<double>());
  return writeJson(value);
}

bool isTruthy(const Json& value) {
  if (value.is_string()) return !value.get_ref<const std::string&>().empty();
  // Lists and objects count as true even when empty.
  if (value.is_structured()) return true;
  const double number = toNumber(value);
  return number != 0 && !std::isnan(number);
}

bool looselyEqual(const Json& one, const Json& other) {
  // Null is settled first, because toNumber() makes it 0 and it would then equal 0, false and the
  // empty text.
  if (one.is_null() || other.is_null()) return one.is_null() && other.is_null();
  // Two texts are compared sign by sign: "4" and "4.0" differ, though each equals the number 4.
  if (one.is_string() && other.is_string()) return one == other;
  if (one.is_structured() || other.is_structured()) return one == other;
  // Text that is no number equals no number or boolean, since not-a-number differs from
  // everything.
  return toNumber(one) == toNumber(other);
}

std::string numberToText(double number) {
  if (std::isnan(number)) return "NaN";
  if (std::isinf(number)) return number < 0 ? "-Infinity" : "Infinity";
  if (std::trunc(number) == number && std::abs(number) <= LARGEST_EXACT) {
    return std::to_string(static_cast<std::int64_t>(number));
  }
  char text[32];
  // Gives the shortest text that reads back as the same number, without a closing zero, so the
  // result is built from its two ends.
  const auto end = std::to_chars(text, text + sizeof(text), number).ptr;
  return std::string(text, end);
}

}  // namespace engine
