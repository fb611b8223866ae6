#pragma once

#include <string>

#include "engine/display/Sprite.h"

namespace engine {
class Quad;
class TextField;
}  // namespace engine

namespace tarso {

/// A plain sheet over the whole window, where a phone shows a screen of its own. It lies above the
/// game's stage and goes on while that stands still. Touches and the back key reach nothing below.
class PhoneCard : public engine::Sprite {
 public:
  PhoneCard(std::string title, std::string text);

  void setText(const std::string& text);

 protected:
  void init() override;

 private:
  void layOut();

  const std::string title_;
  std::string text_;
  std::shared_ptr<engine::Quad> ground_;
  std::shared_ptr<engine::TextField> titleField_;
  std::shared_ptr<engine::TextField> textField_;
};

}  // namespace tarso
