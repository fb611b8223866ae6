#pragma once

#include <unistd.h>

#include <filesystem>
#include <string>

#include "engine/base/Services.h"
#include "engine/data/DiskSync.h"

namespace bench {

/// A folder for what one game saves. It goes at the end, and the game with it.
class GameData {
 public:
  GameData() = default;
  GameData(const GameData&) = delete;
  GameData& operator=(const GameData&) = delete;
  ~GameData() {
    engine::Services::dropAll();
    engine::DiskSync::finish();
    std::filesystem::remove_all(folder_);
  }

  std::string folder() const { return folder_.string(); }

 private:
  const std::filesystem::path folder_ =
      std::filesystem::temp_directory_path() / ("bench." + std::to_string(::getpid()));
};

}  // namespace bench
