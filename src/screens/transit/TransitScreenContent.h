#pragma once

#include "engine/display/Sprite.h"
#include "screens/transit/TransitConfig.h"

namespace tarso {

/// The game as it will look in a moment: the board's ground below the game's header. Subclasses
/// show what lies between them.
class TransitScreenContent : public engine::Sprite {
 public:
  explicit TransitScreenContent(TransitConfig config) : config_(std::move(config)) {}

 protected:
  void init() override;

  virtual std::shared_ptr<engine::DisplayObject> createBackdrop() const;
  virtual void drawForeground() {}

  const TransitConfig& config() const { return config_; }

 private:
  void drawHeader();

  const TransitConfig config_;
};

}  // namespace tarso
