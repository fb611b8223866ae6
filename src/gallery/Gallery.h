#pragma once

#include "app/App.h"

namespace tarso {

class GalleryPage;
class GalleryScene;
class ScrollingScreen;

/// In place of the game: every widget and effect, to be looked at and tried. Shows a list of its
/// scenes.
class Gallery : public App {
 public:
  void start(engine::Sprite& stage) override;

 private:
  void showGround();
  void showList();
  void open(const GalleryScene& scene);
  void showPage(const GalleryScene& scene);

  engine::Sprite* stage_ = nullptr;
  std::shared_ptr<engine::Sprite> ground_;
  std::shared_ptr<ScrollingScreen> list_;
  double listPosition_ = 0;
  std::shared_ptr<GalleryPage> page_;
};

}  // namespace tarso
