#pragma once

#include <functional>

#include "app/commands/AsyncCommand.h"

namespace tarso {

/// A command around one call that answers later. It goes on by itself while the queue is paused, so
/// it is begun only once.
class StepCommand : public AsyncCommand {
 public:
  using Begin = std::function<void(const engine::Callback<>& done)>;

  /// After a time limit, in milliseconds, the queue goes on without the answer, and `gaveUp` may
  /// see to what becomes of it.
  explicit StepCommand(Begin begin, double timeLimit = 0, std::function<void()> gaveUp = {})
      : begin_(std::move(begin)), timeLimit_(timeLimit), gaveUp_(std::move(gaveUp)) {}

  void execute() override;

 private:
  void finish();
  void onTimeLimit();

  const Begin begin_;
  const double timeLimit_;
  const std::function<void()> gaveUp_;
  bool begun_ = false;
  bool finished_ = false;
};

}  // namespace tarso
