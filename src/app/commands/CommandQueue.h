#pragma once

#include <memory>
#include <vector>

#include "app/commands/AsyncCommand.h"

namespace tarso {

/// Runs commands one after another. While the game is in the background nothing new begins and no
/// failure is told: both wait until it is in front again.
///
/// After a failure the queue stays where it is; should the command complete after all, it goes on.
/// A command whose execute() throws has failed.
class CommandQueue : public engine::Object {
 public:
  engine::Signal<double> progress;  ///< from above 0 to 1, as each command starts
  engine::Signal<> completed;
  engine::Signal<> failed;

  void push(std::shared_ptr<AsyncCommand> command);

  /// To be called when all commands are there. A queue without any never completes.
  void start();

  void pause();
  /// Executes the current command again.
  void commandQueueResume();
  bool isComplete() const { return position_ == commands_.size(); }

  /// Ends the queue and its commands, and forgets all listeners.
  void destroy();

 private:
  enum class Waiting { Nothing, Advance, Failure };

  void run();
  void execute();
  void onCompleted(std::size_t position);
  void onFailed();
  void waitForActivation(Waiting waiting);
  void onActivated();
  void advance();

  std::vector<std::shared_ptr<AsyncCommand>> commands_;
  std::size_t position_ = 0;
  bool active_ = false;
  Waiting waiting_ = Waiting::Nothing;  // for the game to come to the front
};

}  // namespace tarso
