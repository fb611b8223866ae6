#include "gameeditor/wizard/EditorWizardImportImagePage.h"

#include "appconfig/PlatformConfig.h"

namespace tarso {

namespace {

ButtonData::List sourceButtons() {
  const auto withIcon = [](const char* label, const char* icon) {
    const auto button = ButtonData::fromLabel(label);
    button->iconName = icon;
    return button;
  };
  ButtonData::List buttons = {withIcon("CAMERA", "IconCamera"), withIcon("PHOTOS", "IconPhotos")};
  if (PlatformConfig::IS_SIMULATOR) buttons.push_back(withIcon("SIMULATOR", "IconPhotos"));
  return buttons;
}

}  // namespace

EditorWizardImportImagePage::EditorWizardImportImagePage()
    : EditorWizardChoicePage("IMPORT IMAGE", "", sourceButtons(), {CAMERA, PHOTOS, SIMULATOR},
                             false) {}

}  // namespace tarso
