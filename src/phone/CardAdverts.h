#pragma once

#include "engine/device/Adverts.h"

namespace tarso {

/// Adverts for a desktop, which has none: a card with a countdown, after which it closes. There is
/// always another.
class CardAdverts : public engine::Adverts {
 public:
  static constexpr int SECONDS = 5;

  bool isSupported(const std::string& /*network*/) const override { return true; }
  void start(const std::string& network, const std::string& account,
             const std::string& player) override;
  std::shared_ptr<engine::AdvertUnit> unit(const std::string& network, engine::AdvertKind kind,
                                           const std::string& id) override;
};

}  // namespace tarso
