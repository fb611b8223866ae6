#include "app/commands/CommandQueue.h"

#include "engine/base/Error.h"
#include "ports/AppMain.h"

namespace tarso {

void CommandQueue::push(std::shared_ptr<AsyncCommand> command) {
  commands_.push_back(std::move(command));
}

void CommandQueue::start() {
  active_ = true;
  run();
}

void CommandQueue::pause() {
  active_ = false;
  if (!isComplete()) commands_[position_]->stop();
}

void CommandQueue::commandQueueResume() {
  active_ = true;
  // A command whose turn comes only with the activation is left to it, or it would run twice.
  if (!isComplete() && waiting_ != Waiting::Advance) execute();
}

void CommandQueue::destroy() {
  pause();
  for (const auto& command : std::exchange(commands_, {})) command->destroy();
  position_ = 0;
  progress.removeAll();
  completed.removeAll();
  failed.removeAll();
  markDestroyed();
}

void CommandQueue::run() {
  if (isComplete()) return;
  AsyncCommand& command = *commands_[position_];
  command.failed.add(this, &CommandQueue::onFailed);
  command.completed.add(this, &CommandQueue::onCompleted, position_);
  if (active_) execute();
}

void CommandQueue::execute() {
  const std::shared_ptr<AsyncCommand> command = commands_[position_];
  progress.dispatch(static_cast<double>(position_ + 1) / static_cast<double>(commands_.size()));
  if (!active_) return;  // a listener has just paused or ended the queue
  try {
    command->execute();
  } catch (...) {
    const bool isCurrent = !isComplete() && commands_[position_] == command;
    if (!isCurrent) throw;  // thrown by what followed it
    engine::UncaughtErrors::reportCurrentException();
    onFailed();
  }
}

void CommandQueue::onCompleted(std::size_t position) {
  if (position != position_) return;  // a repeated execution that came too late
  commands_[position_]->destroy();
  ++position_;
  if (AppMain::instance().inSuspend) {
    waitForActivation(Waiting::Advance);
  } else {
    advance();
  }
}

void CommandQueue::onFailed() {
  if (AppMain::instance().inSuspend) {
    waitForActivation(Waiting::Failure);
  } else {
    waiting_ = Waiting::Nothing;
    failed.dispatch();
  }
}

void CommandQueue::waitForActivation(Waiting waiting) {
  waiting_ = waiting;
  AppMain::instance().stageActivated.addOnce(this, &CommandQueue::onActivated);
}

void CommandQueue::onActivated() {
  const Waiting waiting = std::exchange(waiting_, Waiting::Nothing);
  if (waiting == Waiting::Advance) advance();
  if (waiting == Waiting::Failure) failed.dispatch();
}

void CommandQueue::advance() {
  waiting_ = Waiting::Nothing;
  if (isComplete()) {
    completed.dispatch();
  } else {
    run();
  }
}

}  // namespace tarso
