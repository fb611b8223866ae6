#pragma once

#include <string>

#include "engine/display/Sprite.h"
#include "engine/text/TextFormat.h"

namespace engine {
class Image;
class TextField;
}  // namespace engine

namespace tarso {

/// A number in a small white box. A reward of nothing is not shown.
class RewardLabel : public engine::Sprite {
 public:
  explicit RewardLabel(int value) : value_(value) {}

  /// The box follows the text; a hidden label stays hidden.
  void setText(const std::string& text);

 protected:
  void init() override;
  virtual std::shared_ptr<engine::Image> getBG() const;
  virtual engine::TextFormat getTextFormat() const;

 private:
  const int value_;
  std::shared_ptr<engine::Image> bg_;
  std::shared_ptr<engine::TextField> text_;
};

}  // namespace tarso
