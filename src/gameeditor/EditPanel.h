#pragma once

#include <string>
#include <vector>

#include "engine/base/Listener.h"
#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"

namespace engine {
class Image;
class TextInput;
}  // namespace engine

namespace tarso {

/// A form of the makers' tools, over a dimmed screen. A subclass lays its inputs out and tells what
/// was typed; whoever shows the form removes it then.
class EditPanel : public engine::Sprite {
 public:
  engine::Signal<> canceled;

 protected:
  static constexpr double INPUT_SPACING = 26;  ///< from one row to the next
  static constexpr double INPUT_WIDTH_LONG = 220;
  static constexpr double INPUT_WIDTH_SHORT = 87.5;

  void init() override;

  virtual void addInputs() = 0;
  /// A subclass with buttons of its own adds them before these: what ends the form comes last.
  virtual void addButtons();
  virtual void handleUpdatePress() = 0;
  virtual double getContentHeight() const { return 150; }
  virtual double getInputHeight() const { return 20; }

  /// With its label before it, at a point of the content.
  std::shared_ptr<engine::TextInput> addInput(const char* label, engine::Point place, double width,
                                              const std::string& text);
  void addButton(const char* label, const engine::Callback<>& released);

 private:
  void onResize();

  std::shared_ptr<engine::Image> dimmer_;
  std::shared_ptr<engine::Sprite> panel_;
  std::shared_ptr<engine::Image> outerGround_;
  std::shared_ptr<engine::Sprite> content_;
  std::shared_ptr<engine::Sprite> buttons_;
  int buttonCount_ = 0;
};

}  // namespace tarso
