#pragma once

#include "engine/device/Device.h"
#include "screens/dialogs/PopupManager.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/GlobalLayers.h"

namespace tarso {

/// Where games come from a store, unless a test says otherwise.
class StoreDevice : public engine::Device {
 public:
  bool hasStore() const override { return isStoreThere; }
  bool isStoreThere = true;
};

/// The game's layers with the host of its popups.
class PopupFixture : public WidgetFixture {
 protected:
  PopupFixture() { start("KT"); }

  void start(const char* edition) {
    restart(edition);
    device = engine::provide<engine::Device, StoreDevice>();
    layers().addTo(stage());
    popups().initialise(layers().screenHolder, layers().secondaryScreenHolder,
                        layers().dialogHolder);
  }

  static PopupManager& popups() { return PopupManager::instance(); }
  static GlobalLayers& layers() { return GlobalLayers::instance(); }

  // Once nothing fades any more.
  bool sees(const char* text) {
    driver().wait(0.3);
    return driver().find(text) != nullptr;
  }
  bool press(const char* text) { return sees(text) && driver().tapOn(text); }

  std::shared_ptr<StoreDevice> device;
};

}  // namespace tarso
