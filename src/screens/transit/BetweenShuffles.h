#pragma once

#include "screens/transit/TransitScreenContent.h"

namespace tarso {

/// The clue that the player didn't want, where its card left it.
class BetweenShuffles : public TransitScreenContent {
 public:
  using TransitScreenContent::TransitScreenContent;

 protected:
  void drawForeground() override;
};

}  // namespace tarso
