/*
 * Offers the covers shown between screens and the busy overlay in their different looks. The
 * covers are set up through static fields, so a button writes the configuration just before it
 * makes its screen. The overlay is a single shared instance that gets its look with the call.
 */
#include "appearance/BackgroundNames.h"
#include "engine/motion/DelayedCall.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "resources/Backgrounds.h"
#include "screens/transit/BusyIndicator.h"
#include "screens/transit/TransitScreen.h"
#include "ui/GlobalLayers.h"

namespace tarso {
namespace {

using engine::make;

const GalleryScene COVERS(
    "Covers between screens",
    [](GalleryPage& page) {
      Backgrounds::instance().loadBgTexture(BackgroundNames::getBgTextureByIndex(0, false, true));
      TransitConfig::oldClueLabel = "CLUE";
      TransitConfig::oldClueString = "Found in a toolbox";
      const auto offer = [&page](const char* label, std::optional<TransitConfig> config) {
        page.offer(label, [&page, config] {
          // Written at every press, also when empty, so that "plain" doesn't inherit the
          // configuration of the cover before it. An empty optional is a different case from the
          // default TransitConfig of "ground".
          TransitScreen::transitConfig = config;
          const auto cover = page.cover(make<TransitScreen>());
          cover->enter();
          cover->setText("Downloading 40%");
          // The cover takes itself away: exit starts after the delay, and its completion destroys
          // the screen.
          engine::delay(3, cover.get(), &TransitScreen::exit);
          cover->exitComplete.add(cover.get(), &TransitScreen::destroy);
        });
      };
      offer("plain", std::nullopt);
      offer("puzzles", TransitConfig{.type = TransitTypes::BETWEEN_PACK_PUZZLES,
                                     .headerText = "TRAVEL 1",
                                     .puzzleNumber = 7});
      offer("shuffles", TransitConfig{.type = TransitTypes::BETWEEN_SHUFFLES});
      offer("ground", TransitConfig{});
    },
    Atlases::GAME_ASSETS);

const GalleryScene BUSY("Busy overlay", [](GalleryPage& page) {
  const auto offer = [&page](const char* label, const BusyLook& look) {
    // Copies look, since the reference is to a temporary that is gone before the button is
    // pressed.
    page.offer(label, [look] {
      BusyOverlay& overlay = BusyOverlay::instance();
      overlay.show(look, {&overlay, &BusyOverlay::hide});
    });
  };
  offer("on the menu's ground", {});
  offer("over the game", {.showBackground = false, .showBlackScreen = true});
  offer("clear", {.showBackground = false});
});

}  // namespace
}  // namespace tarso
