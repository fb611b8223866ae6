#pragma once

#include <filesystem>
#include <set>
#include <string>

namespace assets {

/// The assets of a package that are not made yet, "Game/TileBg1" or "sounds/ping1.mp3", kept beside
/// the packages as lines of text: one file for each program that fills them.
class StandIns {
 public:
  static StandIns load(const std::filesystem::path& buildFolder, const std::string& edition);

  void add(const std::string& place, const std::string& name);
  bool holds(const std::string& place, const std::string& name) const;
  const std::set<std::string>& names() const { return names_; }

  /// `maker` is the program's part of the file name.
  void save(const std::filesystem::path& buildFolder, const std::string& edition,
            const std::string& maker) const;

 private:
  std::set<std::string> names_;
};

}  // namespace assets
