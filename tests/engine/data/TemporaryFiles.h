#pragma once

#include <gtest/gtest.h>

#include <string>

#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "tests/TemporaryFolder.h"

namespace engine {

/// Gives each test fresh services and empty folders of its own. `folder` holds them all.
class TemporaryFiles : public testing::Test {
 protected:
  TemporaryFiles() {
    Services::dropAll();
    Files::setRoots(
        {folder + "/package", folder + "/stored", folder + "/cached", folder + "/desktop"});
  }

  ~TemporaryFiles() override { Services::dropAll(); }

  const TemporaryFolder temporary;
  const std::string folder = temporary.path().string();
};

}  // namespace engine
