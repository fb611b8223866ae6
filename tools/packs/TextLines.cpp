/*
 * Reads a text into numbered lines and splits them into blocks and pairs. The numbers travel with
 * the lines, so that a Refusal can name the place.
 */
#include "tools/packs/TextLines.h"

#include <algorithm>
#include <fstream>

#include "utils/StringUtils.h"

namespace packs {
namespace {

using tarso::StringUtils;

Pair splitAt(const Line& line, std::size_t place, const std::string& separator) {
  if (place == std::string::npos) {
    throw Refusal(line.number, "There is no \"" + separator + "\"");
  }
  return {StringUtils::trim(line.text.substr(0, place)),
          StringUtils::trim(line.text.substr(place + separator.size()))};
}

}  // namespace

bool Line::isBlank() const { return StringUtils::trim(text).empty(); }

std::vector<Line> readLines(const std::filesystem::path& file) {
  std::ifstream stream(file);
  if (!stream) throw Refusal(0, "The file can't be read");
  std::vector<Line> lines;
  for (std::string text; std::getline(stream, text);) {
    // A comment is emptied but not dropped, since numbers are counted from the lines kept. Only a
    // # in the first column counts.
    if (text.starts_with('#')) text.clear();
    lines.push_back({static_cast<int>(lines.size()) + 1, text});
  }
  return lines;
}

Block blockBelow(const std::vector<Line>& lines, std::vector<Line>::const_iterator first) {
  // Blank lines don't end a block, so those at its end belong to it too. The result points into
  // lines, which must outlive it.
  const auto end = std::find_if(first + 1, lines.end(), [](const Line& next) {
    return !next.isBlank() && !next.isIndented();
  });
  return {first + 1, end};
}

Pair splitPair(const Line& line, const std::string& separator) {
  // With "=" as the separator, "a = b = c" gives "a = b" and "c".
  return splitAt(line, line.text.rfind(separator), separator);
}

Pair splitDetail(const Line& line) { return splitAt(line, line.text.find(':'), ":"); }

}  // namespace packs
