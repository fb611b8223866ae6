#include "game/menus/HintMenu_MQ.h"

#include "game/GameInitData.h"
#include "locaisation/Lang.h"
#include "persistance/store/StoreHintTokens.h"

namespace tarso {

void HintMenu_MQ::initTypesSpecificButtons() {
  const std::string label = Lang::t("HINT_REVEAL_EDGES");
  const int tokens = StoreHintTokens::instance().getTokens();
  if (launch().isStarterPack()) {
    addButton({.label = label}, {this, [this] { revealEdgesSignal.dispatch(); }});
  } else if (tokens > 0) {
    addButton({.label = label + " (" + std::to_string(tokens) + ")"},
              {this, [this] {
                 StoreHintTokens::instance().spendTokens(1);
                 revealEdgesSignal.dispatch();
               }});
  } else {
    HintMenu_ClassicJigsaw::initFreeHint();
  }
}

}  // namespace tarso
