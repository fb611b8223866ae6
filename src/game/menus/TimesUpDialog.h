#pragma once

#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// The countdown of a jigsaw has run out: go on for a video, or begin again. It can be pressed once
/// it has come in, and leaves only by its own choices.
class TimesUpDialog : public GenericDialog {
 public:
  TimesUpDialog() : TimesUpDialog(canKeepPlaying()) {}

  engine::Signal<> continueSignal;
  engine::Signal<> tryAgainSignal;
  engine::Signal<> maybeLaterSignal;

 protected:
  void init() override;
  void drawSoftClose() override;
  void handleButtonPress(int index) override;
  void handleBgPress() override {}

 private:
  explicit TimesUpDialog(bool showsContinue);
  static bool canKeepPlaying();
  static ButtonData::List buttonsOf(bool showsContinue);

  const bool showingContinue_;
  bool enabled_ = false;
};

}  // namespace tarso
