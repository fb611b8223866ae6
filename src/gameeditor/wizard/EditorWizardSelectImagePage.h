#pragma once

#include <memory>
#include <string>

#include "engine/display/Sprite.h"

namespace engine {
class Bitmap;
}

namespace tarso {

/// Lets the player pick one of his photos, once it is on the stage. It has no look of its own: what
/// he sees is the device's. It ends with one of the signals.
class EditorWizardSelectImagePage : public engine::Sprite {
 public:
  static constexpr int IMAGE_SIZE = 1024;  ///< pixels of the shorter side, at most

  engine::Signal<std::shared_ptr<const engine::Bitmap>> doneSignal;
  engine::Signal<> deniedSignal;                    ///< the game may not see his photos
  engine::Signal<const std::string&> cancelSignal;  ///< with what went wrong, or nothing

  void destroy() override;

 protected:
  void init() override;

 private:
  void checkAuthorisationStatus();
  void browseForImage();
  void loadAsset(const std::string& photo);
  void stopLoading();

  bool isLoading_ = false;
};

}  // namespace tarso
