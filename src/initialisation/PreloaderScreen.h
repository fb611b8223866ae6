#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/Sprite.h"

namespace engine {
class DelayedCall;
class TextureLoader;
}  // namespace engine

namespace tarso {

/// What players see while the game starts: the menu's ground, a title and a bar that fills. It lies
/// on the layer in screen pixels, because it is there before the stage is. When the game hasn't
/// started after 90 seconds, it asks the player to write to the makers.
class PreloaderScreen : public engine::Sprite {
 public:
  /// The edition's splash.
  static std::shared_ptr<PreloaderScreen> initialise(double screenWidth, double screenHeight);

  /// All pictures are there. Never told when one is missing.
  engine::Signal<> readyToDisplaySignal;

  /// 0 to 1. The bar follows slowly, but 1 fills it at once.
  void setProgress(double progress);
  void onNativeResize(double screenWidth, double screenHeight);
  void destroy() override;

  PreloaderScreen(double screenWidth, double screenHeight)
      : screenWidth_(screenWidth), screenHeight_(screenHeight) {}

 protected:
  void init() override;

  // Packaged files without the level and ".png".
  virtual std::string titleFile() const { return "images/qv_logo"; }
  virtual std::string headerLogoFile() const { return {}; }  ///< empty: none

  // Sizes in points.
  virtual double getLoaderBarWidth() const { return 100; }
  virtual double getLoaderBarHeight() const { return 10; }

  virtual void layOutBackground(engine::Image& background);
  virtual void layOutTitle(engine::Image& title);
  virtual void layOutLoaderBar(engine::Sprite& bar, const engine::Image& title);

  double screenWidth() const { return screenWidth_; }
  double screenHeight() const { return screenHeight_; }

 private:
  void onImagesLoaded();
  std::shared_ptr<engine::Image> addImage(const std::string& name);
  void buildLoaderBar();
  void layOut();
  void layOutHeaderLogo();
  void fillBar();
  void handlePreloaderTimeout();
  void cancelPreloaderTimeout();

  double screenWidth_;
  double screenHeight_;
  double target_ = 0.1;
  bool isComplete_ = true;  // no picture is missing
  std::shared_ptr<engine::TextureLoader> loader_;
  std::shared_ptr<engine::Image> background_, title_, headerLogo_;
  std::shared_ptr<engine::Sprite> bar_;
  std::shared_ptr<engine::Quad> fill_;
  std::shared_ptr<engine::DelayedCall> timeout_;
};

class PreloaderScreen_LQX : public PreloaderScreen {
 public:
  using PreloaderScreen::PreloaderScreen;

 protected:
  std::string titleFile() const override { return "images/lqx_logo"; }
  std::string headerLogoFile() const override { return "images/qv_logo"; }
};

class PreloaderScreen_MQ : public PreloaderScreen {
 public:
  using PreloaderScreen::PreloaderScreen;

 protected:
  double getLoaderBarWidth() const override { return 60; }
  double getLoaderBarHeight() const override { return 5; }
  void layOutBackground(engine::Image& background) override;
  void layOutTitle(engine::Image& title) override;
  void layOutLoaderBar(engine::Sprite& bar, const engine::Image& title) override;
};

}  // namespace tarso
