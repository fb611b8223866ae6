/*
 * Shows the app's headers with captions, in one scene for the menus, one for puzzles and one for
 * the header with an offer. addHeader makes a header react to popups before it joins the page. The
 * buttons then send the popup signals, or call the mystery header directly, so the reactions can
 * be seen without a popup or a game.
 */
#include "engine/display/Image.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "ports/Dialogs.h"
#include "ui/header/HeaderViewGame.h"
#include "ui/header/HeaderViewMainMenu.h"
#include "ui/header/HeaderViewPackMenu.h"
#include "ui/header/HeaderViewPuzzleMenu.h"
#include "ui/header/HeaderViewStoreScreen.h"
#include "ui/header/HeaderViewUpsell.h"

namespace tarso {
namespace {

using engine::make;

std::shared_ptr<HeaderView> addHeader(GalleryPage& page, const char* caption,
                                      const std::shared_ptr<HeaderView>& header) {
  // Without this call the two popup buttons would have no effect to show on the header.
  header->hideWhenShowingPopups();
  // The result is typed as the plain HeaderView, so a caller that needs the subclass keeps its own
  // pointer.
  return page.add(caption, header);
}

const GalleryScene HEADERS("Headers", [](GalleryPage& page) {
  addHeader(page, "plain", make<HeaderView>(HeaderView::Options{.text = "ABOUT"}));
  addHeader(page, "packs", make<HeaderViewPackMenu>("THEMED PACKS"));
  const auto puzzles = make<HeaderViewPuzzleMenu>();
  addHeader(page, "puzzles of a pack", puzzles)->setContent("TRAVEL 1", "PACK");
  addHeader(page, "coins screen", make<HeaderViewStoreScreen>());
  addHeader(page, "title menu", make<HeaderViewTitle>());
  addHeader(page, "main menu of jigsaws", make<HeaderViewMainMenu>());
  // Only the signal is sent and no popup opens, so the second button is needed to send the
  // matching end.
  page.offer("A POPUP SHOWS", [] { Dialogs::instance().onShowPopup.dispatch(true); });
  page.offer("IT HIDES", [] { Dialogs::instance().onHidePopup.dispatch(); });
});

const GalleryScene GAME_HEADERS(
    "Headers of puzzles",
    [](GalleryPage& page) {
      addHeader(page, "a clue", HeaderViewGame::instantiate(true, true))->setContent("SEASIDE");
      // Kept by name for the three buttons below. Their closures sit in the buttons, not in the
      // header, so sharing ownership makes no cycle.
      const auto mystery = HeaderViewGame::instantiate(true, true);
      addHeader(page, "a mystery clue", mystery)->setContent("?????", "SOLVE");
      const auto picture = HeaderViewGame::instantiate(true, true);
      addHeader(page, "a picture", picture);
      picture->setImage(Atlases::mcCommon().createImage("Box_1")->texture());
      page.offer("REVEAL", [mystery] { mystery->revealText("SUNSHINE", engine::Point{200, 400}); });
      page.offer("FADE OUT", [mystery] { mystery->fadeOutContent(); });
      page.offer("FADE IN", [mystery] { mystery->fadeInContent(); });
    },
    Atlases::GAME_ASSETS);

// GalleryScene::all leaves this scene out of other editions. The library is written out, though it
// is the default, because the editions come after it.
const GalleryScene UPSELL_HEADER("Header with an offer",
                                 [](GalleryPage& page) {
                                   page.add("", make<HeaderViewUpsell>("Get more coins"));
                                 },
                                 Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

}  // namespace
}  // namespace tarso
