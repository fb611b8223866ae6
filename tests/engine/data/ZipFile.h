/*
 * Writes a zip archive for tests with libzip, replacing an earlier one.
 */
#pragma once

#include <gtest/gtest.h>
#include <zip.h>

#include <filesystem>
#include <string>
#include <utility>
#include <vector>

namespace engine {

using ZipEntries = std::vector<std::pair<std::string, std::string>>;

inline void writeZip(const std::string& path, const ZipEntries& entries) {
  std::filesystem::create_directories(std::filesystem::path(path).parent_path());
  zip_t* zip = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
  for (const auto& [name, text] : entries) {
    // The 0 leaves the text with the caller. It is read only by zip_close, so entries must live
    // until then.
    zip_file_add(zip, name.c_str(), zip_source_buffer(zip, text.data(), text.size(), 0),
                 ZIP_FL_ENC_UTF_8);
  }
  ASSERT_EQ(zip_close(zip), 0);
}

}  // namespace engine
