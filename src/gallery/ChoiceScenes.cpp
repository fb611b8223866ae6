/*
 * Shows controls for choosing and rewarding in the gallery: stars, radio buttons, the hint button,
 * round pictures and reward labels. Each scene's function builds its controls and hands them to
 * the page. What has to work after the function has returned, such as the set of radio buttons or
 * the actions on the hint button, must be held by something that lives on, not by the function's
 * local variables.
 */
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "ui/CircleMaskedImage.h"
#include "ui/RadioButton.h"
#include "ui/RadioButtonSet.h"
#include "ui/RewardLabel.h"
#include "ui/StarRater.h"
#include "ui/buttons/HintButton.h"

namespace tarso {
namespace {

using engine::make;

const GalleryScene STARS(
    "Stars",
    [](GalleryPage& page) {
      page.add("", make<StarRater>());
      // add() gives back what it was given, so the stars can be scaled in the same line.
      page.add("small", make<StarRater>())->setScale(0.65);
    },
    Atlases::GAME_ASSETS);

const GalleryScene RADIO_BUTTONS(
    "Radio buttons",
    [](GalleryPage& page) {
      std::vector<std::shared_ptr<RadioButton>> buttons;
      for (const char* text : {"x2", "x10", "x50k"}) {
        buttons.push_back(page.add("", make<RadioButton>(text, text, "", Atlases::mcGame(), 65)));
      }
      page.startLine();
      // This one joins the same vector, so it belongs to one set with the three above although it
      // stands on another line and has a description.
      buttons.push_back(page.add(
          "", make<RadioButton>("", "PUBLIC", "Everybody can play it", Atlases::mcGame())));
      const auto set = make<RadioButtonSet>(buttons);
      set->selectItemAt(1);
      // Nothing else here holds the set after the function ends, so a button that the page shows
      // keeps it.
      buttons.front()->keep(set);
    },
    Atlases::GAME_ASSETS);

const GalleryScene HINT_BUTTON(
    "Hint button",
    [](GalleryPage& page) {
      const auto outer = make<engine::Sprite>(), middle = make<engine::Sprite>();
      const auto face = make<engine::Sprite>();
      face->addChild(Atlases::mcGame().createImage("HintButton_BG"));
      const auto icon = face->addChild(Atlases::mcGame().createImage("HintButton"));
      // addChild() returns the child, so this nests face in middle and middle in outer.
      outer->addChild(middle)->addChild(face);
      page.add("", outer);
      const auto button = make<HintButton>(outer, middle, face, icon);
      const auto offer = [&](const char* label, void (*action)(HintButton&)) {
        // The button and the action are copied into the inner function, because it runs after this
        // scene's function and its variables are gone.
        page.offer(label, [button, action] { action(*button); });
      };
      page.startLine();
      offer("enter", [](HintButton& it) { it.enter(); });
      offer("fade in", [](HintButton& it) { it.enter(0, true, true); });
      offer("exit", [](HintButton& it) { it.exit(); });
      offer("disable", [](HintButton& it) { it.disable(); });
      offer("enable", [](HintButton& it) { it.enable(); });
      offer("shine", [](HintButton& it) { it.highlight(); });
    },
    Atlases::GAME_ASSETS);

const GalleryScene ROUND_PICTURES("Round pictures and rewards",
                                  [](GalleryPage& page) {
                                    for (const double scale : {0.7, 1.0, 2.0}) {
                                      // A new picture for each round, since it is scaled and then
                                      // handed over to its mask.
                                      const auto picture =
                                          Atlases::mcMenu().createImage("PackIcon_1");
                                      picture->setScale(scale);
                                      page.add("", make<CircleMaskedImage>(picture));
                                    }
                                    page.startLine();
                                    for (const int reward : {1, 30, 1500})
                                      page.add("", make<RewardLabel>(reward));
                                  },
                                  Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

}  // namespace
}  // namespace tarso
