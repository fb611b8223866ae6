#include "engine/data/DiskSync.h"

#include <fcntl.h>
#include <pthread.h>
#include <unistd.h>

#include <chrono>
#include <mutex>
#include <set>
#include <system_error>
#include <thread>

namespace engine {
namespace {

/// The thread lives only while files wait.
struct Waiting {
  std::mutex mutex;
  std::set<std::string> paths;
  bool isServed = false;
};

/// Changes of a file system wait for each other, so a game that saves several times in a row is not
/// disturbed in between.
constexpr std::chrono::milliseconds PAUSE(200);

void sync(const std::string& path) {
  const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return;  // deleted meanwhile
  ::fsync(file);
  ::close(file);
}

void serve(Waiting& waiting) {
  while (true) {
    std::this_thread::sleep_for(PAUSE);
    std::set<std::string> paths;
    {
      const std::lock_guard lock(waiting.mutex);
      paths.swap(waiting.paths);
      waiting.isServed = !paths.empty();
    }
    if (paths.empty()) return;
    for (const std::string& path : paths) sync(path);
  }
}

/// Never destroyed: files are written while the process ends. A forked process has no such thread,
/// and must not inherit a mutex that one holds.
Waiting& makeWaiting() {
  static Waiting& waiting = *new Waiting;
  ::pthread_atfork([] { waiting.mutex.lock(); }, [] { waiting.mutex.unlock(); },
                   [] {
                     waiting.isServed = false;
                     waiting.mutex.unlock();
                   });
  return waiting;
}

}  // namespace

void DiskSync::soon(const std::string& path) {
  static Waiting& waiting = makeWaiting();
  const std::lock_guard lock(waiting.mutex);
  waiting.paths.insert(path);
  if (waiting.isServed) return;
  try {
    std::thread(serve, std::ref(waiting)).detach();
    waiting.isServed = true;
  } catch (const std::system_error&) {
    // No thread to be had: the next file takes this one along.
  }
}

}  // namespace engine
