/*
 * Shows the tooltip, if there is one, as soon as the header is built.
 */
#include "ui/header/HeaderViewUpsell.h"

#include "ui/header/HeaderCurrencyView.h"

namespace tarso {

void HeaderViewUpsell::init() {
  HeaderView::init();
  // An empty text leaves currencyView() alone, which is null in a header without counters.
  if (!tooltipText_.empty()) currencyView()->showTooltip(tooltipText_);
}

}  // namespace tarso
