#pragma once

#include <any>
#include <string>
#include <vector>

#include "engine/controls/ListItem.h"
#include "ui/scroller/IListItem.h"

namespace engine {
class Image;
}

namespace tarso {

class PriceBox;

/// Base of every row that can be chosen from a scrolling list. The list finds out by itself what is
/// touched and calls over() and out(). It places the row by getWidth() and getHeight() as they are
/// when the row is made; one that grows later tells by setSize().
class ScrollerButton : public engine::ListItem, public IListItem {
 public:
  /// The row was chosen.
  engine::Signal<> triggered;

  // What choosing it means, for the screen that shows it.
  std::string buttonId;
  std::any extraData;

  /// Free at the right end, for whatever stands there.
  double sidePadding = 20;
  double getSidePadding() const { return sidePadding; }

  virtual void over();
  virtual void out();
  bool isOver() const { return isOver_; }

  /// At the top right corner, over which it hangs a little.
  void showNotificationBadge(bool show);

  engine::Point globalPosition() const override { return toGlobal({0, 0}); }
  double getHeight() const override { return 60; }
  double getWidth() const override;

  void destroy() override;

 protected:
  void init() override;
  void setOver(bool isOver) { isOver_ = isOver; }

  /// A picture of the "Common" library, stretched over an area.
  std::shared_ptr<engine::Image> addBox(const std::string& symbol, const engine::Rect& area);

  /// Above what was drawn after it.
  void raiseBadge();

  /// A tag with the word for free, in `parent` or in the row itself.
  void drawPriceBoxForFreePack(engine::Sprite* parent = nullptr);
  virtual void positionPriceBox();
  std::shared_ptr<PriceBox> priceBox_;

  /// These leave the row when it is destroyed, and live on.
  std::vector<std::shared_ptr<engine::DisplayObject>> imagesToDispose_;

 private:
  bool isOver_ = false;
  std::shared_ptr<engine::Image> badge_;
};

}  // namespace tarso
