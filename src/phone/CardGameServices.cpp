/*
 * Shows one achievements screen at a time and takes it down again. showAchievements() pairs pack
 * names with the unlocked ids and ties close() to the back signal and to the removal of the
 * screens below. So close() may be called more than once for a showing, and screen_ tells whether
 * there is still something to do.
 */
#include "phone/CardGameServices.h"

#include <array>
#include <string>
#include <vector>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/PlatformConfig.h"
#include "engine/base/Lists.h"
#include "phone/AchievementsScreen.h"
#include "ui/GlobalLayers.h"

namespace tarso {

namespace {

/// For which the achievements are given, in the order of PlatformConfig::ACHIEVEMENTS_MAP. Only the
/// partner edition has them.
constexpr std::array PACKS = {"Animals 1", "Travel 1", "Planet Earth 1", "Humanity 1", "Science 1"};
// The loop in showAchievements() reads both lists with one index.
static_assert(PACKS.size() == PlatformConfig::ACHIEVEMENTS_MAP.size());

}  // namespace

void CardGameServices::showAchievements() {
  if (screen_) return;
  std::vector<AchievementsScreen::Achievement> achievements;
  const auto earned = unlockedAchievements();
  // Other editions get an empty list, for which the screen has a row of its own.
  const bool hasPacks = AppConfig::APP_TYPE == CommonConfig::KT;
  for (std::size_t i = 0; hasPacks && i < PACKS.size(); ++i) {
    const std::string id = PlatformConfig::ACHIEVEMENTS_MAP[i].second;
    achievements.push_back({PACKS[i], engine::contains(earned, id)});
  }
  screen_ = engine::make<AchievementsScreen>(std::move(achievements));
  screen_->backSignal.add(this, &CardGameServices::close);
  const GlobalLayers& layers = GlobalLayers::instance();
  layers.secondaryScreenHolder->addChild(screen_);
  for (const auto& below : layers.screenHolder->children()) {  // a link may lead away from it
    below->removedFromStage.addOnce(this, &CardGameServices::close);
  }
}

void CardGameServices::close() {
  if (!screen_) return;
  // screen_ is emptied before destroy(), so that a call of close() during it returns at once and
  // achievementsClosed goes out once.
  std::exchange(screen_, nullptr)->destroy();
  achievementsClosed.dispatch();
}

}  // namespace tarso
