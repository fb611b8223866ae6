#pragma once

#include <string>
#include <vector>

#include "engine/device/KeptSignal.h"

namespace engine {

/// How the program was started, and the links that reached it since.
class Invocations : public Object {
 public:
  static Invocations& instance();

  /// A reason with its arguments. OPEN_URL comes with the address and who sent it.
  KeptSignal<std::string, std::vector<std::string>> invoked;

  static constexpr const char* STANDARD = "standard";
  static constexpr const char* OPEN_URL = "openUrl";

  /// The start of the program, by itself or by a link.
  void start(const std::string& url = {});
  /// A link that was opened while it runs.
  void open(const std::string& url);
};

}  // namespace engine
