#pragma once

#include "gameeditor/wizard/EditorWizardChoicePage.h"

namespace tarso {

/// Asks where the picture of a photo jigsaw comes from, and answers one of these.
class EditorWizardImportImagePage : public EditorWizardChoicePage {
 public:
  static constexpr char CAMERA[] = "camera";
  static constexpr char PHOTOS[] = "photos";
  static constexpr char SIMULATOR[] = "simulator";  ///< a packaged picture; on a desktop alone

  EditorWizardImportImagePage();
};

}  // namespace tarso
