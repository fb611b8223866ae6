#pragma once

#include <map>
#include <string>
#include <string_view>

namespace tarso {

/// The parts of an address, taken as they stand: nothing is decoded. All are empty for a text that
/// has no "://" after a letter.
struct URL {
  std::string protocol;
  std::string host;
  std::string port;
  std::string path;
  /// Of the query; the last one of a name counts.
  std::map<std::string, std::string> parameters;

  static URL parse(std::string_view text);
};

}  // namespace tarso
