#pragma once

#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// How a clue is hidden from players until they ask for it. Each button shows one way.
class MysteryClueDialog : public GenericDialog {
 public:
  explicit MysteryClueDialog(const std::vector<std::string>& buttonLabels);

  engine::Signal<> cancelSignal;

 protected:
  void drawSoftClose() override;
  void handleBgPress() override { cancelSignal.dispatch(); }
};

}  // namespace tarso
