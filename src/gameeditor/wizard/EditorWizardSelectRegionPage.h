#pragma once

#include "gameeditor/wizard/EditorWizardChoicePage.h"

namespace tarso {

/// Asks which part of the world a photo shows, and answers its code, or MORE for all the others.
class EditorWizardSelectRegionPage : public EditorWizardChoicePage {
 public:
  static constexpr char MORE[] = "more";

  EditorWizardSelectRegionPage();
};

}  // namespace tarso
