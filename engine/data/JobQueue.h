#pragma once

#include <functional>
#include <memory>

#include "engine/base/Object.h"

namespace engine {

/// Work off the main thread that is done one piece after another, in the order in which it was
/// given, such as writing a file and deleting it.
class JobQueue : public Object {
 public:
  JobQueue();
  ~JobQueue() override;

  void run(std::function<void()> work);

  /// Waits until all of it is done. Not for the work itself to call.
  void finish() const;

 private:
  struct State;
  const std::shared_ptr<State> state_;
};

}  // namespace engine
