#pragma once

#include <string>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"

namespace tarso {

class Screens;

/// Turns what the player chose in a menu, a link or the news into the next screen.
class Navigation : public engine::Object {
 public:
  explicit Navigation(Screens& screens) : screens_(screens) {}

  /// Of links, notifications and news. False when it leads nowhere, and nothing has happened.
  virtual bool handleInternalAction(const std::string& action, const engine::Json& value,
                                    const std::string& puzzleReferer = {});

  /// The player wants to see other packs than the present one.
  virtual void handleTryAnotherPack();

 protected:
  Screens& screens_;
};

}  // namespace tarso
