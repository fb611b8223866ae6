#pragma once

#include <string>

#include "ui/ButtonWrapper2.h"

namespace engine {
class DelayedCall;
}

namespace tarso {

class NiceLayeredShine;

/// A button at the right edge of a puzzle, which slides in from there and out again. While nobody
/// uses it, a band of light runs over it from time to time.
///
/// Its owner nests three layers: the outer one stands in the column, the middle one moves and
/// fades, and the inner one is the face, which can be pressed. The face dims its content while the
/// button can't be used.
class HintButton : public ButtonWrapper2 {
 public:
  static constexpr double WAIT_TIME_1 = 20;  ///< seconds before the first shine
  static constexpr double WAIT_TIME_2 = 15;  ///< and before each later one

  // Their column at the right edge of the screen.
  static constexpr double BUTTON_Y_OFFET_1 = 8;  ///< of the first one, below the header
  static constexpr double SPACING_Y = 48;        ///< from each one to the next
  static double columnX();

  /// With an icon of the game's library; the parent gets the layers.
  static std::shared_ptr<HintButton> addTo(engine::Sprite& parent, const std::string& icon);

  HintButton(const std::shared_ptr<engine::Sprite>& outer,
             const std::shared_ptr<engine::Sprite>& middle,
             const std::shared_ptr<engine::DisplayObject>& inner,
             std::shared_ptr<engine::DisplayObject> innerContent = nullptr);

  // Both also switch it on and off. Delays are in seconds.
  virtual void enter(double delay = 0, bool animate = true, bool asFade = false);
  void exit(bool animate = true, double delay = 0);

  void enable() override;
  void disable() override;

  /// Nothing once they are gone.
  std::shared_ptr<engine::Sprite> outer() const { return outer_.lock(); }
  std::shared_ptr<engine::Sprite> middle() const { return middle_.lock(); }
  std::shared_ptr<engine::DisplayObject> inner() const { return display(); }

  /// At the top of the column, for a button that stands there alone.
  void placeFirst() const;

  /// To be called whenever the player has done something with hints.
  void resetHilightTimer(double time = WAIT_TIME_1);

  /// One band of light, at once or after a delay. Only a button that can be used shines.
  void highlight(double time = 0.5, double delay = -1);
  virtual bool shouldShine() const { return true; }

  void destroy() override;

  std::string buttonName = "unnamed";  ///< for its owner

 protected:
  const std::shared_ptr<engine::DisplayObject>& innerContent() const { return innerContent_; }

 private:
  void showContentAt(double alpha);
  void onWaited();

  const std::weak_ptr<engine::Sprite> outer_;
  const std::weak_ptr<engine::Sprite> middle_;
  const std::shared_ptr<engine::DisplayObject> innerContent_;  // or none
  std::shared_ptr<engine::DelayedCall> highlightTimer_;
  std::shared_ptr<NiceLayeredShine> shine_;
};

}  // namespace tarso
