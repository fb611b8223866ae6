#pragma once

#include <memory>
#include <string>

#include "engine/base/Services.h"
#include "engine/base/Signal.h"
#include "engine/geometry/Matrix.h"
#include "ui/buttons/ButtonData.h"

namespace engine {
class DisplayObject;
class Sprite;
class Texture;
}  // namespace engine

namespace tarso {

class PackData;

struct PopupOptions {
  bool blur = false;                ///< darkens and blurs what lies below
  bool aboveBusyIndicator = false;  ///< also above the cover between two screens
  bool cloneCurrentHeader = false;  ///< a copy above the popup, so that the player sees his coins
};

struct DialogOptions {
  bool showBuyCoins = false;  ///< with a copy of the header above it, and so with the way to coins
  bool twoCol = false;
  bool tapOutsideDefaultsToFirstButton = false;
  engine::Callback<> tapOutsideCallback = {};  ///< else such a tap does nothing; it closes nothing
};

/// What the screens for sharing take their picture of the board from.
struct BoardSource {
  std::shared_ptr<engine::DisplayObject> board;
  engine::Matrix transform;
};

struct SharedPuzzle {
  std::string headerText2;
  bool isMysteryClue = false;
  std::string code;
  std::string link;
  bool profane = false;
  bool isChallenge = false;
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
class PopupManager : public engine::Object {
 public:
  static PopupManager& instance() { return engine::service<PopupManager>(); }

  /// The layers of the screens, which are blurred, and of popups below and above the busy
  /// indicator.
  void initialise(const std::shared_ptr<engine::Sprite>& /*blurLayer*/,
                  const std::shared_ptr<engine::Sprite>& /*screenHolder*/,
                  const std::shared_ptr<engine::Sprite>& /*dialogHolder*/) {}

  virtual void showAsPopup(const std::shared_ptr<engine::DisplayObject>& /*popup*/,
                           const PopupOptions& /*options*/ = {}) {}
  /// Destroys it. Harmless when there is none.
  virtual void hidePopup() {}
  /// A popup, or a screen over the present one.
  virtual bool isShowingSomthing() const { return false; }
  virtual bool isShowingPopupHeader() const { return false; }

  // Dialogs. Each tells the button by its place, from 0.
  virtual void showDialog(const std::string& /*title*/, const std::string& /*caption*/,
                          const ButtonData::List& /*buttons*/,
                          const engine::Callback<int>& /*callback*/ = {},
                          const DialogOptions& /*options*/ = {}) {}
  /// Only its buttons and a line of text close it.
  virtual void showDialogWithClose(const std::string& /*title*/, const std::string& /*caption*/,
                                   const ButtonData::List& /*buttons*/,
                                   const std::string& /*closeText*/,
                                   const engine::Callback<int>& /*buttonCallback*/ = {},
                                   const engine::Callback<>& /*closeCallback*/ = {},
                                   bool /*showHeader*/ = false) {}
  /// 0: the player would rather not.
  virtual void showUnratedWarningDialog(const engine::Callback<int>& /*callback*/) {}
  virtual void showInternetFailureDialog(const engine::Callback<>& /*callback*/ = {}) {}
  virtual void showNeedUpdateDialog() {}
  virtual void showWhatsNewPopup(const engine::Callback<int>& /*callback*/) {}
  /// The way back to the menu is only offered with a callback for it. Forgets the pack as newly
  /// completed once the player goes on.
  virtual void setViewPackComplete(const PackData& /*pack*/,
                                   const engine::Callback<>& /*continueCallback*/,
                                   const engine::Callback<>& /*backToMenuCallback*/ = {}) {}

  // Screens over the present one.
  /// Closes the popup, and opens the coins screen unless it is open. Null in editions without
  /// coins.
  virtual std::shared_ptr<engine::Sprite> showGetCurrencyScreen() { return nullptr; }
  virtual void showAskFriendScreen(const BoardSource& /*source*/, const std::string& /*clue*/,
                                   bool /*isMysteryClue*/ = false) {}
  virtual void showPictureClueAskFriendScreen(const BoardSource& /*source*/,
                                              const std::shared_ptr<engine::Texture>& /*clue*/,
                                              double /*clueScale*/ = 1) {}
  virtual void showShareUGCScreen(const BoardSource& /*source*/, const SharedPuzzle& /*puzzle*/) {}
  virtual void closeAnyScreenPopups() {}
  engine::Signal<> onGetCurrencyScreenOpen;
  engine::Signal<> onGetCurrencyScreenFinish;  ///< coins that were earned there have arrived

  /// Coins for a player without adverts, which wait until he leaves the coins screen.
  bool pendingVIPBonus = false;
  virtual void showVIPBonus() {}

  // What may come between a finished puzzle and the next one. Each tells whether it showed
  // something; the callback then goes on from there. It is given true when coins are on their way.
  using Continue = engine::Callback<bool>;
  virtual bool showPostDailyPuzzleOffer(const Continue& /*callback*/) { return false; }
  virtual bool showPostShuffleOffer(const Continue& /*callback*/,
                                    const engine::Callback<>& /*startBonusShuffle*/) {
    return false;
  }
  virtual bool showPostUnratedOffer(const Continue& /*callback*/) { return false; }
  virtual bool showPostUGCPuzzleOffer(const Continue& /*callback*/) { return false; }
  virtual bool showPostPackPuzzleOffer(const std::string& /*packId*/, int /*puzzleIndex*/,
                                       const std::string& /*gameModeType*/,
                                       const std::string& /*referer*/,
                                       const Continue& /*callback*/) {
    return false;
  }
  virtual bool showAllPacksCompletePopup(const engine::Callback<>& /*callback*/) { return false; }
  /// To be asked for after an interstitial that was really shown.
  virtual bool showPopupForAdsOff(const engine::Callback<>& /*callback*/) { return false; }

  virtual bool showRatingsPopup(const Continue& /*callback*/ = {}) { return false; }

  /// Another shuffle on the same day costs coins.
  virtual bool showPreShuffleOffer(const engine::Callback<>& /*declined*/,
                                   const engine::Callback<>& /*bought*/) {
    return true;
  }
  /// For the title screen, whenever it comes up.
  virtual void checkAndShowLaunchOffers() {}

  // Videos that pay. They tell whether they showed something.
  virtual bool showBonusCoinsVideoPopup(const Continue& /*callback*/ = {}) { return false; }
  virtual bool showFreeCoinVideoUpsell(const engine::Callback<>& /*cancelled*/,
                                       const engine::Callback<>& /*collected*/,
                                       const engine::Callback<>& /*videoClosed*/) {
    return false;
  }

  // Of the jigsaw edition alone.
  virtual void showLevelSummaryPopup(const engine::Callback<>& /*closed*/ = {},
                                     const std::string& /*type*/ = "auto",
                                     int /*requiredLevel*/ = 0) {}
  virtual bool showPostSneakPeekOffer(const std::string& /*packId*/, const Continue& /*callback*/) {
    return false;
  }
};

}  // namespace tarso
