#include "appconfig/GameConfig.h"

#include "appconfig/Edition.h"
#include "engine/base/Services.h"

namespace tarso {

namespace {
constexpr int PLAY_AREA_SIZE = 34;
constexpr int LARGE_PLAY_AREA_SIZE = 56;
}  // namespace

GameConfig& GameConfig::instance() {
  return engine::service<GameConfig>(
      &constructByEdition<GameConfig, GameConfig_Classic, GameConfig_LQX, GameConfig_MQ>);
}

bool GameConfig::shouldUseLargePlayArea(const PlayAreaNeeds& needs) const {
  return needs.isJigsaw || needs.packUsesLargeBgs || needs.isLarge || needs.isJumbo ||
         needs.fromPuzzleEditor;
}

int GameConfig::getPlayAreaSize(const std::optional<PlayAreaNeeds>& needs) const {
  return !needs || shouldUseLargePlayArea(*needs) ? LARGE_PLAY_AREA_SIZE : PLAY_AREA_SIZE;
}

}  // namespace tarso
