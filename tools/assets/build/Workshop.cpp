#include "tools/assets/build/Workshop.h"

#include <glib.h>

#include <atomic>
#include <fstream>
#include <map>
#include <memory>
#include <mutex>
#include <set>
#include <stdexcept>
#include <thread>

#include "tools/ReadFile.h"

namespace assets {
namespace {

using Checksum = std::unique_ptr<GChecksum, decltype(&g_checksum_free)>;

/// In one step, so that a game that is running never reads half a file.
void writeFile(const std::filesystem::path& file, const std::string& content) {
  std::filesystem::create_directories(file.parent_path());
  const std::filesystem::path unfinished = file.string() + ".new";
  std::ofstream stream(unfinished, std::ios::binary);
  stream.write(content.data(), static_cast<std::streamsize>(content.size()));
  stream.close();
  if (!stream) throw std::runtime_error("cannot write " + unfinished.string());
  std::filesystem::rename(unfinished, file);
}

void addTo(const Checksum& sum, const std::string& text) {
  // The length first, so that text cannot wander from one field into the next.
  const std::string length = std::to_string(text.size()) + ":";
  g_checksum_update(sum.get(), reinterpret_cast<const guchar*>(length.data()),
                    static_cast<gssize>(length.size()));
  g_checksum_update(sum.get(), reinterpret_cast<const guchar*>(text.data()),
                    static_cast<gssize>(text.size()));
}

Checksum newChecksum() { return {g_checksum_new(G_CHECKSUM_SHA1), g_checksum_free}; }

std::map<std::string, std::string> readMemory(const std::filesystem::path& file) {
  std::map<std::string, std::string> prints;
  std::ifstream stream(file);
  for (std::string print, name; stream >> print && std::getline(stream >> std::ws, name);)
    prints[name] = print;
  return prints;
}

}  // namespace

Workshop::Workshop(std::filesystem::path buildFolder, std::string memory,
                   const std::filesystem::path& program)
    : folder_(std::move(buildFolder)), memory_(folder_ / memory) {
  const Checksum sum = newChecksum();
  addTo(sum, tools::readFile(program));
  program_ = g_checksum_get_string(sum.get());
}

std::string Workshop::sourcePrint(const std::filesystem::path& source) {
  {
    const std::lock_guard lock(guard_);
    const auto known = sourcePrints_.find(source);
    if (known != sourcePrints_.end()) return known->second;
  }
  const Checksum sum = newChecksum();
  addTo(sum, tools::readFile(source));
  const std::string print = g_checksum_get_string(sum.get());
  const std::lock_guard lock(guard_);
  return sourcePrints_[source] = print;
}

std::string Workshop::fingerprint(const Product& product) {
  const Checksum sum = newChecksum();
  addTo(sum, program_);
  addTo(sum, product.settings);
  for (const std::string& file : product.files) addTo(sum, file);
  for (const std::filesystem::path& source : product.sources) {
    addTo(sum, source.string());
    addTo(sum, sourcePrint(source));
  }
  return g_checksum_get_string(sum.get());
}

int Workshop::run() {
  const std::map<std::string, std::string> before = readMemory(memory_);
  std::map<std::string, std::string> now;
  std::string failures;
  std::mutex guard;
  std::atomic<std::size_t> next = 0;
  std::atomic<int> made = 0;

  const auto isFresh = [&](const Product& product, const std::string& print) {
    for (const std::string& file : product.files) {
      const auto known = before.find(file);
      if (known == before.end() || known->second != print ||
          !std::filesystem::exists(folder_ / file))
        return false;
    }
    return true;
  };
  const auto finish = [&](const Product& product) {
    const std::string print = fingerprint(product);
    if (!isFresh(product, print)) {
      const std::vector<std::string> contents = product.make();
      for (std::size_t index = 0; index < product.files.size(); ++index) {
        writeFile(folder_ / product.files[index], contents.at(index));
      }
      ++made;
    }
    const std::lock_guard lock(guard);
    for (const std::string& file : product.files) now[file] = print;
  };
  const auto work = [&] {
    for (std::size_t index = next++; index < products_.size(); index = next++) {
      try {
        finish(products_[index]);
      } catch (const std::exception& error) {
        const std::lock_guard lock(guard);
        failures += products_[index].files.front() + ": " + error.what() + "\n";
      }
    }
  };
  {
    std::vector<std::jthread> workers;
    for (unsigned count = std::max(1u, std::thread::hardware_concurrency()); count > 0; --count)
      workers.emplace_back(work);
  }

  std::set<std::string> wanted;
  for (const Product& product : products_)
    wanted.insert(product.files.begin(), product.files.end());
  for (const auto& [file, print] : before) {
    if (!wanted.contains(file)) std::filesystem::remove(folder_ / file);
  }
  std::string memory;
  for (const auto& [file, print] : now) memory += print + " " + file + "\n";
  if (now != before) writeFile(memory_, memory);
  if (!failures.empty()) throw std::runtime_error(failures);
  return made;
}

std::vector<std::filesystem::path> Workshop::unusedSources(const std::filesystem::path& folder,
                                                           const std::string& extension) const {
  std::set<std::filesystem::path> used;
  for (const Product& product : products_) {
    used.insert(product.sources.begin(), product.sources.end());
  }
  std::vector<std::filesystem::path> unused;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    const bool isSource = entry.path().extension() == extension;
    if (isSource && !used.contains(entry.path())) unused.push_back(entry.path());
  }
  return unused;
}

}  // namespace assets
