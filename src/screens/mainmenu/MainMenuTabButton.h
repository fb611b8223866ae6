#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"

namespace engine {
class Image;
class TextField;
}  // namespace engine

namespace tarso {

/// One tab of the main menu: a sign with its name below, and perhaps a number.
class MainMenuTabButton : public engine::Sprite {
 public:
  static constexpr double WIDTH = 55;

  explicit MainMenuTabButton(std::string iconName, std::string text, double height = 50)
      : iconName_(std::move(iconName)), text_(std::move(text)), height_(height) {}

  /// As soon as a finger comes down on it, unless it is the chosen one.
  engine::Signal<> pressed;

  void setViewSelected() { select(true); }
  void setViewDeselected() { select(false); }

  /// None for 0; above 5 without the number itself.
  void showNumberBadge(int number);

 protected:
  void init() override;

 private:
  void select(bool selected);

  const std::string iconName_;
  const std::string text_;
  const double height_;
  bool selected_ = false;
  std::shared_ptr<engine::Image> icon_;
  std::shared_ptr<engine::TextField> label_;
  std::shared_ptr<engine::Image> badge_;
};

}  // namespace tarso
