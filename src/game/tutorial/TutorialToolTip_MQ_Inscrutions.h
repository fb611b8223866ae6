#pragma once

#include "game/tutorial/TutorialToolTip_MQ.h"

namespace tarso {

/// Tells in a few words how a jigsaw is played. Touches go through it.
class TutorialToolTip_MQ_Inscrutions : public TutorialToolTip_MQ {
 public:
  /// The width is that of a box that doesn't point right.
  TutorialToolTip_MQ_Inscrutions(std::string text, double width, const Place& place, Type type)
      : TutorialToolTip_MQ(std::move(text), place, false, type), width_(width) {}

 protected:
  double boxWidth() const override;

 private:
  const double width_;
};

}  // namespace tarso
