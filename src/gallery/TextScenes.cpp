/*
 * Puts text fields on gallery pages to show how alignment, shrinking, wrapping, scaling and
 * automatic sizing come out, and how the game's translated texts fit their places. Fields with a
 * fixed box lie on a paper-coloured quad of the box's size, so a text that leaves its box can be
 * seen. The table of places drives the language scene, one row for one box.
 */
#include "appearance/Colours.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "locaisation/Lang.h"
#include "resources/Fonts.h"

namespace tarso {
namespace {

using engine::HorizontalAlign;
using engine::make;
using engine::TextField;
using engine::VerticalAlign;

// Returns the field and not its holder, so that a caller can still change shrinking, wrapping or
// scale once the text is on the page. The quad is added first and therefore lies beneath the text.
std::shared_ptr<TextField> addText(GalleryPage& page, const std::string& caption,
                                   const std::string& text, const engine::TextFormat& format) {
  const auto holder = make<engine::Sprite>();
  holder->addChild(make<engine::Quad>(140, 50, Colours::ROW_PAPER));
  const auto field = holder->addChild(make<TextField>(140, 50, text, format));
  page.add(caption, holder);
  return field;
}

const GalleryScene TEXTS("Engine: texts", [](GalleryPage& page) {
  const auto format = [](double size, HorizontalAlign horizontal = HorizontalAlign::Centre,
                         VerticalAlign vertical = VerticalAlign::Centre) {
    return Fonts::getTextFormat(size, Colours::BLACK, horizontal, vertical);
  };
  const std::string sentence = "Two rows of letters meet";
  addText(page, "top left", sentence, format(18, HorizontalAlign::Left, VerticalAlign::Top));
  addText(page, "bottom right", sentence,
          format(18, HorizontalAlign::Right, VerticalAlign::Bottom));
  addText(page, "in the middle", sentence, format(18));
  addText(page, "made to fit", "THE LONGEST WORD OF ALL", format(34))->setShrinking(true);
  const auto line = addText(page, "one line made to fit", sentence, format(34));
  // With wrapping off the sentence can't use a second row, so shrinking alone has to bring size 34
  // down to the width of 140.
  line->setWrapping(false);
  line->setShrinking(true);
  addText(page, "of the device", "Дом Ελλάδα", Fonts::getTextFormatDevice(18, Colours::BLACK));
  addText(page, "with accents", "ÀÉÎÕÜ ñçø ¿Qué?", format(22));
  const auto small = addText(page, "scaled", "Twice as large", format(9));
  small->setScale(2);
  // The field was made 140 x 50 at scale 1. The size is set again after the scale so that it is
  // measured against the doubled field.
  small->setSize(140, 50);
});

const GalleryScene TEXT_SIZES("Engine: sizes of text", [](GalleryPage& page) {
  for (const double size : {55, 34, 30, 24, 22, 18, 16, 14, 11, 8}) {
    page.startLine();
    // The field starts without a size because Sizing::Both lets it take width and height from its
    // text. The cast keeps the caption short: std::to_string would turn the double 55 into
    // "55.000000".
    const auto text = make<TextField>(0, 0, "Letters of " + std::to_string(static_cast<int>(size)),
                                      Fonts::getTextFormat(size, Colours::BLACK));
    text->setSizing(TextField::Sizing::Both);
    page.add("", text);
  }
});

// One row of the table: the key to translate, the box it has to fit and the font size it starts
// from.
struct TextPlace {
  const char* key;
  double width, height, size;
};

/// As large as the places where these texts stand in the game.
constexpr TextPlace TEXT_PLACES[] = {
    {"MENU_HOME", 55, 16, 14},
    {"MENU_FEED", 55, 16, 14},
    {"MENU_PACKS", 55, 16, 14},
    {"MENU_CHALLENGES", 55, 16, 14},
    {"INSTRUCTIONS_BLITZ_BODY", 280, 40, 18},
    {"INSTRUCTIONS_PATIENCE_BODY", 200, 60, 18},
    {"PP_OFFER_RATE_TITLE", 280, 30, 22},
    {"ADVANCED_CLEAR_UP_BODY", 280, 70, 18},
    {"PACK_DESCRIPTION_MQ_CLASSIC_00", 280, 70, 18},
    {"QUIZ_WHERE_IS_LANDMARK", 280, 50, 18},
    {"OKAPI", 130, 30, 18},
    {"RAGGIANA_BIRDOFPARADISE", 130, 30, 18},
};

/// In the language of the run.
void showTextPlaces(GalleryPage& page) {
  for (const TextPlace& place : TEXT_PLACES) {
    const auto holder = make<engine::Sprite>();
    holder->addChild(make<engine::Quad>(place.width, place.height, Colours::ROW_PAPER));
    // The same replacement for <TARGET> is passed for every key, so the table needs no column for
    // it.
    const auto text = make<TextField>(place.width, place.height,
                                      Lang::t(place.key, "<TARGET>", Lang::t("TREVI_FOUNTAIN")),
                                      Fonts::getTextFormat(place.size, Colours::BLACK));
    // Translations differ in length, so a row's size is where shrinking starts: MENU_HOME begins
    // at 14 in a box of 55 x 16.
    text->setShrinking(true);
    holder->addChild(text);
    page.add("", holder);
  }
}

const GalleryScene LANGUAGE("Texts of the language", showTextPlaces, Atlases::MAIN_MENU_ASSETS,
                            {"MQ"});

}  // namespace
}  // namespace tarso
