/*
 * Puts a spinning globe in place of the disc and leaves the clue content empty. The globe tells
 * when its entry is over, and that opens the card to taps.
 */
#include "screens/cluescreens/ClueScreenRegion.h"

#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Texture.h"
#include "screens/cluescreens/SpinningGlobe.h"

namespace tarso {

ClueScreenRegion::ClueScreenRegion(ClueData clueData, std::shared_ptr<engine::Texture> globeTexture)
    : ClueScreen(std::move(clueData),
                 SkinTheme::instance().getBoolean(ThemeKeys::USE_INVERSE_ON_JIGSAW_CLUE_SCREEN)),
      globeTexture_(std::move(globeTexture)) {}

// The texture sets the size, so it must not be null.
double ClueScreenRegion::largeRadius() const { return globeTexture_->height() / 2; }

engine::Point ClueScreenRegion::holderCentre() const {
  // In landscape the tooltips of the far north need the room above.
  return {Dimentions::GAME_WIDTH / 2,
          Dimentions::GAME_HEIGHT * (Dimentions::IS_LANDSCAPE ? 0.5 : 0.45)};
}

std::shared_ptr<engine::DisplayObject> ClueScreenRegion::createCircle(double /*radius*/) {
  // Each layout makes a new globe, and globe_ follows it, so tweenMainContent() moves the one on
  // show.
  globe_ =
      engine::make<SpinningGlobe>(globeTexture_, clueData().regionCode, clueData().gameModeTypes);
  globe_->enter(false);
  return globe_;
}

/// The globe tells it all.
std::shared_ptr<engine::DisplayObject> ClueScreenRegion::createClueContent() const {
  return engine::make<engine::Sprite>();
}

void ClueScreenRegion::tweenMainContent() {
  // There is no test of the state, so the globe also enters on a card that starts in Clue.
  globe_->enter(true, {this, &ClueScreenRegion::enterState, State::Clue});
}

/// The spin is cut short.
void ClueScreenRegion::onResize() {
  // The state is set before layOut(), which builds by it. The new globe gets no callback that
  // could do it later.
  if (hasAnimatedIn()) enterState(State::Clue);
  layOut();
}

}  // namespace tarso
