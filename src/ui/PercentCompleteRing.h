#pragma once

#include "ui/ProgressRing.h"

namespace engine {
class TextField;
}

namespace tarso {

/// A ring around its percentage. One that is made full has a tick in its middle instead.
class PercentCompleteRing : public ProgressRing {
 public:
  PercentCompleteRing(double completeness, double heightToCenterWithin)
      : ProgressRing(completeness, heightToCenterWithin) {}

  void updateCompleteness(double completeness) override;
  void centerWithin(double height) override;

 protected:
  void draw() override;
  virtual bool shouldDrawTick() const { return completeness() == 1; }

  const MyMovieCreator& getMovieCreator() const override;
  std::string getKeylineGraphicName() const override { return "ProgressRingThinKeyline"; }
  engine::Colour getJuiceColour() const override;
  engine::Colour getBgColour() const override { return 0xCCCCCC; }

 private:
  // One of the two.
  std::shared_ptr<engine::TextField> textField_;
  std::shared_ptr<engine::Image> ticImage_;
};

}  // namespace tarso
