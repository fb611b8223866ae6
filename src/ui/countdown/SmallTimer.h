#pragma once

#include "ui/countdown/OfferCountdownTimer.h"

namespace tarso {

/// A box that counts down in two units, and another one with a word for when the time has come. It
/// then tells so at every update, until it gets a new deadline; its owner decides which box shows.
class SmallTimer : public OfferCountdownTimer {
 public:
  SmallTimer();

  static constexpr double getWidth() { return 71; }
  static constexpr double getHeight() { return 30; }
  static constexpr double getCollectWidth() { return 55; }  ///< of the box with the word

  void setDeadline(double date) { refreshWithDate(date); }

  /// Shows one of the two boxes. The end of the time shows the finished one by itself.
  void update(bool showFinished);

 protected:
  void init() override;
  void initHolders() override;
  void drawBg() override;
  void drawContent() override;
  void updateTextPositions(int hours) override;
  engine::Colour getTextColour() const override;
  void handleTimeUp() override;
  virtual std::string getFinishedText() const { return "FINISHED"; }

 private:
  static constexpr double TEXT_X_1 = 15;
  static constexpr double TEXT_X_2 = 42;
  static constexpr double TEXT_X_3 = 17;

  std::shared_ptr<engine::Sprite> timerHolder_;
  std::shared_ptr<engine::Sprite> finishedHolder_;
};

}  // namespace tarso
