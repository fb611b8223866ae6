/*
 * Writes services.json files into a temporary folder and reads them back through ServiceConfig.
 * Values that are absent, of the wrong type or in a damaged file come out as empty strings, and a
 * stored file can override the packaged admin password.
 */
#include <gtest/gtest.h>

#include "appconfig/ServiceConfig.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

using ServiceConfigTest = engine::TemporaryFiles;

TEST_F(ServiceConfigTest, WhatThePackageLacksIsEmpty) {
  // With one folder for both roots, a file written through stored() is also found as a packaged
  // one.
  engine::Files::setRoots({.packaged = folder, .stored = folder});
  for (const auto& [text, code] :
       {std::pair(R"({"TESTER_ACCESS_CODE": "abc"})", "abc"),
        std::pair(R"({"TESTER_ACCESS_CODE": 5})", ""), std::pair("damaged", "")}) {
    engine::Files::stored().write("services.json", text);
    // Makes the next instance() read the file just written.
    engine::Services::dropAll();
    EXPECT_EQ(ServiceConfig::instance().testerAccessCode(), code) << text;
    EXPECT_EQ(ServiceConfig::instance().adminPassword(), "");
  }
}

TEST_F(ServiceConfigTest, TheDevicesOwnAdminPasswordGoesBeforeThePackages) {
  const auto write = [this](const std::string& file, const std::string& password) {
    // Each file carries its own path as the tester code, so the last expectation tells which file
    // that code was read from: the packaged one, even with a stored one present.
    engine::Files::in(folder).write(file, R"({"TESTER_ACCESS_CODE": ")" + file +
                                              R"(", "TARSO_SERVER_CONFIG_PW": ")" + password +
                                              "\"}");
    engine::Services::dropAll();
  };
  write("package/services.json", "common");
  EXPECT_EQ(ServiceConfig::instance().adminPassword(), "common");
  write("stored/services.json", "own");
  EXPECT_EQ(ServiceConfig::instance().adminPassword(), "own");
  EXPECT_EQ(ServiceConfig::instance().testerAccessCode(), "package/services.json");
}

}  // namespace tarso
