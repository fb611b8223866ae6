#include "engine/device/ScriptedDevice.h"

#include "engine/data/Jobs.h"

namespace engine {
void ScriptedPhotoLibrary::pick() {
  Jobs::instance().post(this, [this] {
    if (photo.empty())
      cancelled.dispatch();
    else
      picked.dispatch(photo);
  });
}

}  // namespace engine
