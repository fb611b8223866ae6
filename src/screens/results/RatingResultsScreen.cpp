/*
 * Chooses the footer's caption and the signal of its press by the same question, so that the two
 * agree.
 */
#include "screens/results/RatingResultsScreen.h"

#include "sound/Sounds.h"

namespace tarso {

std::string RatingResultsScreen::getCtaString() const {
  return launch().isRatable() ? "RATE THIS PUZZLE >" : "CREATE A PUZZLE >";
}

void RatingResultsScreen::handleFooterLinkPress() {
  Sounds::playSound(Sounds::FORWARD);
  (launch().isRatable() ? ratePuzzleSignal : createPuzzleSignal).dispatch();
}

}  // namespace tarso
