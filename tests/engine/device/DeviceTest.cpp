/*
 * Checks the language and system name that a device reports. Both come from state of the whole
 * process, which the tests set before they make each device.
 */
#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/device/Device.h"

namespace engine {
namespace {

TEST(Device, NamesTheLanguageAsPhonesDo) {
  // Chinese is told apart by region: zh_CN gives zh-Hans, zh_TW and zh_HK give zh-Hant. An empty,
  // C or POSIX locale gives en.
  const std::pair<const char*, const char*> cases[] = {
      {"de_AT.UTF-8", "de"}, {"pt_BR", "pt"},          {"fr", "fr"},    {"zh_CN.UTF-8", "zh-Hans"},
      {"zh_TW", "zh-Hant"},  {"C.UTF-8", "en"},        {"POSIX", "en"}, {"", "en"},
      {"sr_RS@latin", "sr"}, {"zh_HK.Big5", "zh-Hant"}};
  ::unsetenv("LC_MESSAGES");
  ::unsetenv("LANG");
  for (const auto& [locale, language] : cases) {
    ::setenv("LC_ALL", locale, 1);
    EXPECT_EQ(make<Device>()->language(), language) << locale;
  }
}

TEST(Device, CanPassForAnotherSystem) {
  EXPECT_TRUE(make<Device>()->operatingSystem().starts_with("Linux "));
  Device::setOperatingSystem("Windows 10");
  EXPECT_EQ(make<Device>()->operatingSystem(), "Windows 10");
  // The name is static, so the last one set would carry over into later tests.
  Device::setOperatingSystem("");
}

}  // namespace
}  // namespace engine
