#pragma once

#include "engine/base/Services.h"
#include "screens/dialogs/PopupHost.h"
#include "ui/buttons/ButtonData.h"

namespace tarso {

class OfferNoThanksDialog;
class PackData;

struct DialogOptions {
  bool showBuyCoins = false;  ///< with a copy of the header above it, and so with the way to coins
  bool twoCol = false;
  bool tapOutsideDefaultsToFirstButton = false;
  engine::Callback<> tapOutsideCallback = {};  ///< else such a tap does nothing; it closes nothing
};

/// Shows whatever lies over a screen for a while: popups, of which there is one at a time, and a
/// few screens that open over the present one. Nothing waits in a queue: the newest popup wins.
///
/// That a popup shows or hides is told by the signals of Dialogs, the port through which lower
/// layers ask for dialogs.
///
/// A dialog tells its caller of the button first, then it goes, together with whatever popup the
/// caller has shown meanwhile. Who wants to show one himself does so a frame later:
/// engine::delay(0, ...).
///
/// What is replaced by an edition is virtual here, and provided in place of this class.
class PopupManager : public PopupHost {
 public:
  static PopupManager& instance() { return engine::service<PopupManager>(); }

  // Dialogs. Each tells the button by its place, from 0.
  virtual void showDialog(const std::string& title, const std::string& caption,
                          const ButtonData::List& buttons,
                          const engine::Callback<int>& callback = {},
                          const DialogOptions& options = {});
  /// Only its buttons and a line of text close it.
  virtual void showDialogWithClose(const std::string& title, const std::string& caption,
                                   const ButtonData::List& buttons, const std::string& closeText,
                                   const engine::Callback<int>& buttonCallback = {},
                                   const engine::Callback<>& closeCallback = {},
                                   bool showHeader = false);
  /// 0: the player would rather not.
  virtual void showUnratedWarningDialog(const engine::Callback<int>& callback);
  virtual void showInternetFailureDialog(const engine::Callback<>& callback = {});
  virtual void showNeedUpdateDialog();
  virtual void showWhatsNewPopup(const engine::Callback<int>& callback);
  /// The way back to the menu is only offered with a callback for it.
  virtual void setViewPackComplete(const PackData& pack, const engine::Callback<>& continueCallback,
                                   const engine::Callback<>& backToMenuCallback = {});

  /// Coins for a player without adverts, which wait until he leaves the coins screen.
  bool pendingVIPBonus = false;
  virtual void showVIPBonus();
  void closeGetCurrencyScreen() override;

  // What may come between a finished puzzle and the next one. Each tells whether it showed
  // something; the callback then goes on from there. It is given true when coins are on their way.
  // None of them follows a puzzle that another player made, but for the daily shuffle.
  using Continue = engine::Callback<bool>;
  virtual bool showPostDailyPuzzleOffer(const Continue& callback);
  virtual bool showPostShuffleOffer(const Continue& callback);
  virtual bool showPostPackPuzzleOffer(const std::string& packId, int puzzleIndex,
                                       const std::string& gameModeType, const std::string& referer,
                                       const Continue& callback);
  virtual bool showAllPacksCompletePopup(const engine::Callback<>& callback);
  /// To be asked for after an interstitial that was really shown. Without an offer the callback
  /// runs at once.
  virtual bool showPopupForAdsOff(const engine::Callback<>& callback);

  /// Never where the device has no store.
  virtual bool showRatingsPopup(const Continue& callback = {});

  /// Another shuffle on the same day costs coins.
  virtual bool showPreShuffleOffer(const engine::Callback<>& declined,
                                   const engine::Callback<>& bought);
  /// For the title screen, whenever it comes up.
  virtual void checkAndShowLaunchOffers();

  // Videos that pay. They tell whether they showed something.

  struct VideoOffer {
    Continue callback = {};  ///< whatever the player chose but altOk; true after a video
    engine::Callback<> onDecline = {};
    engine::Callback<> onAccept = {};
    engine::Callback<> onFinished = {};  ///< the video was seen to its end
    engine::Callback<> onClosed = {};    ///< also when there was none after all
    engine::Callback<> onAltOk = {};
  };
  /// Players who are free of adverts accept without a video.
  virtual bool showVideoPopup(const std::shared_ptr<OfferNoThanksDialog>& dialog,
                              const VideoOffer& offer);
  virtual bool showBonusCoinsVideoPopup(const Continue& callback = {});
  virtual bool showFreeCoinVideoUpsell(const engine::Callback<>& cancelled,
                                       const engine::Callback<>& collected,
                                       const engine::Callback<>& videoClosed);

  // Of the jigsaw edition alone.
  virtual void showLevelSummaryPopup(const engine::Callback<>& /*closed*/ = {},
                                     const std::string& /*type*/ = "auto",
                                     int /*requiredLevel*/ = 0) {}
  /// Today's questions, unless the first was answered. The callback runs when whatever followed
  /// them has closed: with the flag also a video for more pieces.
  virtual bool showQuizPopupIfAvailable(const engine::Callback<>& /*closed*/ = {},
                                        bool /*followWithBonusOffer*/ = false) {
    return false;
  }
  /// Offers to remind the player of the next quiz, after an answer of his.
  virtual void showQuizReminderDialog(bool /*wasRight*/,
                                      const engine::Callback<>& /*closed*/ = {}) {}
  virtual bool showPostSneakPeekOffer(const std::string& /*packId*/, const Continue& /*callback*/) {
    return false;
  }

 protected:
  bool canShowVideo() const;
  bool showComeBackDailyPopup(const Continue& callback);

 private:
  void showOverAll(const std::shared_ptr<engine::DisplayObject>& dialog, bool withHeader = false);
  void acceptVideo(const VideoOffer& offer);
  void endVideo();

  std::shared_ptr<const VideoOffer> video_;  // that is awaited
};

}  // namespace tarso
