#pragma once

#include <string>
#include <vector>

#include "engine/base/Listener.h"

namespace engine {

struct ProgramResult {
  int status = 0;      ///< 0 when all went well; also not 0 when there is no such program
  std::string output;  ///< only when it was asked for
};

enum class ProgramOutput { Ignored, Read };

/// Starts another program of this computer. The words reach it as they are: no shell looks at them.
/// The answer comes when it has ended, however long the player takes, and not at all when this
/// program ends before.
void runProgram(const std::vector<std::string>& words, ProgramOutput output,
                Callback<const ProgramResult&> ended);

}  // namespace engine
