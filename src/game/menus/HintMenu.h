#pragma once

#include <string>
#include <vector>

#include "appconfig/SoftCurrencyKeys.h"
#include "screens/dialogs/PanelBase.h"

namespace tarso {

class GameInitData;
class HeaderViewUpsell;
class NiceLayeredShine;
class UIButtonBase;
struct ButtonData;

/// The hints that a puzzle has on offer, one a row. What costs coins is paid when its signal comes;
/// who has too few is shown the way to more. Subclasses add the rows of their kind of puzzle.
class HintMenu : public PanelBase {
 public:
  static constexpr double BUTTON_WIDTH = PANEL_WIDTH - 2 * OUTER_PADDING;

  /// The launch must live as long.
  explicit HintMenu(const GameInitData& launch);
  ~HintMenu() override;

  engine::Signal<> cancelSignal;
  engine::Signal<> solveSignal;

  void destroy() override;

 protected:
  void init() override;
  void drawContent() override;
  void handleHardwareBack() override { cancelSignal.dispatch(); }
  double getPanelHeight() const override { return height_; }
  void onResize() override;

  // The rows, from the top.
  virtual void initSocialButtons() {}
  virtual void initFreeHint() {}
  virtual void initTypesSpecificButtons() {}

  struct Row {
    std::string label;
    int coinCost = -1;
    bool videoIcon = false;
    bool disabled = false;
  };
  /// Below the rows before. A band of light crosses it once, unless it is disabled.
  void addButton(const Row& row, const engine::Callback<>& action);
  /// The same for a price: the action is told once it is paid. The makers may learn of the wish,
  /// paid or not.
  void addPricedButton(const std::string& label, SoftCurrencyKeys price,
                       const engine::Callback<>& action, bool isTracked = false);
  static bool canVideoPay();

  const GameInitData& launch() const { return launch_; }

 private:
  void initHeader();
  void trackHint() const;
  bool shouldShowSolveButton() const;
  void addSolveButton();
  std::shared_ptr<UIButtonBase> placeButton(const std::shared_ptr<ButtonData>& data);

  const GameInitData& launch_;
  std::shared_ptr<HeaderViewUpsell> headerView_;  // in editions that have headers
  std::vector<std::shared_ptr<NiceLayeredShine>> shines_;
  double offsetY_ = 0;  // of the next row's middle
  double height_ = 0;
};

}  // namespace tarso
