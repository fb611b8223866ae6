#pragma once

#include <string>

#include "engine/display/Sprite.h"
#include "ui/scroller/IListItem.h"

namespace tarso {

/// A heading among the rows of a list.
class MenuLabel : public engine::Sprite, public IListItem {
 public:
  explicit MenuLabel(std::string text = {}) : text_(std::move(text)) {}

  engine::Point globalPosition() const override { return toGlobal({0, 0}); }
  double getHeight() const override { return itemHeight_; }
  double getWidth() const override { return width(); }

 protected:
  void init() override;
  /// For the text; none by itself.
  virtual std::shared_ptr<engine::Filter> initFilter() { return nullptr; }
  virtual void drawContent();

  const std::string& text() const { return text_; }
  double itemHeight_ = 0;

 private:
  const std::string text_;
  std::shared_ptr<engine::Filter> outlineFilter_;
};

}  // namespace tarso
