#pragma once

#include <string>

#include "screens/dialogs/PanelBase.h"

namespace tarso {

class GameInitData;
class HeaderView;

/// Over a puzzle that waits: the ways out of it, and back. It only tells what was chosen; a skip is
/// paid by then.
class PauseMenu : public PanelBase {
 public:
  /// The launch must live until the menu is drawn.
  explicit PauseMenu(const GameInitData& launch);
  ~PauseMenu() override;

  engine::Signal<> cancelSignal;  ///< play goes on
  engine::Signal<> quitSignal;
  engine::Signal<> homeSignal;
  engine::Signal<> restartSignal;
  engine::Signal<> skipSignal;
  engine::Signal<> reportSignal;
  engine::Signal<> rateSignal;
  engine::Signal<> solveSignal;

  void destroy() override;

 protected:
  void init() override;
  void drawContent() override;
  void handleBgPress() override { cancelSignal.dispatch(); }
  double getPanelHeight() const override;

 private:
  struct Row {
    std::string label;
    std::string icon;
    int price = -1;
  };
  void initHeader();
  void addWayToMenu();
  void addSkip();
  void addReportAndRate();
  bool canSkip() const;
  /// Without an action it can only be read.
  void addRow(const Row& row, const engine::Callback<>& action = {});
  engine::Callback<> tell(engine::Signal<>& signal, const char* sound = "");

  const GameInitData& launch_;
  std::shared_ptr<HeaderView> headerView_;
  int rows_ = 0;
};

}  // namespace tarso
