#pragma once

#include "screens/transit/TransitScreenContent.h"

namespace tarso {

/// The next puzzle's number on its disc, where the clue card goes on from.
class BetweenPackPuzzles : public TransitScreenContent {
 public:
  /// The edition's.
  static std::shared_ptr<BetweenPackPuzzles> instantiate(const TransitConfig& config);

  using TransitScreenContent::TransitScreenContent;

 protected:
  void drawForeground() override;
};

class BetweenPackPuzzles_MQ : public BetweenPackPuzzles {
 public:
  using BetweenPackPuzzles::BetweenPackPuzzles;

 protected:
  std::shared_ptr<engine::DisplayObject> createBackdrop() const override;
  void drawForeground() override {}
};

}  // namespace tarso
