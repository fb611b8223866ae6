/*
 * Lays out buttons, price boxes and badges so that their looks can be compared. The first two
 * scenes also listen for presses and write them on the page; the price scenes are only for looking
 * at. Tables and short lists drive the loops, so a new case is usually one more entry. The price
 * scenes come in two versions with different boxes, for different lists of app codes.
 */
#include "appearance/Colours.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "gallery/SamplePicture.h"
#include "ui/AdminButton.h"
#include "ui/AdminButtonHolder.h"
#include "ui/ButtonWrapper2.h"
#include "ui/ButtonWrapper3.h"
#include "ui/PriceBox.h"
#include "ui/Spinny.h"
#include "ui/UIFactory.h"

namespace tarso {
namespace {

using engine::make;

// Pairs the label shown with the style handed to the button, in the order of display. The labels
// describe what the viewer should see, so LIGHTEN appears as "darkens".
constexpr std::pair<const char*, Pressable::RolloverType> PRESS_STYLES[] = {
    {"none", Pressable::NONE},
    {"shrinks", Pressable::PRESS_IN},
    {"shrinks and darkens", Pressable::PRESS_IN_AND_LIGHTEN},
    {"darkens", Pressable::LIGHTEN},
    {"appears", Pressable::ALPHA_ON}};

const GalleryScene PRESSES("Press styles", [](GalleryPage& page) {
  for (const auto& [name, style] : PRESS_STYLES) {
    // The holder carries a fixed paper square with the picture on top. Only the picture is wrapped
    // as a button, so the square stays outside it and gives the press something to be judged
    // against.
    const auto holder = page.add(name, make<engine::Sprite>());
    holder->addChild(make<engine::Quad>(70, 70, Colours::ROW_PAPER));
    const auto button = make<ButtonWrapper2>(holder->addChild(createSamplePicture()), style);
    // Press and release are reported apart, so a press that is never released on the button can be
    // told from a full tap.
    button->pressed.add(&page, [&page] { page.say("pressed"); });
    button->released.add(&page, [&page] { page.say("released"); });
  }
});

const GalleryScene ADMIN_BUTTONS("Makers' buttons", [](GalleryPage& page) {
  const auto holder = make<AdminButtonHolder>();
  double y = 0;
  // The loop takes its list type from these calls, so they must all return the same type.
  for (const auto& button :
       {UIFactory::createAdminButton("PACKLIST"), UIFactory::createDisabledAdminButton("PACKLIST"),
        UIFactory::createAdminButton("RESET\nDATA", 60, 30, true)}) {
    button->setY(y);
    // The disabled button is wired like the others, so a tap that got through it would be seen on
    // the page.
    button->released.add(&page, [&page] { page.say("released"); });
    holder->addButton(button);
    // Places the buttons at 0, 35 and 70.
    y += 35;
  }
  page.add("", holder);
});

const GalleryScene PRICES("Prices and badges",
                          [](GalleryPage& page) {
                            // Fetched when the page is built. The scene constant itself is
                            // constructed during static initialisation, too early to rely on
                            // loaded atlases.
                            const MyMovieCreator& menu = Atlases::mcMenu();
                            // One, three and four characters show how the box copes with short and
                            // long prices.
                            for (const char* price : {"5", "100", "1500"}) {
                              page.add("coins", UIFactory::createPriceBoxCoin(price, menu));
                            }
                            page.add("free", make<PriceBox>("FREE", menu));
                            page.startLine();
                            page.add("new", UIFactory::createNewSpinny(menu));
                          },
                          Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

const GalleryScene JIGSAW_PRICES("Levels and badges",
                                 [](GalleryPage& page) {
                                   const MyMovieCreator& menu = Atlases::mcMenu();
                                   // One, two and three digits, for the same reason as the coin
                                   // prices above.
                                   for (const int level : {2, 12, 120}) {
                                     page.add("level", UIFactory::createLevelPriceBox(level, menu));
                                   }
                                   page.add("free", make<PriceBox_MQ>("FREE", menu));
                                   page.startLine();
                                   page.add("new", UIFactory::createNewSpinny(menu));
                                 },
                                 Atlases::MAIN_MENU_ASSETS, {"MQ"});

}  // namespace
}  // namespace tarso
