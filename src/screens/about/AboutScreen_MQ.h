#pragma once

#include <vector>

#include "screens/about/AboutScreen.h"

namespace tarso {

class ImageLoader;

/// With two pictures of the makers, of which a tap shows the other one.
class AboutScreen_MQ : public AboutScreen {
 public:
  ~AboutScreen_MQ() override;

  void destroy() override;

 protected:
  void initContent() override;
  engine::Colour getFooterButtonColour() const override;
  double getBottomPadding() const override { return 100; }

 private:
  double drawProduct(double y);
  double drawMeaning(double y);
  double drawCredits(double y);
  double addHeading(const std::string& text, double y);
  void drawBox(double top, double bottom);

  void loadPictures(double y);
  void showPictures(double y);
  void swapPictures();

  std::shared_ptr<ImageLoader> loader_;
  std::vector<std::shared_ptr<engine::DisplayObject>> pictures_;
};

}  // namespace tarso
