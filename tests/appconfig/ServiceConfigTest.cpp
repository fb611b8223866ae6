#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "appconfig/ServiceConfig.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"

namespace tarso {

TEST(ServiceConfig, WhatThePackageLacksIsEmpty) {
  const std::string folder = testing::TempDir() + "ServiceConfigTest/";
  std::filesystem::create_directories(folder);
  engine::Files::setRoots({.packaged = folder});
  for (const auto& [text, code] :
       {std::pair(R"({"TESTER_ACCESS_CODE": "abc"})", "abc"),
        std::pair(R"({"TESTER_ACCESS_CODE": 5})", ""), std::pair("damaged", "")}) {
    std::ofstream(folder + "services.json") << text;
    engine::Services::dropAll();
    EXPECT_EQ(ServiceConfig::instance().testerAccessCode(), code) << text;
    EXPECT_EQ(ServiceConfig::instance().adminPassword(), "");
  }
  std::filesystem::remove_all(folder);
}

}  // namespace tarso
