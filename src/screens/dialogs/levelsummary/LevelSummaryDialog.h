#pragma once

#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// How far the player is on the way to his next level.
class LevelSummaryDialog : public GenericDialog {
 public:
  LevelSummaryDialog() : LevelSummaryDialog("", ButtonData::OK()) {}

  engine::Signal<> closeSignal;

 protected:
  LevelSummaryDialog(std::string title, ButtonData::List buttons)
      : GenericDialog(std::move(title), "", std::move(buttons)) {}

  void init() override;
  virtual std::string getTrackingScreenName() const { return "s_level_summary"; }

  bool shouldDrawBodyBg() const override { return true; }
  void drawBody() override;
  virtual bool shouldShowLevelUpAnimation() const { return false; }
  virtual std::string getMessage() const;
  void drawMessage();

  void handleButtonPress(int /*index*/) override { closeSignal.dispatch(); }
  void handleBgPress() override { closeSignal.dispatch(); }
};

/// Tells that something waits for a higher level.
class LevelSummaryDialogNeedHigher : public LevelSummaryDialog {
 public:
  explicit LevelSummaryDialogNeedHigher(int requiredLevel) : requiredLevel_(requiredLevel) {}

 protected:
  std::string getTrackingScreenName() const override { return "s_level_need_higher"; }
  void drawBody() override;
  std::string getMessage() const override;

 private:
  const int requiredLevel_;
};

}  // namespace tarso
