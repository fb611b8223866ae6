/*
 * Lays out a panel from top to bottom, with height_ as the running position that getPanelHeight()
 * returns in the end. Texts, code and buttons push it down by their room and a gap. The buttons
 * only dispatch signals, so copying and closing are the owner's work.
 */
#include "screens/dialogs/CopyCodeDialog.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"
#include "resources/Fonts.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {

void CopyCodeDialog::drawContent() {
  constexpr double CODE_HEIGHT = 50;
  const SkinTheme& theme = SkinTheme::instance();
  const auto textFormat =
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALL, theme.getColour(ThemeKeys::PANEL_TEXT_COLOUR));
  const auto bg = addContentBg();
  height_ = OUTER_PADDING + 10;
  height_ += addText("Here's the puzzle code:", textFormat, height_)->height() + 10;
  const auto code = addText(
      engine::toUpper(code_),
      Fonts::getTextFormat(Fonts::FONT_SIZE_LARGE, theme.getColour(ThemeKeys::PANEL_TITLE_COLOUR)),
      height_);
  // Centred in its fixed room of 50: a code 30 high starts 10 lower.
  code->setY(height_ + (CODE_HEIGHT - code->height()) / 2);
  height_ += CODE_HEIGHT + 14;
  height_ += addText("Copy, keep it, Tweet it, post it.\nNow's your chance before you lose it.",
                     textFormat, height_)
                 ->height() +
             18;
  // Set only now, when the texts above have been measured; the buttons are not counted in it.
  bg->setHeight(height_ - OUTER_PADDING);
  height_ += INNER_PADDING;
  addButton("COPY CODE", copied);
  addButton("FINISHED", finished);
}

void CopyCodeDialog::addButton(const char* label, engine::Signal<>& signal) {
  // The signal is a member of this dialog, so the captured reference lives as long as the dialog
  // does.
  addWideButton(label, height_)->released.add(this, [&signal] { signal.dispatch(); });
  height_ += BUTTON_HEIGHT + INNER_PADDING;
}

}  // namespace tarso
