#pragma once

#include "engine/base/JsonForward.h"
#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// In which of its game modes a jigsaw is to be played.
class SelectGameModeDialog : public GenericDialog {
 public:
  /// The modes as the puzzle holds them, and how far the player is in each: a PuzzleCompleteStatus.
  SelectGameModeDialog(const std::vector<engine::Json>& modes, const std::vector<int>& statuses,
                       std::size_t maxModes = 3);

  /// Shows it as a popup, which goes once a mode or none is chosen.
  static void ask(const std::vector<engine::Json>& modes, const std::vector<int>& statuses,
                  int maxModes, const engine::Callback<int>& chosen);

  engine::Signal<int> modeSelectSignal;  ///< by its place among the modes
  engine::Signal<> cancelSignal;

 protected:
  std::shared_ptr<UIButtonBase> createButton(const std::shared_ptr<ButtonData>& data, double width,
                                             double height) override;
  void handleButtonPress(int index) override;
  void handleBgPress() override { cancelSignal.dispatch(); }
};

}  // namespace tarso
