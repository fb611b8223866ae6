/*
 * Puts dialogs, offers and pack messages on show, one button for each case. Some are asked of
 * PopupManager, which builds them itself; others are built here, and their closing signals are
 * wired before or while they are shown. Answers are written on the page where a dialog reports
 * them. Some scenes first prepare state the popups draw on, such as coins, a header or a frame
 * atlas, so that work comes ahead of the buttons.
 */
#include "appconfig/packs/FramesData.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Json.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "locaisation/Lang.h"
#include "models/economy/SoftCurrency.h"
#include "models/packs/PackData.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "resources/FrameAtlases.h"
#include "screens/dialogs/CopyCodeDialog.h"
#include "screens/dialogs/GenericDialog.h"
#include "screens/dialogs/MysteryClueDialog.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/dialogs/RegionUnlockedDialog.h"
#include "screens/dialogs/upsell/ClassicRemoveAdsDialog.h"
#include "screens/dialogs/upsell/FreeCoinsVideoUpsellDialog.h"
#include "screens/dialogs/upsell/VideoForBonusCoinsDialog.h"
#include "screens/dialogs/upsell/VideoForBonusPlayDialog.h"
#include "ui/header/HeaderViewPackMenu.h"

namespace tarso {
namespace {

using engine::make;

PopupManager& popups() { return PopupManager::instance(); }

// Passes on all four ways an offer can end, accepted, accepted by the other button, declined or
// completed, so callers need no wiring of their own.
void showOffer(const std::shared_ptr<OfferNoThanksDialog>& offer) {
  GalleryPage::popUp(offer, {&offer->okSignal, &offer->altOkSignal, &offer->noThanksSignal,
                             &offer->completeSignal});
}

const GalleryScene MESSAGES("Popups: messages", [](GalleryPage& page) {
  // Buttons copy this lambda, but the copies hold the same reference to the page, so their answers
  // appear in one place and the page must outlive the dialogs.
  const auto answer = [&page](int button) { page.say("button " + std::to_string(button)); };
  page.offer("QUESTION", [=] {
    popups().showDialog("Unlock Travel 2", "Thirty new puzzles.\nYou have 240 coins.",
                        ButtonData::CANCEL_OK(), answer);
  });
  page.offer("TITLE ALONE",
             [=] { popups().showDialog("Are you sure?", "", ButtonData::CANCEL_OK(), answer); });
  page.offer("BUTTONS ALONE",
             [=] { popups().showDialog("", "", ButtonData::CANCEL_OK(), answer); });
  // Three labels in two columns give a full pair and one left over, which shows how an odd count
  // is laid out.
  page.offer("TWO COLUMNS", [=] {
    popups().showDialog("Which one?", "Three is an odd number.",
                        ButtonData::listFromLabels({"One", "Two", "Three"}), answer,
                        {.twoCol = true});
  });
  page.offer("CLOSE LINE", [=] {
    popups().showDialogWithClose("A message", "Only the button and the line close it.",
                                 ButtonData::OK(), "Not now", answer);
  });
  page.offer("NO CONNECTION", [] { popups().showInternetFailureDialog(); });
  page.offer("UPDATE", [] { popups().showNeedUpdateDialog(); });
  page.offer("WHAT'S NEW", [=] { popups().showWhatsNewPopup(answer); });
  page.offer("UNRATED", [=] { popups().showUnratedWarningDialog(answer); });
});

const GalleryScene COIN_POPUPS(
    "Popups: coins",
    [](GalleryPage& page) {
      // The price popup below quotes 240 coins in plain text, so the two numbers have to be
      // changed together.
      StoreCoins::instance().earnCoins(240);
      // Above the page's own, so that popups have a copy of this one.
      engine::delay(0, &page, [&page] {
        page.cover(make<HeaderViewPackMenu>("THEMED PACKS"))->hideWhenShowingPopups();
      });
      page.offer("PRICE", [] {
        // The list is a copy, but its entries are pointers, so the new label and price are written
        // to the button objects themselves. Index 1 relies on the ready-made list having at least
        // two buttons.
        auto buttons = ButtonData::CANCEL_OK();
        buttons[1]->label = "Unlock";
        buttons[1]->coinValue = 100;
        const auto dialog = make<GenericDialog>(
            "Unlock Travel 2", "Thirty new puzzles.\nYou have 240 coins.", buttons,
            GenericDialogOptions{.offsetYForHeader = true, .iconName = "IconLock"});
        // A dialog built by hand gets no answer callback from showDialog, so hiding it on a press
        // has to be connected here.
        dialog->buttonPressed.add([] { popups().hidePopup(); });
        // The page's header is told to hide while popups show, so this popup asks for a copy of
        // it. The dialog's offsetYForHeader goes with that and makes room for the header.
        popups().showAsPopup(dialog, {.blur = true, .cloneCurrentHeader = true});
      });
      page.offer("ANOTHER SHUFFLE", [] { popups().showPreShuffleOffer({}, {}); });
      page.offer("DOUBLE COINS", [] { showOffer(make<FreeCoinsVideoUpsellDialog>()); });
      page.offer("VIP BONUS", [] { popups().showVIPBonus(); });
      // The second argument is the number of days: 1 here and 7 for the next button.
      page.offer("ONE DAY", [] { showOffer(make<ClassicRemoveAdsDialog>(250, 1)); });
      page.offer("SEVEN DAYS", [] { showOffer(make<ClassicRemoveAdsDialog>(1000, 7)); });
      page.offer("COINS FOR A VIDEO", [] { showOffer(make<VideoForBonusCoinsDialog>()); });
      page.offer("SHUFFLE FOR A VIDEO", [] { showOffer(make<VideoForBonusPlayDialog>()); });
    },
    Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

const GalleryScene PUZZLE_POPUPS("Popups: puzzles", [](GalleryPage& page) {
  // The way on is always passed, but the way back only on request: with canGoBack false an empty
  // callback goes in its place. PACK COMPLETE shows the first case and STARTER PACK the second.
  const auto showPack = [&page](const std::string& id, bool canGoBack) {
    const engine::Callback<> back = [&page] { page.say("back to the menu"); };
    popups().setViewPackComplete(
        PackData(0, id), [&page] { page.say("on to the next"); },
        canGoBack ? back : engine::Callback<>());
  };
  page.offer("PACK COMPLETE", [=] { showPack("pack", false); });
  page.offer("STARTER PACK", [=] { showPack(PackIds::instance().starterPackId(), true); });
  page.offer("ALL PACKS", [] { popups().showAllPacksCompletePopup({}); });
  const auto comeBack = [] {
    // Resets the stored mark on every press, before the offer is requested. Without that, a
    // message already marked as seen might not come up again.
    UserData::extras().setExtraData(UserExtras::SEEN_MESSAGE_COME_BACK_DAILY, 0);
    popups().showPostShuffleOffer({});
  };
  // The button exists only where coins can be spent; the check is made once, while the page is
  // being built.
  if (SoftCurrency::instance().usesConsumableCurrency()) page.offer("COME BACK", comeBack);
  page.offer("RATE", [] {  // what a desktop never asks
    popups().showDialog(Lang::t("PP_OFFER_RATE_TITLE"), Lang::t("PP_OFFER_RATE_BODY"),
                        ButtonData::MAYBE_LATER_STOP_ASKING_OK());
  });
  page.offer("COPY THE CODE", [] {
    const auto dialog = make<CopyCodeDialog>("qpctr4");
    GalleryPage::popUp(dialog, {&dialog->copied, &dialog->finished, &dialog->bgPressed});
  });
  page.offer("MYSTERY CLUE", [] {
    // The strings are successive states of one five-letter answer: nothing shown, then the first
    // letter, then the first and last.
    const auto dialog =
        make<MysteryClueDialog>(std::vector<std::string>{"?????", "S????", "S???E"});
    dialog->buttonPressed.add([] { popups().hidePopup(); });
    GalleryPage::popUp(dialog, {&dialog->cancelSignal});
  });
});

const GalleryScene REGION_POPUP("Popups: a region",
                                [](GalleryPage& page) {
                                  FrameAtlases& frames = FrameAtlases::instance();
                                  // Queue first, then start, so that the load includes this atlas.
                                  // Both happen as the page is built, which gives the frames a
                                  // head start on the press that opens the dialog.
                                  frames.queueAltlasLoad(FramesData::getFrameAssetName("JPN"));
                                  frames.startLoad();
                                  page.offer("JAPAN", [] {
                                    const auto dialog = make<RegionUnlockedDialog>("JPN");
                                    dialog->buttonPressed.add([] { popups().hidePopup(); });
                                    GalleryPage::popUp(dialog);
                                  });
                                  page.offer("PIECES FOR A VIDEO",
                                             [] { showOffer(make<VideoForBonusCoinsDialog>()); });
                                },
                                Atlases::MAIN_MENU_ASSETS, {"MQ"});

}  // namespace
}  // namespace tarso
