#pragma once

#include <optional>
#include <string>

#include "engine/display/Sprite.h"
#include "engine/geometry/Colour.h"

namespace engine {
class Image;
}

namespace tarso {

class MyMovieCreator;

/// A ring that fills with a colour, its juice, clockwise from the top. Once it was full it keeps
/// that look: whoever sets it back makes a new one.
class ProgressRing : public engine::Sprite {
 public:
  /// `completeness` is 0 to 1. Without a keyline colour the keyline keeps its own.
  ProgressRing(double completeness, double heightToCenterWithin, engine::Colour juiceColour = 0,
               engine::Colour bgColour = 0, double bgAlpha = 1,
               std::optional<engine::Colour> keylineColour = {});

  /// In whole hundredths, rounded down. At exactly 1 the whole ring takes the colour of its juice.
  virtual void updateCompleteness(double completeness);

  /// The ring's centre comes to half of this height below its top.
  virtual void centerWithin(double height);

  /// Its zero point is the ring's centre.
  const std::shared_ptr<engine::Sprite>& ringContent() const { return ringContent_; }

 protected:
  void init() override;
  virtual void draw();

  // What the ring is made of.
  virtual const MyMovieCreator& getMovieCreator() const;
  virtual std::string getBgGraphicName() const { return "ProgressRingThinBg2"; }
  virtual std::string getKeylineGraphicName() const { return "ProgressRingKeyline"; }
  virtual engine::Colour getJuiceColour() const { return juiceColour_; }
  virtual engine::Colour getBgColour() const { return bgColour_; }
  virtual std::optional<engine::Colour> getKeyLineColour() const { return keylineColour_; }
  /// Called for each picture of the ring before anything is placed by its size.
  virtual void scaleImageToSize(engine::Image& /*image*/) const {}

  // The steps of draw().
  virtual void createRingContent();
  virtual void drawRingBg();
  virtual void drawJuice();
  virtual void drawRingFg();

  double completeness() const { return completeness_; }
  /// floor(100 * completeness), for texts that say the same as the ring.
  int percentage() const;

 private:
  std::shared_ptr<engine::Image> createImage(const std::string& symbol) const;

  double completeness_;
  const double heightToCenterWithin_;
  const engine::Colour juiceColour_;
  const engine::Colour bgColour_;
  const double bgAlpha_;
  const std::optional<engine::Colour> keylineColour_;

  std::shared_ptr<engine::Sprite> ringContent_;
  std::shared_ptr<engine::Image> ringBg_;
  std::shared_ptr<engine::Image> juice_;  // the same picture, cut to the share that is filled
  std::shared_ptr<engine::Image> ringFg_;
};

}  // namespace tarso
