/*
 * Shows the feed's sneak peek cards, the popup that offers such a puzzle, and menu buttons with
 * headers and a level requirement. The first two scenes load the pack list before they build
 * anything from the special pack. The cards get a feed model made from that pack's first puzzle,
 * while the popup needs just the pack's id. Handlers outlive the function that builds the page, so
 * they hold the cards by shared pointer and the page by reference.
 */
#include "appconfig/URLs.h"
#include "feed/FeedItemTypes.h"
#include "feed/feeditemviews/PuzzleSelectItemSneakPeek.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleData.h"
#include "screens/challenges/MainMenuStaticButton.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/dialogs/SneakPeekOffer.h"
#include "ui/buttons/ButtonData.h"

namespace tarso {
namespace {

using engine::make;

constexpr char SPECIAL_PACK[] = "mq_special_flowers";

/// As the feed has it once a server has told the puzzle.
FeedItemModel sneakPeek(const char* type, const char* mode) {
  // The pack list must be loaded by now and hold this pack with at least one puzzle, since the
  // result is dereferenced unchecked and the first puzzle is taken.
  const auto pack = PackDataManager::instance().getPackById(SPECIAL_PACK);
  const auto puzzle = PackDataManager::loadPuzzlesFromPack(*pack).at(0);
  const std::string pictures = URLs::instance().getAssetsURL(false) + "/jigsaw_puzzle_assets/";
  // The two indices have to agree with the rest: puzzle 0 is the one read above, and mode 0 is the
  // single entry of gameModes.
  return {.type = type,
          .data = {{"pack_id", SPECIAL_PACK},
                   {"puzzle_index", 0},
                   {"mode_index", 0},
                   {"puzzle_data",
                    {{"jigsawTextureName", puzzle->jigsawTextureName},
                     {"images_url", pictures + SPECIAL_PACK + "/"},
                     {"gameModes", engine::Json::array({{{"type", mode}, {"size", 5}}})}}}}};
}

const GalleryScene SNEAK_PEEKS(
    "Feed: sneak peeks",
    [](GalleryPage& page) {
      // Has to come before sneakPeek(), which looks the pack up in this list.
      PackDataManager::instance().loadPackList();
      const auto special =
          make<PuzzleSelectItemSneakPeek>(sneakPeek(FeedItemTypes::SNEAK_SPECIAL, "rotation"));
      const auto archive =
          make<PuzzleSelectItemSneakPeek>(sneakPeek(FeedItemTypes::SNEAK_ARCHIVE, "standard"));
      // Holds shared pointers to both cards, so the buttons can still reach them after this
      // function has returned.
      const auto setVideo = [special, archive](bool isReady) {
        for (const auto& card : {special, archive}) card->checkAndUpdateEnabled(isReady);
      };
      setVideo(true);
      page.offer("A VIDEO", [setVideo] { setVideo(true); });
      page.offer("NO VIDEO", [setVideo] { setVideo(false); });
      page.startLine();
      page.add("", special);
      page.add("", archive);
      // This model has a pack id but no puzzle data. The card isn't among those of setVideo, so
      // the two video buttons leave it as it is.
      page.add("its puzzle is still unknown",
               make<PuzzleSelectItemSneakPeek>(FeedItemModel{.type = FeedItemTypes::SNEAK_SPECIAL,
                                                             .data = {{"pack_id", SPECIAL_PACK}}}));
    },
    Atlases::MAIN_MENU_ASSETS, {"MQ"});

const GalleryScene SNEAK_PEEK_OFFER("Popups: a sneak peek",
                                    [](GalleryPage& page) {
                                      PackDataManager::instance().loadPackList();
                                      page.offer("OFFER", [&page] {
                                        const auto offer = make<SneakPeekOffer>(SPECIAL_PACK);
                                        // Makes one handler for each outcome, which hides the
                                        // popup and then reports the news on the page. The handler
                                        // keeps the bare pointer, so news must be a string literal
                                        // or live as long.
                                        const auto close = [&page](const char* news) {
                                          return [&page, news] {
                                            PopupManager::instance().hidePopup();
                                            page.say(news);
                                          };
                                        };
                                        // buttonPressed hands over an int that play has no use
                                        // for, hence the wrapper around it.
                                        offer->buttonPressed.add(
                                            [play = close("plays")](int) { play(); });
                                        offer->closedSignal.add(close("later"));
                                        GalleryPage::popUp(offer);
                                      });
                                    },
                                    Atlases::MAIN_MENU_ASSETS, {"MQ"});

const GalleryScene STATIC_BUTTONS(
    "Buttons: menus with levels",
    [](GalleryPage& page) {
      // Takes the data by value, so the alignment can be set on a copy. The label is copied again
      // for the release handler, as data is gone by the time of a press.
      const auto add = [&page](ButtonData data) {
        data.align = engine::HorizontalAlign::Left;
        const auto button = make<MainMenuStaticButton>(std::make_shared<ButtonData>(data));
        button->released.add([&page, label = data.label] { page.say(label); });
        return page.add("", button);
      };
      add({.label = "Challenges"});
      add({.label = "Challenges", .header = "Around the world", .iconName = "IconDrill"});
      // add returns the button, so the requirement for level 12 is drawn on it after it has joined
      // the page.
      add({.label = "Create", .header = "Your own"})->drawLevelRequirement(12);
    },
    Atlases::MAIN_MENU_ASSETS, {"MQ"});

}  // namespace
}  // namespace tarso
