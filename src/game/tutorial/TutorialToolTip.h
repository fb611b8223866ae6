#pragma once

#include <string>

#include "engine/display/Sprite.h"
#include "engine/text/TextFormat.h"

namespace engine {
class Quad;
}

namespace tarso {

/// A box of text with a spike that points at what it speaks of. It is drawn, still hidden, when it
/// comes to the stage, places itself there, and is destroyed when it leaves.
///
/// Its parent lies at the stage's top left corner and calls onResize() when the screen has changed.
class TutorialToolTip : public engine::Sprite {
 public:
  enum Type {
    POINT_RIGHT,         ///< at the column of hint buttons
    POINT_RIGHT_HEADER,  ///< at the counter in the header
    POINT_RIGHT_SMALL,   ///< as POINT_RIGHT, in a small box
    POINT_UP,            ///< from the middle of the screen
    POINT_NONE           ///< in the middle, without a spike
  };

  /// Of the box, for both ways to hold the device. What a notch covers comes on top.
  struct Place {
    double heightPortrait;
    double heightLandscape;
    double yPortrait;
    double yLandscape;
  };

  /// With a touch guard it keeps touches from what lies below, while it shows.
  TutorialToolTip(std::string text, const Place& place, bool touchGuard = false,
                  Type type = POINT_RIGHT);

  /// The delay is in seconds; it counts as showing from now on.
  void enter(double delay = 0);
  void exit(bool instant = false);
  bool showing() const { return showing_; }
  bool hasEntered() const { return hasEntered_; }

  void onResize();

  /// The lower edge, in its parent; 0 before it is drawn.
  double getBottomBounds() const;

  bool enterImmediately = false;  ///< as soon as it is drawn

  // For the game view, which shows it.
  int levelIndex = 0;  ///< of the starter pack's puzzle that it belongs to
  bool showAtGameStart = false;
  bool showsAtPortionFeedIfEdgesAvailable = false;
  bool exitsOnMeld = true;  ///< when pieces join

 protected:
  static constexpr double TIP_WIDTH = 15;
  static constexpr double BG_WIDTH_SMALL = 150;
  static constexpr double BG_WIDTH_SMALL_LONG_TEXT = 180;

  void init() override;

  // The steps of drawing.
  virtual void draw();
  virtual void drawBg();
  virtual void drawSpike();
  void drawBody();

  // The steps of a layout.
  virtual void onResizeBg();
  virtual void onResizeContent();
  virtual void updatePosition();
  virtual double boxWidth() const;

  virtual engine::TextFormat getTitleFormat() const;
  virtual engine::Colour getBgColour() const;
  virtual engine::Colour getTextColour() const;
  virtual bool shouldShowFilters() const { return true; }

  Type type() const { return type_; }
  bool pointsRight() const { return type_ <= POINT_RIGHT_SMALL; }

  std::shared_ptr<engine::Sprite> tutorialHolderOuter_;  // what a layout places
  std::shared_ptr<engine::Sprite> tutorialHolderInner_;  // what enters and leaves
  std::shared_ptr<engine::Sprite> tutorialBg_;
  std::shared_ptr<engine::Quad> bgBox_;
  std::shared_ptr<engine::Sprite> spikeHolder_;
  std::shared_ptr<engine::Sprite> contentHolder_;

 private:
  double rightOffset() const;

  double enterDelay_ = 0;
  const std::string text_;
  const Place place_;
  const bool touchGuard_;
  const Type type_;
  bool showing_ = false;
  bool hasEntered_ = false;
};

}  // namespace tarso
