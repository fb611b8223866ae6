/*
 * Keeps a set of asset names and stores it as text, one name a line, in a file for each edition
 * and maker. add() and holds() form their keys in the same way; save() writes one maker's file,
 * and load() merges the files of an edition into one set.
 */
#include "tools/assets/list/StandIns.h"

#include <fstream>

namespace assets {
namespace {

constexpr const char* FOLDER = "stand-ins";

// "sounds" and "sounds/" lead to the same key.
std::string fullName(const std::string& place, const std::string& name) {
  return place + (place.ends_with('/') ? "" : "/") + name;
}

}  // namespace

StandIns StandIns::load(const std::filesystem::path& buildFolder, const std::string& edition) {
  StandIns result;
  for (const auto& entry : std::filesystem::directory_iterator(buildFolder / FOLDER)) {
    // The dash keeps apart editions of which one name begins with the other.
    if (!entry.path().filename().string().starts_with(edition + "-")) continue;
    std::ifstream stream(entry.path());
    for (std::string name; std::getline(stream, name);) result.names_.insert(name);
  }
  return result;
}

void StandIns::add(const std::string& place, const std::string& name) {
  names_.insert(fullName(place, name));
}

bool StandIns::holds(const std::string& place, const std::string& name) const {
  return names_.contains(fullName(place, name));
}

void StandIns::save(const std::filesystem::path& buildFolder, const std::string& edition,
                    const std::string& maker) const {
  std::filesystem::create_directories(buildFolder / FOLDER);
  // Opening the stream empties an existing file, so a maker's new set replaces its old one and
  // leaves other makers' files alone.
  std::ofstream stream(buildFolder / FOLDER / (edition + "-" + maker + ".txt"));
  for (const std::string& name : names_) stream << name << '\n';
}

}  // namespace assets
