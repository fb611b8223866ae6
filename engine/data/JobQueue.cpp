/*
 * Runs work one piece at a time on a thread that the first run() starts. Each piece gets its place
 * from Jobs when it is queued, and its answer, with any error thrown, goes back to Jobs for the
 * main thread. One mutex guards the waiting pieces and both flags; one condition variable wakes
 * the thread for work and finish() when the queue is idle.
 */
#include "engine/data/JobQueue.h"

#include <condition_variable>
#include <deque>
#include <exception>
#include <mutex>
#include <thread>

#include "engine/data/Jobs.h"

namespace engine {

struct JobQueue::State {
  struct Piece {
    int place;  // among the answers that Jobs waits for
    std::function<void()> work;
  };

  const std::shared_ptr<Jobs> jobs = share(&Jobs::instance());
  std::mutex mutex;
  std::condition_variable changed;
  std::deque<Piece> waiting;
  bool isWorking = false;
  bool isClosing = false;
  std::thread thread;

  void serve() {
    std::unique_lock lock(mutex);
    for (;;) {
      changed.wait(lock, [this] { return isClosing || !waiting.empty(); });
      // Closing alone doesn't end the loop: it returns only when nothing waits, so pieces given
      // before the destructor are still done.
      if (waiting.empty()) return;
      Piece piece = std::move(waiting.front());
      waiting.pop_front();
      // The piece has left the deque but isn't done yet; without this flag finish() would return
      // too early.
      isWorking = true;
      lock.unlock();
      perform(std::move(piece));
      lock.lock();
      isWorking = false;
      changed.notify_all();
    }
  }

  void perform(Piece piece) const {
    std::exception_ptr error;
    try {
      piece.work();
    } catch (...) {
      error = std::current_exception();
    }
    // The answer takes the work along, so that nothing of it is destroyed on this thread.
    jobs->answer(piece.place, [work = std::move(piece.work), error] {
      if (error) std::rethrow_exception(error);
    });
  }
};

JobQueue::JobQueue() : state_(std::make_unique<State>()) {}

JobQueue::~JobQueue() {
  {
    const std::lock_guard lock(state_->mutex);
    state_->isClosing = true;
  }
  state_->changed.notify_all();
  if (state_->thread.joinable()) state_->thread.join();
}

void JobQueue::run(std::function<void()> work) {
  const std::lock_guard lock(state_->mutex);
  state_->waiting.push_back({state_->jobs->expect(), std::move(work)});
  if (!state_->thread.joinable()) {
    state_->thread = std::thread([state = state_.get()] { state->serve(); });
  }
  state_->changed.notify_all();
}

void JobQueue::finish() const {
  std::unique_lock lock(state_->mutex);
  state_->changed.wait(lock, [this] { return state_->waiting.empty() && !state_->isWorking; });
}

}  // namespace engine
