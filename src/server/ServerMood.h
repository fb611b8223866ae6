#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/data/HttpRequest.h"

namespace tarso {

/// How the game's own server behaves, so that the game can be tried with a bad one.
class ServerMood {
 public:
  enum class Kind {
    Well,
    Failing,  ///< every request is refused
    Offline,  ///< nobody can be reached
    Silent,   ///< no request is ever answered
    Late,
    Damaged,  ///< replies are cut off, or are not what was asked for
  };

  /// By the words "damaged", or "late" and the seconds that a reply takes. Nothing when they make
  /// no sense.
  static std::optional<ServerMood> parse(const std::vector<std::string>& words);

  Kind kind() const { return kind_; }
  double delay() const { return delay_; }  ///< in milliseconds

  /// What arrives in place of this reply. Damages differ with the number.
  engine::HttpReply spoil(engine::HttpReply reply, int number) const;

 private:
  Kind kind_ = Kind::Well;
  double delay_ = 0;
};

}  // namespace tarso
