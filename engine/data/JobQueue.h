#pragma once

#include <functional>
#include <memory>

#include "engine/base/Object.h"

namespace engine {

/// Work off the main thread that is done one piece after another, in the order in which it was
/// given, such as writing a file and deleting it. It has a thread of its own, so that no other job
/// can hold it up.
///
/// An error thrown by the work is reported as an uncaught one; what follows is done all the same.
class JobQueue : public Object {
 public:
  JobQueue();
  /// Waits until all of it is done.
  ~JobQueue() override;

  void run(std::function<void()> work);

  /// Waits until all of it is done. Not for the work itself to call.
  void finish() const;

 private:
  struct State;
  const std::unique_ptr<State> state_;
};

}  // namespace engine
