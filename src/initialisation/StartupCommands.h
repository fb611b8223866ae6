#pragma once

#include <memory>
#include <vector>

#include "app/commands/AsyncCommand.h"

namespace tarso {

/// What must be there before the first screen, in the order in which it is loaded.
std::vector<std::shared_ptr<AsyncCommand>> startupCommands();

}  // namespace tarso
