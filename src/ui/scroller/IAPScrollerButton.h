#pragma once

#include <optional>

#include "ui/scroller/ScrollerButton.h"

namespace tarso {

/// Something to be had for coins, a video or a favour: a box with the reward, what it is, and its
/// price. It is drawn when it is first shown.
class IAPScrollerButton : public ScrollerButton {
 public:
  static constexpr double WIDTH = 295;
  static constexpr double WIDTH_SMALL = 280;
  static constexpr double HEIGHT = 60;

  struct Offer {
    std::string label1;
    std::optional<std::string> label2;  ///< a small line above; an empty one keeps its room
    int reward = 0;
    std::string iconName;  ///< empty: no reward box
    bool small = false;
    int coinCost = -1;  ///< below 1: none
    bool useVideoIcon = false;
  };
  explicit IAPScrollerButton(Offer offer) : offer_(std::move(offer)) { sidePadding = 12; }

  int index = 0;        ///< for the owner
  bool enabled = true;  ///< only whether a touch darkens it

  double getWidth() const override { return offer_.small ? WIDTH_SMALL : WIDTH; }
  double getHeight() const override { return HEIGHT; }
  double getRewardWidth() const { return offer_.small ? 65 : 75; }

  void setViewSelected() { setAlpha(0.5); }
  void setViewNormal() { setAlpha(1); }

  void over() override;
  void out() override;

 protected:
  void init() override;

  // In the order in which they are called.
  virtual void drawRewardLabel();
  virtual void drawRightHandSide();
  virtual bool shouldDrawHeader() const { return offer_.label2.has_value(); }

  const Offer& offer() const { return offer_; }
  static constexpr double PRICE_FROM_RIGHT = 20;

 private:
  void draw();
  void drawIcon();
  void drawLabels(double left);
  /// At the right end, in the middle of the height.
  void placeAtRight(engine::DisplayObject& object, double width, double height) const;

  const Offer offer_;
};

}  // namespace tarso
