#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"

namespace engine {
class Image;
}

namespace tarso {

class AdminButton;

/// Keys that look like tiles, with which admins type new ones. As wide as the screen; its owner
/// moves it.
class KeyboardView : public engine::Sprite {
 public:
  /// As soon as a key is touched: its character as a capital, and its middle on the keyboard.
  engine::Signal<const std::string&, double, double> keyPressSignal;
  engine::Signal<> completed;

  virtual double getHeight() const { return 130; }
  /// For the screen as it is now.
  void onResize();

 protected:
  void init() override;
  virtual void drawRows();
  /// One of three, from above.
  void drawRow(const std::string& characters, int row);

 private:
  void redrawButtons();
  void drawKey(const std::string& character, double x, double y);

  std::shared_ptr<engine::Image> ground_;
  std::shared_ptr<engine::Sprite> keys_;
  std::shared_ptr<AdminButton> done_;
};

/// The same for digits and signs.
class NumpadView : public KeyboardView {
 public:
  double getHeight() const override { return 90; }

 protected:
  void drawRows() override;
};

}  // namespace tarso
