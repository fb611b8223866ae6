/*
 * Cuts an address into its parts from left to right, with a view that shrinks as it is read. After
 * parse has found the mark, each helper takes its part off the front of the same text, so the
 * order host, port, path, query must stay.
 */
#include "utils/URL.h"

#include <algorithm>

namespace tarso {

namespace {

bool isLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }
bool isDigit(char c) { return c >= '0' && c <= '9'; }

/// Takes everything before the first of `ends` off the front of `text`.
std::string_view takeUntil(std::string_view& text, std::string_view ends) {
  // Without any of the ends, find_first_of gives npos and substr takes the whole text.
  const std::string_view taken = text.substr(0, text.find_first_of(ends));
  text.remove_prefix(taken.size());
  return taken;
}

/// Takes ":" and the digits after it off the front; where there are none, the colon is left too.
std::string_view takePort(std::string_view& text) {
  if (!text.starts_with(':')) return {};
  const auto end = std::find_if_not(text.begin() + 1, text.end(), isDigit);
  const std::string_view digits = text.substr(1, end - text.begin() - 1);
  // ":8080/a" gives "8080" and leaves "/a"; ":/a" stays whole and goes into the path.
  if (!digits.empty()) text.remove_prefix(1 + digits.size());
  return digits;
}

std::map<std::string, std::string> parseQuery(std::string_view query) {
  std::map<std::string, std::string> parameters;
  while (!query.empty()) {
    query.remove_prefix(1);  // "?" or "&"
    std::string_view piece = takeUntil(query, "&");
    const std::string_view name = takeUntil(piece, "=");
    if (!piece.empty()) piece.remove_prefix(1);
    // Stops at a second "=": "a=b=c" stores "b" under "a". A name without "=" gets an empty value.
    parameters[std::string(name)] = takeUntil(piece, "=");
  }
  return parameters;
}

}  // namespace

URL URL::parse(std::string_view text) {
  constexpr std::string_view MARK = "://";
  std::size_t mark = text.find(MARK);
  // The test for 0 comes first, as there is no character before the mark then.
  while (mark != std::string_view::npos && (mark == 0 || !isLetter(text[mark - 1]))) {
    mark = text.find(MARK, mark + 1);
  }
  if (mark == std::string_view::npos) return {};

  std::size_t begin = mark;
  while (begin > 0 && isLetter(text[begin - 1])) --begin;
  URL url;
  url.protocol = text.substr(begin, mark - begin);
  text.remove_prefix(mark + MARK.size());
  url.host = takeUntil(text, ":?/");
  url.port = takePort(text);
  url.path = takeUntil(text, "?");
  // What is left is empty or begins with "?", as parseQuery needs.
  url.parameters = parseQuery(text);
  return url;
}

}  // namespace tarso
