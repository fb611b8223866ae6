#include "engine/data/JobQueue.h"

#include <condition_variable>
#include <deque>
#include <exception>
#include <mutex>

#include "engine/data/Jobs.h"

namespace engine {

struct JobQueue::State {
  std::mutex mutex;
  std::condition_variable finished;
  std::deque<std::function<void()>> waiting;
  bool isServed = false;

  /// Nothing, and the end of the service, when none is left.
  std::function<void()> next() {
    const std::lock_guard lock(mutex);
    if (waiting.empty()) {
      isServed = false;
      finished.notify_all();
      return {};
    }
    auto work = std::move(waiting.front());
    waiting.pop_front();
    return work;
  }

  void serve() {
    std::exception_ptr error;
    while (const auto work = next()) {
      try {
        work();
      } catch (...) {
        error = std::current_exception();
      }
    }
    if (error) std::rethrow_exception(error);
  }
};

JobQueue::JobQueue() : state_(std::make_shared<State>()) {}

JobQueue::~JobQueue() { finish(); }

void JobQueue::run(std::function<void()> work) {
  const std::lock_guard lock(state_->mutex);
  state_->waiting.push_back(std::move(work));
  if (std::exchange(state_->isServed, true)) return;
  Jobs::instance().run([state = state_] { state->serve(); });
}

void JobQueue::finish() const {
  std::unique_lock lock(state_->mutex);
  state_->finished.wait(lock, [this] { return !state_->isServed; });
}

}  // namespace engine
