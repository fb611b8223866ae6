#pragma once

#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// Offers one puzzle of a pack that the player doesn't have. Only its button and the line below
/// close it.
class SneakPeekOffer : public GenericDialog {
 public:
  /// Of a pack of the pack list.
  explicit SneakPeekOffer(const std::string& packId);

  engine::Signal<> closedSignal;  ///< maybe later

 protected:
  void drawBody() override;
  void drawSoftClose() override;

 private:
  const std::string packId_;
};

}  // namespace tarso
