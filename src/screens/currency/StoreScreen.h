#pragma once

#include <string>

#include "engine/geometry/Colour.h"
#include "screens/currency/GetCurrencyScreen.h"

namespace tarso {

class FreeCoinsButton;

/// Where the player collects and earns coins, and spends them on days without adverts.
class StoreScreen : public GetCurrencyScreen {
 public:
  ~StoreScreen() override;

  /// From now on this is what PopupManager opens for coins.
  static void provide();

 protected:
  std::shared_ptr<HeaderView> createHeader() const override;
  void addItems() override;

 private:
  void addHeading(const std::string& text, const std::string& symbol, engine::Colour textColour);

  void addFreeCoins();
  void handleFreeCoinsPress();
  void collect(int coins);
  void collectForVIP();

  void addDaysWithoutAds(const std::string& label, int coinCost, int days);
  /// Tells the player when he has fewer.
  static bool checkCoins(int coinCost);
  void askToBuy(int coinCost, int days);
  static void buy(int coinCost, int days);

  std::shared_ptr<FreeCoinsButton> freeCoins_;
};

}  // namespace tarso
