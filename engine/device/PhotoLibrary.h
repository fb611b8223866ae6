#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"
#include "engine/device/Authorisation.h"
#include "engine/platform/Bitmap.h"

namespace engine {

/// The player's own pictures.
///
///     pick()  ->  picked(photo) or cancelled()
///     load(photo, 1024)  ->  loaded(bitmap) or loadFailed(message)
class PhotoLibrary : public Object {
 public:
  static PhotoLibrary& instance();

  virtual Authorisation authorisation() const { return Authorisation::Authorised; }
  virtual void requestAuthorisation();
  Signal<> authorisationChanged;

  /// Lets the player choose one picture, which is named by a text of the device's own.
  virtual void pick();
  Signal<const std::string&> picked;
  Signal<> cancelled;

  /// Made as small as still covers a square of `side` pixels, and panoramas smaller. Never larger.
  virtual void load(const std::string& photo, int side);
  Signal<std::shared_ptr<const Bitmap>> loaded;
  Signal<const std::string&> loadFailed;
};

}  // namespace engine
