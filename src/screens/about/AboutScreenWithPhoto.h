#pragma once

#include "screens/about/AboutScreen.h"

namespace engine {
class TextureLoader;
}

namespace tarso {

/// The about page of the word editions: credits on papers of the atlas, and the makers in a round
/// picture, which pays some coins to those who tap it where the edition has any for that.
class AboutScreenWithPhoto : public AboutScreen {
 public:
  ~AboutScreenWithPhoto() override;

 protected:
  void initContent() override;
  double getBottomPadding() const override;

  /// The edition's texts; returns where the papers end.
  virtual double drawTexts() = 0;
  /// The upper paper: the product with its version, and what its name means.
  void drawProduct(const std::string& name, double meaningSize);
  /// How many coins all taps together can earn.
  virtual int getCoinCap() const;

 private:
  void loadVanityImage(double y);
  void showVanityImage(double y);
  void handleVanityPress(engine::Point touchPoint);

  std::shared_ptr<engine::TextureLoader> loader_;
  bool hasPhoto_ = false;
};

}  // namespace tarso
