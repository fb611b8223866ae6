/*
 * Turns the first button press into okSignal, and the text line or, where allowed, a tap beside
 * the panel into noThanksSignal.
 */
#include "screens/dialogs/OfferNoThanksDialog.h"

namespace tarso {

void OfferNoThanksDialog::init() {
  GenericDialog::init();
  buttonPressed.addOnce(this, [this] { okSignal.dispatch(); });
}

void OfferNoThanksDialog::drawSoftClose() {
  addNoThanksButton(noThanksText_, engine::Callback<>(this, [this] { noThanksSignal.dispatch(); }));
}

void OfferNoThanksDialog::handleBgPress() {
  if (treatBgAsNoThanks_) noThanksSignal.dispatch();
}

}  // namespace tarso
