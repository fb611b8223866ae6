#pragma once

#include "screens/results/ResultsScreen.h"

namespace tarso {

/// The results of a picture: its caption stands below it, and a challenge fills the crown in the
/// header in place of earning pieces.
class ResultsScreen_MQ : public ResultsScreen {
 public:
  using ResultsScreen::ResultsScreen;

 protected:
  double getHeaderHeight() const override;
  void rewardCurrency(int reward) override;
  bool shouldShowFooter() const override;
  std::shared_ptr<ResultsFooter> createFooter() const override;
  bool isUserDesigned() const override { return false; }
  bool isInteractive() const override;
  std::string getCtaString() const override;
  void handleFooterLinkPress() override;

 private:
  bool isPromo() const;
};

}  // namespace tarso
