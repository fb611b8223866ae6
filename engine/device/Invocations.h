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

  /// The start of the program, with its command line: an address among the words is a link that
  /// was opened.
  void start(const std::vector<std::string>& arguments);

  void open(const std::string& url);
};

}  // namespace engine
