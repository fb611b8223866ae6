#pragma once

#include <functional>
#include <string>
#include <vector>

namespace engine {

class Driver;

/// One of the commands that every driver's scripts know. See Driver::Command.
struct ScriptCommand {
  const char* name;
  const char* values;  ///< how they look in the help
  const char* help;
  std::function<bool(Driver&, const std::vector<std::string>& words)> run;

  static const std::vector<ScriptCommand>& all();
};

}  // namespace engine
