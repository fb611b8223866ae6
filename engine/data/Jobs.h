#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>

#include "engine/base/Listener.h"
#include "engine/base/Object.h"

namespace engine {

/// Work that would hold up a frame runs on other threads; its answers arrive on the main thread,
/// between frames, when the loop calls deliver().
///
///     Jobs::instance().run([bytes] { return decode(bytes); }, this, &Picture::onDecoded);
///
/// An error thrown by the work is reported as an uncaught one, and no answer comes.
class Jobs : public Object {
 public:
  static Jobs& instance();

  /// Calls `work` on another thread, then the listener, given as to Signal::add(), with its result.
  /// What the work holds is destroyed on the main thread. Work that was started is finished even
  /// when the program closes meanwhile.
  template <class Work, class... Listener>
  void run(Work work, Listener&&... listener);

  /// Runs the answers that have come, each guarded.
  void deliver();

  /// Waits until everything that was started has answered, and what the answers start as well.
  /// Answers come in the order in which their work was started, so that scripted runs are
  /// repeatable.
  void finishAll();
  /// The same without what the answers start. False when there was no answer.
  bool finishRound();

  /// Calls the listener on the main thread, but not within this call. Lambdas without an owner may
  /// be posted from any thread.
  template <class... Listener>
  void post(Listener&&... listener) {
    answer(UNEXPECTED, Callback<>(std::forward<Listener>(listener)...));
  }

  // For services with threads of their own.

  /// Reserves a place for an answer, for which finishAll() waits.
  int expect();
  /// The answer to what was expected, from any thread.
  void answer(int place, std::function<void()> call);

  Jobs();
  ~Jobs() override;

 private:
  static constexpr int UNEXPECTED = 0;  // its place is before every expected answer

  void start(std::function<void()> work, std::function<void()> answer);

  struct Queue;
  std::unique_ptr<Queue> queue_;
};

template <class Work, class... Listener>
void Jobs::run(Work work, Listener&&... listener) {
  using Result = std::invoke_result_t<Work&>;
  if constexpr (std::is_void_v<Result>) {
    start(std::move(work), Callback<>(std::forward<Listener>(listener)...));
  } else {
    const auto result = std::make_shared<std::optional<Result>>();
    start([work = std::move(work), result]() mutable { result->emplace(work()); },
          [answer = Callback<Result>(std::forward<Listener>(listener)...), result] {
            answer(std::move(**result));
          });
  }
}

}  // namespace engine
