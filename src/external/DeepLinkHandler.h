#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Signal.h"

namespace tarso {

/// What the player opened the game with: a link to a puzzle or a place in the game, or nothing.
///
/// Links look like "scheme://host?code=..." or "...?action=...&value=...". Until the player leaves
/// the game only the first one is told of; later ones still change the values.
class DeepLinkHandler : public engine::Object {
 public:
  static DeepLinkHandler& instance();

  /// Begins to receive how the game is opened, this time and later. `link` tells of each.
  virtual void start();
  void dispose();  ///< receives no more
  engine::Signal<> link;

  static constexpr const char* REASON_STANDARD = "standard";
  static constexpr const char* REASON_OPENCODE = "openCode";
  static constexpr const char* REASON_OPENACTION = "openTo";

  std::string reason = REASON_STANDARD;
  std::string code;    ///< of a puzzle
  std::string action;  ///< where to go
  std::string actionValue;
  std::map<std::string, std::string> parameters;  ///< of the last link, as they stand there

  /// False while the game is busy with something that a link must not interrupt.
  virtual bool shouldDeepLink() const;

 private:
  void onInvoked(const std::string& reason, const std::vector<std::string>& arguments);
  void read(const std::string& address);
  void reset();

  int opened_ = 0;  // links since the last reset
};

}  // namespace tarso
