/*
 * Offers to reveal the edges for a video or for coins, with a signal for each, so that the
 * listener knows whether payment is still due.
 */
#include "game/menus/HintMenu_ClassicJigsaw.h"

#include "locaisation/Lang.h"
#include "models/economy/VideoAdsModel.h"

namespace tarso {

void HintMenu_ClassicJigsaw::initFreeHint() {
  if (VideoAdsModel::instance().noAdsVIP()) return;
  // Without a video at hand the row stays visible but disabled.
  addButton({.label = Lang::t("HINT_REVEAL_EDGES"), .videoIcon = true, .disabled = !canVideoPay()},
            {this, [this] { revealEdgesVideoSignal.dispatch(); }});
}

void HintMenu_ClassicJigsaw::initTypesSpecificButtons() {
  // Nobody is asked to pay for edges that were already revealed when the menu was made.
  if (status_.jigsawEgdesRevealed) return;
  addPricedButton(Lang::t("HINT_REVEAL_EDGES"), SoftCurrencyKeys::CURRENCY_COST_REVEAL_EDGES,
                  {this, [this] { revealEdgesSignal.dispatch(); }}, true);
}

}  // namespace tarso
