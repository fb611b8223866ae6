#include "utils/FileUtils.h"

#include <chrono>
#include <thread>

#include "engine/base/Services.h"
#include "engine/data/DiskSync.h"
#include "engine/data/Files.h"
#include "engine/data/JobQueue.h"

namespace tarso {

// A file holds the text's length in two bytes, the higher one first, then the text.

namespace {
constexpr std::size_t LENGTH_BYTES = 2;
constexpr std::size_t MAX_LENGTH = 0xFFFF;

/// Replacing a file can take some milliseconds, too long for a frame.
class LateWriter : public engine::JobQueue {
 public:
  static LateWriter& instance() { return engine::service<LateWriter>(); }
};

/// What can't be read now may be readable in a moment. Who finds nothing begins anew and writes
/// over it. Empty when there is no such file.
std::string readPatiently(std::string_view name) {
  constexpr int TRIES = 3;
  for (int tries = 1;; ++tries) {
    engine::FileReading file = engine::Files::stored().look(name);
    if (file.found != engine::FileReading::Unreadable || tries == TRIES) return file.text;
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
}
}  // namespace

void FileUtils::writeToFile(std::string_view text, std::string_view fileName) {
  if (text.size() > MAX_LENGTH) return;
  std::string frame = {static_cast<char>(text.size() >> 8), static_cast<char>(text.size() & 0xFF)};
  frame.append(text);
  LateWriter::instance().run([frame = std::move(frame), name = std::string(fileName)] {
    engine::Files::stored().writeThrough(name, frame);
  });
}

std::optional<std::string> FileUtils::readFromFile(std::string_view fileName) {
  LateWriter::instance().finish();
  const std::string frame = readPatiently(fileName);
  if (frame.size() < LENGTH_BYTES) return {};
  const std::size_t length =
      static_cast<unsigned char>(frame[0]) << 8 | static_cast<unsigned char>(frame[1]);
  if (frame.size() < LENGTH_BYTES + length) return {};
  return frame.substr(LENGTH_BYTES, length);
}

void FileUtils::deleteFile(std::string_view fileName) {
  LateWriter::instance().run([name = std::string(fileName)] {
    engine::DiskSync::finish();
    engine::Files::stored().remove(name);
  });
}

void FileUtils::finish() { LateWriter::instance().finish(); }

bool FileUtils::deleteAllFilesInFolder(std::string_view folder) {
  LateWriter::instance().finish();
  const engine::Files& files = engine::Files::stored();
  bool allDeleted = true;
  for (const std::string& entry : files.list(folder)) {
    const std::string name = std::string(folder) + "/" + entry;
    allDeleted &= files.isFolder(name) ? files.removeFolder(name) : files.remove(name);
  }
  return allDeleted;
}

}  // namespace tarso
