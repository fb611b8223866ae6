#pragma once

#include <memory>
#include <string>

#include "engine/device/Adverts.h"
#include "engine/device/Conduct.h"

namespace engine {

/// Networks whose adverts are over as soon as they have opened, and which may have none, refuse or
/// stay silent. Answers need Timers to go on.
class ScriptedAdverts : public Adverts {
 public:
  struct Manners {
    Conduct conduct;
    std::string soldOut;  ///< the network that has no adverts at present
  };
  const std::shared_ptr<Manners> manners = std::make_shared<Manners>();
  Authorisation authorisation = Authorisation::Denied;
  int loads = 0;  ///< how often any unit was asked to load

  bool isSupported(const std::string& /*network*/) const override { return true; }
  void start(const std::string& network, const std::string& account,
             const std::string& player) override;
  /// Rewarded videos are there without being loaded.
  std::shared_ptr<AdvertUnit> unit(const std::string& network, AdvertKind kind,
                                   const std::string& id) override;
  Authorisation identifierAuthorisation() const override { return authorisation; }
};

}  // namespace engine
