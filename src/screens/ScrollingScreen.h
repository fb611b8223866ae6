#pragma once

#include <optional>

#include "engine/controls/Orientation.h"
#include "engine/display/Sprite.h"
#include "engine/display/Touch.h"

namespace engine {
class ListArranger;
class ListItem;
class Quad;
class Scroller;
}  // namespace engine

namespace tarso {

class IListItem;
class ScrollerButton;
class ScrollingContent;

/// Base of every screen that is a list: rows under a finger that glide, and stop, and are chosen by
/// a tap; a swipe to the right goes back. Subclasses fill it in the steps that draw() calls.
///
/// Rows are ListItems that also are IListItems. Those that can't be seen are hidden, so a long list
/// costs no more than what shows of it.
class ScrollingScreen : public engine::Sprite {
 public:
  /// At once; beyond the ends means the nearest one. As on the display, 0 or less.
  void scrollTo(double dest);
  double getScrollingContentPosition() const;

  virtual engine::Orientation getListOrientation() const { return engine::Orientation::Vertical; }

  // One touch at a time.
  virtual void touchBegan(const engine::Touch& touch);
  virtual void touchMoved(const engine::Touch& touch);
  virtual void touchEnded(const engine::Touch& touch);

 protected:
  void init() override;

  // In the order in which they are called.
  virtual void draw();
  virtual double getMargin() const { return 18; }
  virtual int getNumRows() const { return 1; }  ///< items beside each other
  virtual void initList();
  virtual void addItems() {}    ///< then updateListSize()
  virtual void initHeader() {}  ///< and what the back key does

  virtual void handleAddedToStage();

  // The layout, in the order in which it is done after each change of the game area.
  virtual void onResize();
  virtual void updateListAndContent();
  virtual void updateListHolderYPosition();
  virtual void onResizeScroller();

  virtual double getItemSpace() const { return 9; }
  virtual double getBoundsWidth() const;  ///< of the window through which the list is seen
  virtual double getBoundsHeight() const;
  virtual double getListOffsetFromEdge() const;
  virtual double getContentWidth() const;
  virtual double getTouchAreaWidth() const;
  virtual double getTouchAreaHeight() const;
  virtual double getTouchTextureY() const { return 0; }
  virtual double getBottomPadding() const { return 20; }
  virtual double getListHeight() const;

  /// To be called when rows were added or removed.
  void updateListSize();

  /// Hides the rows that can't be seen.
  virtual void optimizeScrolling();
  virtual bool isOnscreen(const IListItem& item) const;
  virtual void showItem(engine::DisplayObject& item);
  virtual void hideItem(engine::DisplayObject& item);

  virtual void onScrollerUpdate() { optimizeScrolling(); }
  virtual void onScrollerMove() {}
  virtual void onScrollerDown();
  virtual void onScrollerUp() {}

  /// The touch ends and chooses nothing: it was taken away, or went back.
  virtual void touchLost(const engine::Touch& touch);
  virtual void handleBackGesture() {}
  virtual void handleSelectItem(ScrollerButton& row);

  /// The one nearest to what was touched, that or up to four things around it; or none.
  template <class T>
  static T* getObjectOfTypeFromTouchTarget(const engine::Touch& touch) {
    for (std::size_t i = 0; i < touch.path.size() && i < 5; ++i) {
      if (auto* found = dynamic_cast<T*>(touch.path[i].get())) return found;
    }
    return nullptr;
  }

  const std::shared_ptr<engine::Sprite>& body() const { return body_; }
  const std::shared_ptr<ScrollingContent>& scrollingContent() const { return content_; }
  engine::ListArranger& list() { return *list_; }
  engine::Scroller& scroll() const { return *scroll_; }

 private:
  bool isVertical() const { return getListOrientation() == engine::Orientation::Vertical; }
  void onTouched(engine::TouchEvent& event);
  bool isBackGesture() const;
  void resizeTouchSurface();

  double margin_ = 0;
  int numRows_ = 1;
  std::shared_ptr<engine::Sprite> body_;
  std::shared_ptr<ScrollingContent> content_;
  std::shared_ptr<engine::Quad> touchSurface_;  // so that fingers between the rows move them too
  std::shared_ptr<engine::ListItem> listHolder_;
  std::shared_ptr<engine::ListArranger> list_;
  std::shared_ptr<engine::Scroller> scroll_;
  std::optional<engine::Point> touchDownPoint_;  // while a finger is on the list
};

}  // namespace tarso
