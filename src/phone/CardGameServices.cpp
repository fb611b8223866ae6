#include "phone/CardGameServices.h"

#include <map>

#include "appconfig/PlatformConfig.h"
#include "locaisation/Lang.h"
#include "phone/PhoneCard.h"

namespace tarso {

namespace {

/// What the card calls an achievement; its own name for those that nobody described.
std::string describe(const std::string& id) {
  static const std::map<std::string, std::string> DESCRIPTIONS = {
      {"animals1", "Animals"},   {"travel1", "Travel"},   {"planetearth1", "Planet Earth"},
      {"humanity1", "Humanity"}, {"science1", "Science"},
  };
  for (const auto& [name, serviceId] : PlatformConfig::ACHIEVEMENTS_MAP) {
    const auto found = DESCRIPTIONS.find(name);
    if (id == serviceId && found != DESCRIPTIONS.end()) return found->second;
  }
  return id;
}

}  // namespace

void CardGameServices::showAchievements() {
  if (card_) return;
  std::string text;
  for (const std::string& id : unlockedAchievements()) text += describe(id) + "\n";
  card_ =
      engine::make<PhoneCard>(Lang::t("SETTINGS_ACHIEVEMENTS"), text.empty() ? "None yet" : text);
  card_->tapped.add(this, &CardGameServices::close);
}

void CardGameServices::close() {
  std::exchange(card_, nullptr)->destroy();
  achievementsClosed.dispatch();
}

}  // namespace tarso
