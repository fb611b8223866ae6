/*
 * Passes work through one queue to a few worker threads and brings the answers back to the main
 * thread. start() reserves a place and queues the job, a worker performs it and adds a call that
 * rethrows the error or runs the answer, and deliver() sorts and runs those calls. The mutex is
 * let go while work and answers run, so both may use Jobs again.
 */
#include "engine/data/Jobs.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Services.h"

namespace engine {
namespace {

constexpr unsigned MOST_WORKERS = 4;

struct Job {
  int place;
  std::function<void()> work;
  std::function<void()> answer;
};

struct Answer {
  int place;
  std::function<void()> call;
};

/// Does the work, and returns what is to be called on the main thread.
std::function<void()> perform(Job job) {
  std::exception_ptr error;
  try {
    job.work();
  } catch (...) {
    error = std::current_exception();
  }
  // The answer takes the work along, so that nothing of it is destroyed on this thread.
  return [job = std::move(job), error] {
    if (error) std::rethrow_exception(error);
    job.answer();
  };
}

}  // namespace

struct Jobs::Queue {
  std::mutex mutex;
  std::condition_variable changed;
  std::deque<Job> waiting;
  std::vector<Answer> answers;
  std::vector<std::thread> workers;
  int lastPlace = UNEXPECTED;
  // Places given out by expect() whose answers haven't been added yet. Posted answers are not
  // counted.
  int unanswered = 0;
  bool closing = false;

  void work() {
    std::unique_lock lock(mutex);
    for (;;) {
      changed.wait(lock, [this] { return closing || !waiting.empty(); });
      if (waiting.empty()) return;
      Job job = std::move(waiting.front());
      waiting.pop_front();
      lock.unlock();
      // Read now, since the job is moved away in the next step.
      const int place = job.place;
      auto call = perform(std::move(job));
      lock.lock();
      add(place, std::move(call));
    }
  }

  // The caller must hold the mutex.
  void add(int place, std::function<void()> call) {
    answers.push_back({place, std::move(call)});
    if (place != UNEXPECTED) --unanswered;
    changed.notify_all();
  }

  std::vector<Answer> takeAnswers() {
    std::vector<Answer> taken = std::move(answers);
    answers.clear();
    // Posted answers share place 0, so they come first, and a stable sort keeps them in the order
    // of posting. Places 3, 0, 1 are called as 0, 1, 3, whichever work ended first.
    std::stable_sort(taken.begin(), taken.end(),
                     [](const Answer& a, const Answer& b) { return a.place < b.place; });
    return taken;
  }
};

Jobs& Jobs::instance() { return service<Jobs>(); }

Jobs::Jobs() : queue_(std::make_unique<Queue>()) {}

Jobs::~Jobs() {
  {
    const std::lock_guard lock(queue_->mutex);
    queue_->closing = true;
  }
  queue_->changed.notify_all();
  for (std::thread& worker : queue_->workers) worker.join();
}

void Jobs::start(std::function<void()> work, std::function<void()> answer) {
  // Done before locking, as expect() takes the same mutex, which can't be locked twice by one
  // thread.
  const int place = expect();
  const std::lock_guard lock(queue_->mutex);
  queue_->waiting.push_back({place, std::move(work), std::move(answer)});
  // hardware_concurrency() may be 0 when unknown: 0 gives 1 worker, 2 gives 2, 16 gives 4. Each
  // start adds one worker until that many exist.
  const unsigned most = std::clamp(std::thread::hardware_concurrency(), 1U, MOST_WORKERS);
  if (queue_->workers.size() < most) {
    queue_->workers.emplace_back([queue = queue_.get()] { queue->work(); });
  }
  queue_->changed.notify_all();
}

int Jobs::expect() {
  const std::lock_guard lock(queue_->mutex);
  ++queue_->unanswered;
  return ++queue_->lastPlace;
}

void Jobs::answer(int place, std::function<void()> call) {
  const std::lock_guard lock(queue_->mutex);
  queue_->add(place, std::move(call));
}

void Jobs::deliver() {
  std::vector<Answer> answers;
  {
    const std::lock_guard lock(queue_->mutex);
    answers = queue_->takeAnswers();
  }
  // The list was taken out under the lock, so what an answer posts here waits for the next
  // deliver().
  for (const Answer& answer : answers) guard(answer.call);
}

void Jobs::finishAll() {
  while (finishRound()) {
  }
}

bool Jobs::finishRound() {
  {
    std::unique_lock lock(queue_->mutex);
    queue_->changed.wait(lock, [this] { return queue_->unanswered == 0; });
    if (queue_->answers.empty()) return false;
  }
  deliver();
  return true;
}

}  // namespace engine
