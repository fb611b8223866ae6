#include "engine/data/DiskSync.h"

#include <fcntl.h>
#include <pthread.h>
#include <unistd.h>

#include <chrono>
#include <condition_variable>
#include <filesystem>
#include <map>
#include <mutex>
#include <system_error>
#include <thread>
#include <utility>

namespace engine {
namespace {

struct Waiting {
  std::mutex mutex;  // of all but the last
  std::condition_variable changed;
  std::map<std::string, bool> paths;  // and whether the version is to be kept
  bool isStarted = false;
  bool isServed = false;  // the thread has begun to wait

  std::mutex work;  // held while files are written to the disk; locked before the other
};

/// Changes of a file system wait for each other, so a game that saves several times in a row is not
/// disturbed in between.
constexpr std::chrono::milliseconds PAUSE(200);

std::string besidePath(std::string_view path, const char* before, const char* behind) {
  const std::size_t name = path.rfind('/') + 1;
  return std::string(path.substr(0, name)) + before + std::string(path.substr(name)) + behind;
}

bool sync(const std::string& path) {
  const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return false;  // deleted meanwhile
  const bool isOnDisk = ::fsync(file) == 0;
  ::close(file);
  return isOnDisk;
}

/// Some phones refuse links.
bool linkOrCopy(const std::string& path, const std::string& to) {
  if (::link(path.c_str(), to.c_str()) == 0) return true;
  std::error_code error;
  return std::filesystem::copy_file(path, to, error);
}

/// A game that saves without pause replaces the file while it is written to the disk, so the
/// version gets a name of its own first.
void keep(const std::string& path) {
  const std::string kept = DiskSync::secondName(path);
  const std::string candidate = besidePath(path, ".~", ".second");  // as other unfinished files
  ::unlink(candidate.c_str());
  if (!linkOrCopy(path, candidate))
    sync(path);  // no room for a copy
  else if (sync(candidate))
    ::rename(candidate.c_str(), kept.c_str());
  ::unlink(candidate.c_str());  // also there after a rename to another name of the same file
}

void syncAll(Waiting& waiting) {
  const std::lock_guard turn(waiting.work);
  std::map<std::string, bool> paths;
  {
    const std::lock_guard lock(waiting.mutex);
    paths.swap(waiting.paths);
  }
  for (const auto& [path, isKept] : paths) {
    if (isKept) {
      keep(path);
    } else {
      sync(path);
    }
  }
}

void serve(Waiting& waiting) {
  while (true) {
    {
      std::unique_lock lock(waiting.mutex);
      waiting.isServed = true;
      waiting.changed.notify_all();
      waiting.changed.wait(lock, [&] { return !waiting.paths.empty(); });
    }
    std::this_thread::sleep_for(PAUSE);
    syncAll(waiting);
  }
}

/// Never destroyed: files are written while the process ends. A forked process has no such thread
/// and begins afresh; this one's thread does nothing meanwhile, so that it holds no lock of the
/// memory either.
Waiting* allWaiting() {
  static Waiting* waiting = new Waiting;
  [[maybe_unused]] static const int handlers = ::pthread_atfork(
      [] {
        waiting->work.lock();
        waiting->mutex.lock();
      },
      [] {
        waiting->mutex.unlock();
        waiting->work.unlock();
      },
      [] { waiting = new Waiting; });
  return waiting;
}

void syncSoon(const std::string& path, bool isKept) {
  Waiting& waiting = *allWaiting();
  std::unique_lock lock(waiting.mutex);
  waiting.paths[path] |= isKept;
  waiting.changed.notify_all();
  if (std::exchange(waiting.isStarted, true)) return;
  try {
    std::thread(serve, std::ref(waiting)).detach();
    waiting.changed.wait(lock, [&] { return waiting.isServed; });
  } catch (const std::system_error&) {
    waiting.isStarted = false;  // No thread to be had: the next file takes this one along.
  }
}

}  // namespace

void DiskSync::soon(const std::string& path) { syncSoon(path, false); }
void DiskSync::keepSoon(const std::string& path) { syncSoon(path, true); }

std::string DiskSync::secondName(std::string_view path) { return besidePath(path, ".kept.", ""); }

void DiskSync::finish() { syncAll(*allWaiting()); }

}  // namespace engine
