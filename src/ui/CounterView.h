#pragma once

#include <memory>
#include <string>

#include "engine/display/Sprite.h"
#include "engine/text/TextFormat.h"

namespace engine {
class Image;
class TextField;
}  // namespace engine

namespace tarso {

/// A rounded box as wide as its number needs. This one follows the player's coins by itself.
class CounterView : public engine::Sprite {
 public:
  /// Of the box: what a subclass lets stick out does not count.
  double getWidth() const;
  double getHeight() const;

  /// Measures nothing; see onResize().
  void setText(const std::string& text);
  /// Adds to the number that is shown, whatever the player really has.
  void incrementDisplayedValue(int byAmount);

  /// Fits the box to the number. With `onlyChangeIfSignificant` a box that would become just a
  /// little narrower stays, so that it does not tremble while a number runs.
  virtual void onResize(bool onlyChangeIfSignificant = false);
  /// The number needs another width than the box had.
  engine::Signal<> onResizedSignal;

 protected:
  static constexpr double PADDING = 3;

  void init() override;

  // The steps of building, in this order.
  virtual std::shared_ptr<engine::Image> createBGAsset() const;
  virtual void initIcon() {}
  virtual void initText();
  virtual void initValue();
  virtual void listenForUpdates();

  virtual engine::TextFormat getTextFormat() const;
  /// What stands to the right of the number, its gap included.
  virtual double getRightHandWidth() const { return 0; }

  std::shared_ptr<engine::Image> bg_;
  std::shared_ptr<engine::Image> icon_;  // or none
  std::shared_ptr<engine::TextField> valueText_;
};

}  // namespace tarso
