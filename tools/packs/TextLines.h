#pragma once

#include <filesystem>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

namespace packs {

// The texts of art/ are made of blocks: a line that begins one, and indented lines that go on.

/// Why something in a text can't be made, with the line at which it begins.
class Refusal : public std::runtime_error {
 public:
  Refusal(int line, const std::string& reason)
      : std::runtime_error(std::to_string(line) + ": " + reason) {}
};

struct Line {
  int number = 0;
  std::string text;

  bool isBlank() const;
  bool isIndented() const { return text.starts_with(' '); }
};

struct Pair {
  std::string key;
  std::string value;
};

/// The indented lines below a first one, with blank ones among them.
using Block = std::span<const Line>;

/// Comments become blank lines.
std::vector<Line> readLines(const std::filesystem::path& file);

/// What goes on below the line that `first` points to.
Block blockBelow(const std::vector<Line>& lines, std::vector<Line>::const_iterator first);

/// What stands before and after the last separator.
Pair splitPair(const Line& line, const std::string& separator);

/// What stands before and after the first colon.
Pair splitDetail(const Line& line);

}  // namespace packs
