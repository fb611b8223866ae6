/*
 * Builds a still picture of the game from a TransitConfig, in the order ground, foreground,
 * header, so that later parts lie above earlier ones. Subclasses change the ground or the
 * foreground and leave init() as it is.
 */
#include "screens/transit/TransitScreenContent.h"

#include <algorithm>

#include "appconfig/CommonConfig.h"
#include "appconfig/GameConfig.h"
#include "appearance/Dimentions.h"
#include "resources/Backgrounds.h"
#include "ui/header/HeaderCurrencyView.h"
#include "ui/header/HeaderViewGame.h"

namespace tarso {

using D = Dimentions;

void TransitScreenContent::init() {
  Sprite::init();
  addChild(createBackdrop());
  drawForeground();
  if (!config_.hideHeader) drawHeader();
}

std::shared_ptr<engine::DisplayObject> TransitScreenContent::createBackdrop() const {
  const Backgrounds& backgrounds = Backgrounds::instance();
  // The ground of the next puzzle may still be on its way when the screen is turned.
  if (!backgrounds.getGameBgTexture()) return backgrounds.createMenuBg();
  const int usual = GameConfig::instance().getPlayAreaSize(std::nullopt);
  // Only a negative count stands for the usual size; rows and columns are decided separately.
  const auto cells = [usual](int count) { return count < 0 ? usual : count; };
  const auto ground = backgrounds.createGameBg(cells(config_.cols) * CommonConfig::GRID_SIZE,
                                               cells(config_.rows) * CommonConfig::GRID_SIZE);
  // The larger factor fills the screen in both directions: a ground of 500 by 400 on a screen of
  // 1000 by 600 is doubled to 1000 by 800, and centring lets 100 stick out above and below.
  ground->setScale(std::max(D::GAME_WIDTH / ground->width(), D::GAME_HEIGHT / ground->height()));
  engine::centreIn(*ground, {0, 0, D::GAME_WIDTH, D::GAME_HEIGHT});
  return ground;
}

void TransitScreenContent::drawHeader() {
  const auto header = addChild(HeaderViewGame::instantiate(false, true));
  header->setContent(config_.headerText);
  if (config_.hideCurrency) header->currencyView()->setVisible(false);
}

}  // namespace tarso
