/*
 * Imitates a share sheet that stays open until end() is called, and a photo picker that answers
 * from a field through Jobs.
 */
#include "engine/device/ScriptedDevice.h"

#include "engine/data/Jobs.h"

namespace engine {

void ScriptedShareSheet::share(const ShareContent& content) {
  shared.push_back(content);
  isOpen_ = true;
}

bool ScriptedShareSheet::end(End way, const std::string& program) {
  // Marked as closed before anyone is told, so that a listener may share again and find the new
  // sheet still open afterwards.
  if (!std::exchange(isOpen_, false)) return false;
  if (way == End::Completed) completed.dispatch(program);
  if (way == End::Cancelled) cancelled.dispatch();
  if (way == End::Failed) failed.dispatch();
  closed.dispatch();
  return true;
}

void ScriptedPhotoLibrary::pick() {
  Jobs::instance().post(this, [this] {
    if (photo.empty())
      cancelled.dispatch();
    else
      picked.dispatch(photo);
  });
}

}  // namespace engine
