/*
 * Puts this edition's name, credits and thanks on the papers, each at a fixed height.
 */
#include "screens/about/AboutScreen_KT.h"

#include "appearance/Colours.h"
#include "resources/Fonts.h"

namespace tarso {

namespace {

constexpr double NAME_SIZE = 20;
constexpr const char* THANKED =
    "Ada Brandt\nTomas Leal\nIngrid Moe\nYusuf Demir\nClara Novak\nPeter Osei\nMai Tanaka\n"
    "Lucia Ferro\nSam Whitlock\nNora Lind\nAnton Reyes\nGreta Holm\nKofi Mensah\nElin Berg\n"
    "Rosa Marin\nHugo Petit\nVera Sokol\nand everyone who tried the first puzzles";

}  // namespace

double AboutScreen_KT::drawTexts() {
  drawProduct("Tarso Vormi", Fonts::FONT_SIZE_SMALL);
  // Below the headings of the papers.
  addText("Mirka Toivonen", NAME_SIZE, 124);
  addText("Jonas Wilde", NAME_SIZE, 178);
  addText(THANKED, NAME_SIZE, 232);
  // Not taken from addText(): a longer list of names does not move this end, and the links still
  // start 18 below it, at 717.
  return 699;
}

engine::Colour AboutScreen_KT::getFooterButtonColour() const { return Colours::FOOTER_GRAY; }

}  // namespace tarso
