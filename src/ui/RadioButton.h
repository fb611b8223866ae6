#pragma once

#include <string>

#include "engine/base/Json.h"
#include "engine/display/Sprite.h"
#include "resources/MyMovieCreator.h"
#include "ui/ISelectable.h"

namespace tarso {

/// A mark beside one or two lines of text. It tells that it was touched and leaves the choice to
/// its set.
class RadioButton : public engine::Sprite, public ISelectable {
 public:
  /// The value is a number or a text. `mc` has the pictures "RadioOff" and "RadioOn".
  RadioButton(engine::Json value, std::string text1, std::string text2, MyMovieCreator mc,
              double buttonWidth = 280);

  const engine::Json& value() const { return value_; }

  void select() override;
  void deselect() override;

  /// A finger has come down on a button that is not selected.
  engine::Signal<> selectedSignal;

 protected:
  void init() override;

 private:
  /// Answers where the text ends.
  double addLine(const std::string& text, double y, double height);
  void onPressed();

  const engine::Json value_;
  const std::string text1_;
  const std::string text2_;
  const MyMovieCreator mc_;
  const double buttonWidth_;
  std::shared_ptr<engine::Image> on_;
  std::shared_ptr<engine::Image> off_;
};

}  // namespace tarso
