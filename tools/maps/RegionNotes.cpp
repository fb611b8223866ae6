/*
 * Reads lines of the form "NAME: words" into a map, skipping empty lines and those that start with
 * #. A name that occurs again adds to its list.
 */
#include "tools/maps/RegionNotes.h"

#include <fstream>
#include <sstream>
#include <stdexcept>

namespace maps {

RegionNotes readRegionNotes(const std::filesystem::path& file) {
  std::ifstream stream(file);
  if (!stream) throw std::runtime_error("cannot read " + file.string());
  RegionNotes notes;
  int number = 0;
  for (std::string line; std::getline(stream, line);) {
    ++number;
    if (line.empty() || line[0] == '#') continue;
    const std::size_t colon = line.find(':');
    // Without a colon, find returns npos, the largest value, so this one test catches both a
    // missing colon and one with only spaces behind it.
    if (colon >= line.find_last_not_of(' '))
      throw std::runtime_error(file.string() + ":" + std::to_string(number) +
                               ": NAME: words expected");
    std::istringstream words(line.substr(colon + 1));
    std::vector<std::string>& list = notes[line.substr(0, colon)];
    for (std::string word; words >> word;) list.push_back(word);
  }
  return notes;
}

}  // namespace maps
