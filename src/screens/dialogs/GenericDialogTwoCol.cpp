/*
 * Lays the buttons out two to a row, moving the shared cursor only when a row is full or the list
 * ends.
 */
#include "screens/dialogs/GenericDialogTwoCol.h"

namespace tarso {

void GenericDialogTwoCol::drawButtons(const ButtonData::List& buttons) {
  // (295 - 14 - 7) / 2 = 137, so the right column begins at 151.
  constexpr double WIDTH = (PANEL_WIDTH - 2 * OUTER_PADDING - INNER_PADDING) / 2;
  for (std::size_t i = 0; i < buttons.size(); ++i) {
    const bool isRight = i % 2 == 1;
    addButton(buttons, i, OUTER_PADDING + (isRight ? WIDTH + INNER_PADDING : 0), yOffset_, WIDTH);
    if (isRight || i + 1 == buttons.size()) yOffset_ += getButtonHeight() + INNER_PADDING;
  }
}

}  // namespace tarso
