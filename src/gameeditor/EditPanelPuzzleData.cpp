/*
 * Edits a puzzle's texts, each input tied to its member of Texts by a pointer to member. A single
 * loop can thus read all inputs back on UPDATE.
 */
#include "gameeditor/EditPanelPuzzleData.h"

#include <cmath>

#include "appconfig/CommonConfig.h"
#include "engine/controls/TextInput.h"

namespace tarso {

void EditPanelPuzzleData::addInputs() {
  const auto add = [this](const char* label, int column, int row, std::string Texts::*text) {
    // The second column starts at floor(87.5 + 45) = 132, after a short input and the space for
    // its label.
    const double x = column * std::floor(INPUT_WIDTH_SHORT + 45);
    // The first two rows have room for two inputs side by side; the others take the full width.
    const bool isShort = row < 2;
    const auto field = addInput(label, {x, row * INPUT_SPACING},
                                isShort ? INPUT_WIDTH_SHORT : INPUT_WIDTH_LONG, texts_.*text);
    inputs_.push_back({text, field});
    return field;
  };
  add("CLUE:", 0, 0, &Texts::clue);
  add("PIC CLUE:", 1, 0, &Texts::clueTextureName);
  add("JIG NAME:", 1, 1, &Texts::jigsawTextureName);
  add("RES HEAD:", 0, 2, &Texts::resultsHeader)->setMaximum(CommonConfig::RESULTS_TEXT_MAX_CHARS);
  add("RES BODY:", 0, 3, &Texts::resultsText)->setMaximum(CommonConfig::RESULTS_TEXT_MAX_CHARS);
  add("RES LINK:", 0, 4, &Texts::resultsLink);
}

void EditPanelPuzzleData::handleUpdatePress() {
  for (const Input& input : inputs_) texts_.*input.text = input.field->text();
  const Texts typed = texts_;  // the form may go meanwhile
  updated.dispatch(typed);
}

}  // namespace tarso
