#pragma once

#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// An offer that can be declined by a line of text below its buttons.
class OfferNoThanksDialog : public GenericDialog {
 public:
  /// With `treatBgAsNoThanks` a tap beside the panel and the back key decline as well, else they do
  /// nothing. Without `noThanksText` the line reads "Close" in the player's language.
  OfferNoThanksDialog(std::string title, std::string caption, ButtonData::List buttons,
                      bool treatBgAsNoThanks = true, std::string noThanksText = {})
      : GenericDialog(std::move(title), std::move(caption), std::move(buttons)),
        treatBgAsNoThanks_(treatBgAsNoThanks),
        noThanksText_(std::move(noThanksText)) {}

  engine::Signal<> okSignal;  ///< told once, whatever is pressed after it
  engine::Signal<> noThanksSignal;

  // Of some offers.
  engine::Signal<> altOkSignal;     ///< the other way to accept
  engine::Signal<> completeSignal;  ///< the player has what he was offered

 protected:
  void init() override;
  void drawSoftClose() override;
  void handleBgPress() override;

 private:
  const bool treatBgAsNoThanks_;
  const std::string noThanksText_;
};

}  // namespace tarso
