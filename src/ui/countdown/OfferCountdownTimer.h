#pragma once

#include <memory>
#include <string>

#include "engine/display/Sprite.h"
#include "engine/geometry/Colour.h"

namespace engine {
class TextField;
}

namespace tarso {

/// Counts down to a moment, in one line: "3h 12m 5s". Then it tells so and hides. It counts from
/// the beginning until destroy(), on the stage or off it.
class OfferCountdownTimer : public engine::Sprite {
 public:
  static constexpr double UPDATE_PERIOD = 250;  ///< milliseconds

  /// The deadline is in milliseconds since 1970. With a prefix it says that an offer ends then.
  explicit OfferCountdownTimer(double deadline, bool withPrefix = false)
      : deadline_(deadline), withPrefix_(withPrefix) {}

  engine::Signal<> timerCompleted;

  /// Seen from the next update on. An expired one stays hidden.
  void refreshWithDate(double date) { deadline_ = date; }

 protected:
  void init() override;

  // The steps of building, in this order.
  virtual void initHolders() {}
  virtual void drawBg() {}
  virtual void drawContent();

  virtual void updateTextPositions(int /*hours*/) {}
  virtual engine::Colour getTextColour() const;
  virtual void handleTimeUp();

  /// Writes what is left; false when the deadline has come.
  bool showTimeLeft();

  /// Right-aligned, in `holder`.
  std::shared_ptr<engine::TextField> addUnit(engine::Sprite& holder, const engine::Rect& place,
                                             const std::string& text) const;

  std::shared_ptr<engine::TextField> hoursText_;
  std::shared_ptr<engine::TextField> minutesText_;
  std::shared_ptr<engine::TextField> secondsText_;

 private:
  void updateTime();

  double deadline_;
  const bool withPrefix_;
};

}  // namespace tarso
