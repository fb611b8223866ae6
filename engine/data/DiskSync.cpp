#include "engine/data/DiskSync.h"

#include <fcntl.h>
#include <pthread.h>
#include <unistd.h>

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

void serve(Waiting& waiting) {
  while (true) {
    std::string path;
    {
      const std::lock_guard lock(waiting.mutex);
      if (waiting.paths.empty()) {
        waiting.isServed = false;
        return;
      }
      path = waiting.paths.extract(waiting.paths.begin()).value();
    }
    const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) continue;  // deleted meanwhile
    ::fsync(file);
    ::close(file);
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
