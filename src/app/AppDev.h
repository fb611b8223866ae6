#pragma once

#include "app/App.h"

namespace tarso {

/// The game for those who write the puzzles of its packs. In admin mode, which begins with the
/// admins' code, a pack's list and the editor change the pack itself: see PackAuthoring.
class AppDev : public App {
 protected:
  void initStagingLabel() override;
  std::shared_ptr<Navigation> createNavigation() override;
};

}  // namespace tarso
