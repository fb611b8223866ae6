#pragma once

#include "ui/scroller/ScrollerButton.h"

namespace tarso {

class ImageLoader;

/// A card that leads out of the game: two lines above a packaged picture.
class PromoFeedItemView : public ScrollerButton {
 public:
  struct Content {
    std::string image;
    std::string textLine1;
    std::string textLine2;
  };
  explicit PromoFeedItemView(Content content) : content_(std::move(content)) {}

  double getHeight() const override { return height_; }
  void destroy() override;

 protected:
  void init() override;

 private:
  double addLine(const std::string& text, double size, double y);

  const Content content_;
  double height_ = 0;
  std::shared_ptr<ImageLoader> loader_;
};

}  // namespace tarso
