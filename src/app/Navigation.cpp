#include "app/Navigation.h"

#include "app/Screens.h"

namespace tarso {

bool Navigation::handleInternalAction(const std::string& /*action*/, const engine::Json& /*value*/,
                                      const std::string& /*puzzleReferer*/) {
  return false;
}

void Navigation::handleTryAnotherPack() {
  screens_.transitThen({this, [this] { screens_.loadAssetsThenShowMainMenu(); }});
}

}  // namespace tarso
