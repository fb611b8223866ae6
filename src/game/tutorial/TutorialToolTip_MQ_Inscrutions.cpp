/*
 * Picks the box's width by where the tip points; the constructor's width serves when neither
 * right-pointing case applies.
 */
#include "game/tutorial/TutorialToolTip_MQ_Inscrutions.h"

#include "locaisation/Lang.h"

namespace tarso {

double TutorialToolTip_MQ_Inscrutions::boxWidth() const {
  if (type() == POINT_RIGHT_SMALL) {
    return Lang::instance().isLote() ? BG_WIDTH_SMALL_LONG_TEXT : BG_WIDTH_SMALL;
  }
  return pointsRight() ? TutorialToolTip_MQ::boxWidth() : width_;
}

}  // namespace tarso
