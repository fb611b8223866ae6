#pragma once

#include "gameeditor/wizard/EditorWizardChoicePage.h"

namespace tarso {

/// Asks whether others than the maker's friends may see a puzzle: "private" or "public".
class EditorWizardPrivacyPage : public EditorWizardChoicePage {
 public:
  EditorWizardPrivacyPage()
      : EditorWizardChoicePage("IS IT SUITABLE FOR THE PUBLIC?", "(Daily Puzzle)",
                               ButtonData::listFromLabels({"NO", "YES"}), {"private", "public"}) {}
};

}  // namespace tarso
