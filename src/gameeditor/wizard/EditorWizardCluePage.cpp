#include "gameeditor/wizard/EditorWizardCluePage.h"

#include <algorithm>

#include "appconfig/DevBuild.h"
#include "appearance/Dimentions.h"
#include "engine/base/Text.h"
#include "gameeditor/wizard/EditorWizardClueUI.h"
#include "screens/dialogs/HideWhenShowingPopup.h"
#include "utils/MysteryClueUtils.h"
#include "utils/StringUtils.h"

namespace tarso {

EditorWizardCluePage::EditorWizardCluePage(std::string clue, std::string returnKeyLabel,
                                           bool allowedToBeBlank)
    : TextEnterScreen(std::move(returnKeyLabel), allowedToBeBlank), clue_(std::move(clue)) {}

void EditorWizardCluePage::handleAdded() {
  chooser_ = engine::make<EditorWizardClueUI>();
  TextEnterScreen::handleAdded();
  addChild(chooser_);  // above the panel's ground
  hideWhenShowingPopup(*contentPanel());
  chooser_->mysteryCreatedSignal.add(
      this, [this](const std::string& clue) { doneSignal.dispatch(clue); });
  chooser_->updateClue(engine::toUpper(getTextInput().text()));
}

void EditorWizardCluePage::drawContent() {
  const bool isAdmin = DevBuild::instance().adminMode();
  drawLabelAndInput(
      {.label1 = "WHAT'S THE CLUE?",
       .inputValue = MysteryClueUtils::getActualFromEncoded(clue_),
       .maxChars = isAdmin ? -1 : 25,
       .restrict = std::string(STANDARD_RESTRICT_CLUE_CHARACTERS) + (isAdmin ? ";" : "")});
}

void EditorWizardCluePage::onResize() {
  constexpr double ROOM_FOR_CHOOSER = 68;
  TextEnterScreen::onResize();
  chooser_->onResize();
  if (Dimentions::IS_LANDSCAPE) return;
  contentPanel()->setY(std::max(contentPanel()->y(), Dimentions::HEADER_HEIGHT + ROOM_FOR_CHOOSER));
}

void EditorWizardCluePage::handleInputUpdated() {
  chooser_->updateClue(engine::toUpper(getTextInput().text()));
  TextEnterScreen::handleInputUpdated();
}

void EditorWizardCluePage::handleOkPress() {
  if (!hasSeenInstructions_ &&
      EditorWizardClueUI::needsInstructions(engine::toUpper(getTextInput().text()))) {
    hasSeenInstructions_ = true;
    return chooser_->showInstructions();
  }
  doneSignal.dispatch(typedClue());
}

/// Blanks would make a card with nothing on it.
bool EditorWizardCluePage::isAcceptable() const {
  return TextEnterScreen::isAcceptable() &&
         (DevBuild::instance().adminMode() || !typedClue().empty());
}

std::string EditorWizardCluePage::typedClue() const {
  const std::string text = StringUtils::trim(getTextInput().text());
  // Left as it was found, it is still the same mystery.
  if (text == MysteryClueUtils::getActualFromEncoded(clue_)) return clue_;
  // Else a question mark in front would turn every small letter into a hidden one.
  const bool looksEncoded = MysteryClueUtils::isMysteryClue(text);
  return looksEncoded && !DevBuild::instance().adminMode() ? engine::toUpper(text) : text;
}

}  // namespace tarso
