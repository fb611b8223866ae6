#pragma once

#include <unistd.h>

#include "engine/base/Error.h"

namespace engine {

/// As ::fork(), but throws when the system refuses: to kill() a -1 is every process of the user.
inline pid_t forkProcess() {
  const pid_t child = ::fork();
  if (child < 0) throw Error("no process can be started");
  return child;
}

}  // namespace engine
