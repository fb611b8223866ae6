#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>

#include "engine/base/Services.h"
#include "engine/data/Files.h"

namespace engine {

/// Gives each test fresh services and empty folders of its own. `folder` holds them all.
class TemporaryFiles : public testing::Test {
 protected:
  TemporaryFiles() {
    Services::dropAll();
    std::string made = (std::filesystem::temp_directory_path() / "files.XXXXXX").string();
    if (!::mkdtemp(made.data())) std::abort();
    folder = made;
    Files::setRoots(
        {folder + "/package", folder + "/stored", folder + "/cached", folder + "/desktop"});
  }

  ~TemporaryFiles() override {
    Services::dropAll();
    std::filesystem::remove_all(folder);
  }

  std::string folder;
};

}  // namespace engine
