#pragma once

#include "ui/header/HeaderCurrencyView.h"

namespace tarso {

class CounterViewAds;
class CounterViewCoins;

/// The word editions' view: the coins, and beside them the days without adverts.
class HeaderCurrencyViewCoinsAds : public HeaderCurrencyView {
 public:
  /// A tap opens the coins screen; in that screen's own header it closes it.
  explicit HeaderCurrencyViewCoinsAds(bool inverse = false, bool includeAdsCounter = true,
                                      bool opensStoreView = true)
      : HeaderCurrencyView(inverse),
        includeAdsCounter_(includeAdsCounter),
        opensStoreView_(opensStoreView) {}

  double getWidth() const override;
  double getHeight() const override;
  double getOverhang() const override;
  void setHeight(double height) override;

  void refreshViewFromData() override;
  void updateTextFormat() override { refreshViewFromData(); }

  engine::Signal<> finalCoinHit;  ///< a flight has ended and the counter has its final width

 protected:
  void initView() override;
  void listenForDataUpdates() override;
  void updateDisplayedValue(int items) override;
  void incrementDisplayedValue(int byAmount) override;
  void handleCurrencyViewPress() override;
  void handleFinalCoinHit() override;

  std::shared_ptr<engine::DisplayObject> getCoinGraphic() const override;
  engine::Point getBesierDestination() const override;
  double getBesierDestScale() const override { return 0.5; }
  double getStagger(int itemsToAdd) const override;

 private:
  void placeAdsCounter();
  void showTotal(int coins);
  void onCounterPressed();

  const bool includeAdsCounter_;
  const bool opensStoreView_;
  std::shared_ptr<CounterViewCoins> coinsCounterView_;
  std::shared_ptr<CounterViewAds> adsCounterView_;  // or none
  std::shared_ptr<engine::DisplayObject> invisibleButton_;
};

}  // namespace tarso
