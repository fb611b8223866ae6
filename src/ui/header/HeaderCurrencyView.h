#pragma once

#include <memory>
#include <string>

#include "engine/display/Sprite.h"
#include "persistance/store/objects/CurrencyFlight.h"

namespace tarso {

class UpsellTooltip;

/// The right end of a header, which shows what the player owns. What he earns at a point of the
/// screen flies from there into the newest of these views, whose number rises as each coin lands;
/// all others show the new total at once.
///
/// Its header places it, gives it its height and destroys it.
class HeaderCurrencyView : public engine::Sprite {
 public:
  static constexpr double WIDTH = 90;
  static constexpr double PAD_RIGHT = 10;

  /// `inverse` is for headers on light ground.
  explicit HeaderCurrencyView(bool inverse = false) : inverse_(inverse) {}
  ~HeaderCurrencyView() override;

  virtual double getWidth() const { return WIDTH; }
  virtual double getHeight() const { return bg_->height(); }
  /// How far it reaches beyond its left end.
  virtual double getOverhang() const { return 0; }
  /// Of the header's bar, in which the content is centred.
  void setHeight(double height) override;

  /// Hangs a bubble below the view that leads to more coins.
  void showTooltip(const std::string& text);

  /// Shows what the stores hold.
  virtual void refreshViewFromData() {}
  virtual void updateTextFormat() {}

  /// For the update signal of a store: the new total, the one before, and how the difference flies.
  void handleCurrecnyUpdate(int items, int oldItems = -1, const CurrencyFlight& flight = {});

  void destroy() override;

  engine::Signal<> currencyAnimationFinishedSignal;  ///< nothing flies any more
  engine::Signal<> onResizedSignal;                  ///< the width may have changed
  engine::Signal<> storeOpenedSignal;                ///< a tap has opened the coins screen

 protected:
  void init() override;
  virtual void initView() {}
  virtual void listenForDataUpdates() {}

  virtual void updateDisplayedValue(int /*items*/) {}
  virtual void incrementDisplayedValue(int /*byAmount*/) {}
  virtual void handleCurrencyViewPress() {}
  /// Nothing flies any more, and whoever waited for that knows.
  virtual void handleFinalCoinHit() {}

  // The flight. Places are in the view.
  virtual std::shared_ptr<engine::DisplayObject> getCoinGraphic() const { return nullptr; }
  virtual engine::Point getBesierDestination() const { return {}; }
  virtual double getBesierDestScale() const { return 1; }
  /// Seconds between one coin and the next.
  virtual double getStagger(int /*itemsToAdd*/) const { return 0.2; }

  bool inverse() const { return inverse_; }
  /// The worth of what was launched and has not landed.
  int itemsInFlight() const { return itemsInFlight_; }

 private:
  bool isNewest() const;
  void fly(int items, const CurrencyFlight& flight);
  void launch(int value, bool sounds, double delay, engine::Point from, engine::Point through);
  void land(engine::DisplayObject* item, int value, bool sounds);
  void leaveList();

  const bool inverse_;
  std::shared_ptr<engine::DisplayObject> bg_;  // takes the touches
  std::shared_ptr<engine::Sprite> currencyHolder_;
  std::shared_ptr<UpsellTooltip> upsellTooltip_;
  int numCurrencyItems_ = 0;  // pictures in flight
  int itemsInFlight_ = 0;
};

}  // namespace tarso
