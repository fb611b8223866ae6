#pragma once

#include <memory>

#include "engine/device/GameServices.h"

namespace tarso {

class PhoneCard;

/// The desktop's game services, with a card of what was earned. A tap closes it.
class CardGameServices : public engine::GameServices {
 public:
  void showAchievements() override;

 private:
  void close();

  std::shared_ptr<PhoneCard> card_;  // while it shows
};

}  // namespace tarso
