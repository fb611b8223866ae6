#include "app/commands/StepCommand.h"

#include "engine/data/Timers.h"

namespace tarso {

void StepCommand::execute() {
  if (std::exchange(begun_, true)) return;
  if (timeLimit_ > 0) engine::Timers::instance().after(timeLimit_, this, &StepCommand::onTimeLimit);
  begin_({this, &StepCommand::finish});
}

void StepCommand::finish() {
  if (!std::exchange(finished_, true)) completed.dispatch();
}

void StepCommand::onTimeLimit() {
  if (finished_) return;
  if (gaveUp_) gaveUp_();
  finish();
}

}  // namespace tarso
