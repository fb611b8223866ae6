#include "server/KeptFiles.h"

#include <algorithm>
#include <filesystem>
#include <iostream>
#include <stdexcept>
#include <utility>

namespace tarso {

namespace {

namespace fs = std::filesystem;

constexpr std::uintmax_t BLOCK = 4096;  // even a tiny file takes one

std::uintmax_t onDisk(std::uintmax_t size) { return (size / BLOCK + 1) * BLOCK; }

/// 0 when there is no such file.
std::uintmax_t takenBy(const fs::path& file) {
  std::error_code error;
  const std::uintmax_t size = fs::file_size(file, error);
  return error ? 0 : onDisk(size);
}

}  // namespace

std::optional<std::string> KeptFiles::read(const std::string& name) const {
  engine::FileReading reading = folder_.look(name);
  if (reading.found == engine::FileReading::Unreadable) {
    throw std::runtime_error("can't be read now: " + name);
  }
  if (reading.found == engine::FileReading::Missing) return std::nullopt;
  return std::move(reading.text);
}

bool KeptFiles::write(const std::string& name, const std::string& text) {
  if (!used_) used_ = countUsed();
  const std::uintmax_t others = *used_ - std::min(*used_, takenBy(folder_.path(name)));
  const std::uintmax_t used = others + onDisk(text.size());
  if (used > room_) {
    tellOwner("There is no room left in " + folder_.path("") + ", which takes " +
              std::to_string(room_ / 1'000'000) + " MB at most. What games send is refused until " +
              "something in it is deleted and the server started again.");
    return false;
  }
  if (!folder_.write(name, text)) {
    tellOwner("What games send can't be saved in " + folder_.path("") +
              ". Is the disk full, or does a folder in it belong to somebody else?");
    return false;
  }
  used_ = used;
  return true;
}

/// Each trouble once: games are refused from then on, and nobody else hears of it.
void KeptFiles::tellOwner(const std::string& trouble) {
  if (told_.insert(trouble).second) std::cerr << trouble << std::endl;
}

std::uintmax_t KeptFiles::countUsed() const {
  std::uintmax_t used = 0;
  std::error_code error;
  fs::recursive_directory_iterator file(folder_.path(""), error);
  for (; !error && file != fs::recursive_directory_iterator(); file.increment(error)) {
    used += takenBy(file->path());
  }
  return used;
}

}  // namespace tarso
