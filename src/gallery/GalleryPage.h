#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/geometry/Colour.h"
#include "screens/ScrollingScreen.h"

namespace engine {
class TextField;
}

namespace tarso {

class GalleryScene;
class HardwareBackHandler;

/// Shows what a scene adds to it, one beside and below the other.
class GalleryPage : public ScrollingScreen {
 public:
  explicit GalleryPage(const GalleryScene& scene) : scene_(scene) {}

  /// With a caption above it; returns it.
  template <class T>
  std::shared_ptr<T> add(const std::string& caption, const std::shared_ptr<T>& object) {
    addCell(caption, object);
    return object;
  }

  /// Over the whole page.
  template <class T>
  std::shared_ptr<T> cover(const std::shared_ptr<T>& object) {
    return addChild(object);
  }

  /// What happened, at the foot of the page.
  void say(const std::string& news);

  /// A button that does something with what is shown.
  void offer(const std::string& label, std::function<void()> action);

  /// A popup over the page, until one of the signals is sent or hidePopup() is called.
  static void popUp(const std::shared_ptr<engine::DisplayObject>& popup,
                    const std::vector<engine::Signal<>*>& closers = {});

  /// A strip of this colour behind what is added from now on.
  void setGround(engine::Colour colour) { ground_ = colour; }

  /// What follows begins at the left again.
  void startLine();

  engine::Signal<> closed;

 protected:
  void addItems() override;
  void initHeader() override;
  void onResize() override;
  void handleBackGesture() override { close(); }

 private:
  struct Cell {
    std::shared_ptr<engine::Sprite> shown;  // the ground, the caption and the object
    std::shared_ptr<engine::Quad> ground;   // or none
    std::shared_ptr<engine::DisplayObject> object;
    double top;  // of the object, below its caption
    bool startsLine;

    /// Again at each layout, since some objects have no size before they are shown.
    engine::Rect arrange() const;
  };

  void addCell(const std::string& caption, const std::shared_ptr<engine::DisplayObject>& object);
  void layOut();
  void close();

  const GalleryScene& scene_;
  std::vector<Cell> cells_;
  bool startsLine_ = false;
  std::shared_ptr<engine::TextField> news_;
  std::optional<engine::Colour> ground_;
  std::shared_ptr<HardwareBackHandler> backHandler_;
};

}  // namespace tarso
