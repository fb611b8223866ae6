#pragma once

#include "ports/Shell.h"

namespace tarso {

class GalleryPage;
class GalleryScene;
class ScrollingScreen;

/// In place of the game: every widget and effect, to be looked at and tried. Shows a list of its
/// scenes.
class Gallery : public Shell {
 public:
  void start(engine::Sprite& stage) override;

  /// By its name, from wherever the gallery is; false when there is none, and before the start.
  bool open(const std::string& name);

 private:
  void showList();
  void openScene(const GalleryScene& scene);
  void showPage(const GalleryScene& scene);
  void clear();

  engine::Sprite* stage_ = nullptr;
  std::shared_ptr<ScrollingScreen> list_;
  double listPosition_ = 0;
  std::shared_ptr<GalleryPage> page_;
};

}  // namespace tarso
