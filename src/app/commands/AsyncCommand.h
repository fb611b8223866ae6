#pragma once

#include <string>

#include "engine/base/Object.h"
#include "engine/base/Signal.h"

namespace tarso {

/// One step that takes its time, such as a load.
class AsyncCommand : public engine::Object {
 public:
  engine::Signal<> completed;                 ///< once for each piece of finished work
  engine::Signal<const std::string&> failed;  ///< with a reason for developers

  /// Starts the work, which may complete before this returns. Called again after stop().
  virtual void execute() {}
  /// The work is no longer waited for; it may go on by itself.
  virtual void stop() {}
  /// Ends the command; may be called more than once.
  virtual void destroy() { markDestroyed(); }

 protected:
  /// Tells `failed`. While the game is in the background that waits until it is in front again,
  /// unless the command ends before.
  void fail(const std::string& reason);
};

}  // namespace tarso
