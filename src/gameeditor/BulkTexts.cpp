/*
 * Picks one puzzle's text out of a pasted list and keeps the list for the others.
 */
#include "gameeditor/BulkTexts.h"

#include "engine/base/Text.h"
#include "gameeditor/wizard/EditorWizardCluePage.h"

namespace tarso {

std::string BulkTexts::entryFor(int puzzleIndex, const std::vector<std::string>& list) {
  const bool isListed = puzzleIndex >= 0 && puzzleIndex < static_cast<int>(list.size());
  return isListed ? list[static_cast<std::size_t>(puzzleIndex)] : "";
}

std::string BulkTexts::readClue(const std::string& typed, int puzzleIndex) {
  std::vector<std::string> parts = engine::split(typed, ';');
  if (!typed.starts_with(MARKER) || parts.size() < 2) return typed;
  auto& list = EditorWizardCluePage::QUICK_BULK_EDIT_CLUE_LIST;
  // Drops the marker in front and whatever follows the last semicolon, so that only the clues
  // between them remain.
  list.assign(parts.begin() + 1, parts.end() - 1);
  return entryFor(puzzleIndex, list);
}

}  // namespace tarso
