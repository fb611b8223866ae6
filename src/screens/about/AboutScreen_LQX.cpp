/*
 * Puts the product and one block of credits on the papers.
 */
#include "screens/about/AboutScreen_LQX.h"

#include "appearance/Colours.h"
#include "resources/Fonts.h"

namespace tarso {

double AboutScreen_LQX::drawTexts() {
  drawProduct("Tarso Word Puzzle", Fonts::FONT_SIZE_MEDIUM);
  addText("Created by Mirka Toivonen\nAudio by Jonas Wilde", Fonts::FONT_SIZE_MEDIUM, 112);
  // A fixed end, whatever the texts' height; the links start at 203.
  return 185;
}

engine::Colour AboutScreen_LQX::getFooterButtonColour() const { return Colours::WHITE; }

}  // namespace tarso
