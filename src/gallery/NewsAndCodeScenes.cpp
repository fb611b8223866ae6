/*
 * Opens the news, code entry and coin screens from buttons, and writes what they report onto the
 * page. The news and code popups go through a helper that connects their signals before
 * GalleryPage::popUp shows them. Listeners capture the page by reference, so it has to outlive the
 * popups it opens.
 */
#include "engine/base/Json.h"
#include "engine/motion/AnimationClock.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/dialogs/news/NewsScreenAdmin.h"
#include "screens/dialogs/textenter/EnterPuzzleCodeScreen.h"
#include "screens/dialogs/textenter/PasswordEnterScreen.h"
#include "screens/dialogs/textenter/PromoCodeScreen.h"

namespace tarso {
namespace {

using engine::make;

void closePopup() { PopupManager::instance().hidePopup(); }

// Cancelling is left to popUp, which is given that signal, while an action closes the popup here
// and then shows its name on the page.
void openNews(GalleryPage& page, const std::shared_ptr<NewsScreen>& news) {
  news->ctaActionSignal.add(&page, [&page](const std::string& action, const engine::Json&) {
    closePopup();
    page.say(action);
  });
  GalleryPage::popUp(news, {&news->cancelSignal});
}

// Both ways out, a finished code and going back, report a string and then share one ending. The
// string is shown before close runs because it comes by reference and might belong to the popup
// about to be destroyed. popUp gets no signals here, as close does the hiding.
void openCode(GalleryPage& page, const std::shared_ptr<MenuCodeEnterScreen>& popup) {
  const auto close = [popup = popup.get()] {  // which keeps this: owned here, it would never die
    popup->destroy();
    closePopup();
  };
  popup->doneSignal.add(&page, [&page, close](const std::string& code) {
    page.say(code);
    close();
  });
  popup->backSignal.add(&page, [&page, close](const std::string& title, const std::string&) {
    page.say(title);
    close();
  });
  GalleryPage::popUp(popup);
}

const GalleryScene NEWS("Popups: news", [](GalleryPage& page) {
  page.offer("NEWS", [&page] { openNews(page, make<NewsScreen>()); });
  page.offer("FOR ADMINS", [&page] { openNews(page, make<NewsScreenAdmin>()); });
});

const GalleryScene CODES("Popups: codes", [](GalleryPage& page) {
  page.offer("PUZZLE CODE", [&page] { openCode(page, EnterPuzzleCodeScreen::instantiate()); });
  page.offer("PASSWORD", [&page] { openCode(page, make<PasswordEnterScreen>("abc")); });
  // This instance only tests whether there is a popup to be had. On null the page keeps its first
  // two buttons; otherwise a press makes a new one.
  if (!PromoCodeScreen::instantiate()) return;
  page.offer("SUPPORT CODE", [&page] { openCode(page, PromoCodeScreen::instantiate()); });
});

const GalleryScene COINS("Screen: coins",
                         [](GalleryPage& page) {
                           const auto open = [] {
                             PopupManager::instance().showGetCurrencyScreen();
                           };
                           page.offer("OPEN IT", open);
                           // Opens the screen without a press, through a zero delay instead of a
                           // direct call, so that the page can be finished first.
                           engine::delay(0, &page, open);
                         },
                         Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

}  // namespace
}  // namespace tarso
