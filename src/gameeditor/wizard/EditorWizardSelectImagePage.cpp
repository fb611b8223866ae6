#include "gameeditor/wizard/EditorWizardSelectImagePage.h"

#include <utility>

#include "engine/device/PhotoLibrary.h"
#include "ports/BusyOverlay.h"

namespace tarso {

using engine::Authorisation;
using engine::PhotoLibrary;

void EditorWizardSelectImagePage::init() {
  Sprite::init();
  addedToStage.addOnce(this, &EditorWizardSelectImagePage::checkAuthorisationStatus);
}

void EditorWizardSelectImagePage::checkAuthorisationStatus() {
  PhotoLibrary& photos = PhotoLibrary::instance();
  const Authorisation status = photos.authorisation();
  if (status == Authorisation::Authorised) return browseForImage();
  if (status == Authorisation::Denied) return deniedSignal.dispatch();
  photos.authorisationChanged.addOnce(this, &EditorWizardSelectImagePage::checkAuthorisationStatus);
  photos.requestAuthorisation();
}

void EditorWizardSelectImagePage::browseForImage() {
  PhotoLibrary& photos = PhotoLibrary::instance();
  photos.picked.addOnce(this, &EditorWizardSelectImagePage::loadAsset);
  photos.cancelled.addOnce(this, [this] { cancelSignal.dispatch({}); });
  photos.pick();
}

void EditorWizardSelectImagePage::loadAsset(const std::string& photo) {
  isLoading_ = true;
  BusyOverlay::instance().show({.showBackground = false, .showBlackScreen = true});
  PhotoLibrary& photos = PhotoLibrary::instance();
  photos.loaded.addOnce(this, [this](const std::shared_ptr<const engine::Bitmap>& bitmap) {
    stopLoading();
    doneSignal.dispatch(bitmap);
  });
  photos.loadFailed.addOnce(this, [this](const std::string& reason) {
    stopLoading();
    cancelSignal.dispatch(reason);
  });
  photos.load(photo, IMAGE_SIZE);
}

void EditorWizardSelectImagePage::stopLoading() {
  if (std::exchange(isLoading_, false)) BusyOverlay::instance().hide();
}

void EditorWizardSelectImagePage::destroy() {
  stopLoading();
  Sprite::destroy();
}

}  // namespace tarso
