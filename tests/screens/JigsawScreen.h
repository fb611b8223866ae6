#pragma once

#include <string>

#include "engine/data/Jobs.h"
#include "models/levels/LevelModel.h"
#include "models/packs/PackDataManager.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"
#include "screens/dialogs/PopupManager_MQ.h"
#include "tests/GameScreen.h"
#include "ui/GlobalLayers.h"

namespace tarso {

/// Screens of the packaged jigsaw edition, below its real popups.
struct JigsawScreen : GameScreen {
  JigsawScreen() : GameScreen(PACKAGES + std::string("/package-MQ")) {
    restart("MQ");
    engine::provide<PopupManager, PopupManager_MQ>();
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::MAIN_MENU_ASSETS);
    Backgrounds::instance().loadMenuBgTexture();
    engine::Jobs::instance().finishAll();
    PackDataManager::instance().loadPackList();
    GlobalLayers& layers = GlobalLayers::instance();
    layers.addTo(stage());
    PopupManager::instance().initialise(layers.screenHolder, layers.secondaryScreenHolder,
                                        layers.dialogHolder);
    LevelModel::instance();  // which hears of the pieces
  }

  /// Once nothing fades any more.
  bool shows(const char* text) {
    driver().wait(0.3);
    return driver().find(text);
  }
};

}  // namespace tarso
