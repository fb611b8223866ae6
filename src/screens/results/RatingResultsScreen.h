#pragma once

#include "screens/results/ResultsScreen.h"

namespace tarso {

/// The results of another player's puzzle, which can still be rated there.
class RatingResultsScreen : public ResultsScreen {
 public:
  using ResultsScreen::ResultsScreen;

 protected:
  std::string getCtaString() const override;
  void handleFooterLinkPress() override;
};

}  // namespace tarso
