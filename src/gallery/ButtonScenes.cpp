/*
 * Fills three gallery scenes with sample buttons: labelled ones, ones with a price, and ones
 * aligned to the left. A scene is a constant that holds a title and a function, and the function
 * puts its buttons on the page it is given. All of them go through addButton(), so another variant
 * takes one more call with its own ButtonData. The fields named in such a call must keep the order
 * in which ButtonData declares them, as C++ demands.
 */
#include "appearance/Colours.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "persistance/PackProgress.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {
namespace {

using engine::HorizontalAlign;

void addButton(GalleryPage& page, const char* caption, const ButtonData& data,
               double width = UIButtonBase::WIDTH) {
  // The button gets a shared copy of the data, as the temporary in the caller's line is gone after
  // the call.
  page.add(caption, UIFactory::createButton(std::make_shared<ButtonData>(data), width));
}

const GalleryScene LABELLED_BUTTONS("Buttons", [](GalleryPage& page) {
  addButton(page, "plain", {.label = "Continue"});
  addButton(page, "disabled", {.label = "Continue", .disabled = true});
  addButton(page, "video", {.label = "Watch", .videoIcon = true});
  addButton(page, "icon", {.label = "Skip", .iconName = "IconSkip"});
  addButton(page, "leads on", {.label = "More", .arrowed = true});
});

const GalleryScene PRICED_BUTTONS("Buttons with a price",
                                  [](GalleryPage& page) {
                                    addButton(page, "price", {.label = "Hint", .coinValue = 100});
                                    addButton(page, "a single coin",
                                              {.label = "Hint", .coinValue = 1});
                                    addButton(page, "icon and price",
                                              {.label = "Skip",
                                               .align = HorizontalAlign::Left,
                                               .iconName = "IconSkip",
                                               .coinValue = 50});
                                  },
                                  Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

const GalleryScene LEFT_BUTTONS("Buttons in a column", [](GalleryPage& page) {
  constexpr auto LEFT = HorizontalAlign::Left;
  addButton(page, "icon", {.label = "Restart", .align = LEFT, .iconName = "IconRestore"});
  // INVISIBLE_ICON stands where the others name a picture, to compare the label's place with
  // theirs.
  addButton(page, "room for an icon",
            {.label = "Leave", .align = LEFT, .iconName = UIButtonBase::INVISIBLE_ICON});
  addButton(page, "ticked",
            {.label = "Sound", .align = LEFT, .iconName = "IconSound", .ticked = true});
  addButton(page, "an offset of its own",
            {.label = "Sound", .align = LEFT, .iconName = "IconSound", .leftOffset = 80});
  // The 140 replaces the usual UIButtonBase::WIDTH.
  addButton(page, "narrow", {.label = "Play", .align = LEFT, .iconName = "IconSkip"}, 140);
  // Ends the scene early when the library lacks this symbol, so a sample that can do without it
  // belongs above this line.
  if (!Atlases::mcCommon().library().has("ProgressTicOff")) return;
  // One button for each state, alike in all else, so that the ticks can be compared.
  for (const int state : {PuzzleCompleteStatus::UNLOCKED, PuzzleCompleteStatus::MID_PUZZLE,
                          PuzzleCompleteStatus::COMPLETED}) {
    addButton(page, "a game mode",
              {.label = "Rotation",
               .align = LEFT,
               .iconName = "mode_icon_rotation",
               .goldenTickState = state});
  }
});

}  // namespace
}  // namespace tarso
