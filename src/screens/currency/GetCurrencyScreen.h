#pragma once

#include <memory>

#include "screens/ScrollingScreen.h"

namespace tarso {

class HardwareBackHandler;
class HeaderView;
class ScrollerButton;

/// A list of ways to more coins, which PopupManager opens over the present screen.
class GetCurrencyScreen : public ScrollingScreen {
 public:
  ~GetCurrencyScreen() override;

  engine::Signal<> backSignal;
  engine::Signal<> finsihedRewardingSignal;  ///< coins that were earned have arrived

  void destroy() override;

 protected:
  void draw() override;
  void initHeader() override;
  virtual std::shared_ptr<HeaderView> createHeader() const = 0;
  double getContentWidth() const override;
  void handleBackGesture() override { goBack(); }

  /// Coins for a look at the makers' pages: each once, and gone from the list then.
  void addPageRewards();

  const std::shared_ptr<HeaderView>& header() const { return header_; }

 private:
  struct PageReward;
  void addPageReward(const PageReward& reward);
  void earn(const PageReward& reward, const ScrollerButton& row);
  void goBack();

  std::shared_ptr<HeaderView> header_;
  std::shared_ptr<HardwareBackHandler> backHandler_;
};

}  // namespace tarso
