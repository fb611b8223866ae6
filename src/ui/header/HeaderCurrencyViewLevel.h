#pragma once

#include "ui/header/HeaderCurrencyView.h"

namespace engine {
class TextField;
}

namespace tarso {

class ProgressRingGolden;

/// The jigsaw edition's view: the player's level, and a ring that fills with golden pieces until
/// the next one. A tap shows the level's summary; from then on the view stays as it is until pieces
/// have flown into it, whatever happens meanwhile.
class HeaderCurrencyViewLevel : public HeaderCurrencyView {
 public:
  using HeaderCurrencyView::HeaderCurrencyView;

  void setHeight(double height) override;
  void refreshViewFromData() override;

  bool isStarterPack = false;  ///< a puzzle of the starter pack is played

 protected:
  void init() override;
  void initView() override;
  void listenForDataUpdates() override;
  void updateDisplayedValue(int items) override;
  void incrementDisplayedValue(int byAmount) override;
  void handleCurrencyViewPress() override;
  void handleFinalCoinHit() override { refreshViewFromData(); }

  std::shared_ptr<engine::DisplayObject> getCoinGraphic() const override;
  engine::Point getBesierDestination() const override;
  double getBesierDestScale() const override { return 0.6; }
  double getStagger(int itemsToAdd) const override;

 private:
  void showLevel(int level);

  std::shared_ptr<ProgressRingGolden> donutView_;
  std::shared_ptr<engine::TextField> levelText_;
  int displayedLevel_ = 1;
  int displayedPieces_ = 0;  // since that level began
  int targetPieces_ = 0;     // for the next one
  bool ignoreDataRefresh_ = false;
};

}  // namespace tarso
