#pragma once

#include <memory>
#include <string>

#include "engine/base/Services.h"
#include "engine/base/Signal.h"
#include "engine/device/Authorisation.h"

namespace engine {

enum class AdvertKind {
  Rewarded,  ///< a video that the player chose to see
  Interstitial,
};

/// One place for adverts of a network. This base never has one.
class AdvertUnit : public Object {
 public:
  enum class Event { Loaded, LoadFailed, Opened, Closed, ShowFailed };
  Signal<Event> happened;

  virtual bool isLoaded() const { return false; }
  virtual bool isLoading() const { return false; }
  virtual void load() {}
  /// False when it refuses at once; all else is told by `happened`.
  virtual bool show() { return false; }
};

/// The advert networks of this device. This base is the whole truth on a desktop: there are none.
class Adverts : public Object {
 public:
  static Adverts& instance() { return service<Adverts>(); }

  virtual bool isSupported(const std::string& /*network*/) const { return false; }

  /// `started` tells when the network is ready, and never for one that is not supported.
  virtual void start(const std::string& /*network*/, const std::string& /*account*/,
                     const std::string& /*player*/) {}
  Signal<const std::string&> started;

  virtual std::shared_ptr<AdvertUnit> unit(const std::string& /*network*/, AdvertKind /*kind*/,
                                           const std::string& /*id*/ = {}) {
    return make<AdvertUnit>();
  }

  /// With the game, when it goes to the background and comes back.
  virtual void pause() {}
  virtual void resume() {}

  /// Whether networks may tell players apart by an identifier of the device.
  virtual Authorisation identifierAuthorisation() const { return Authorisation::Denied; }
  virtual void requestIdentifierAuthorisation() {}
  Signal<> identifierAuthorisationChanged;
};

}  // namespace engine
