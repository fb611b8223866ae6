#include "screens/share/AskFriendScreen.h"

#include "appconfig/URLs.h"
#include "external/Tracking.h"
#include "locaisation/Lang.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/share/PictureClueAskFriendScreen.h"
#include "utils/StringUtils.h"

namespace tarso {

namespace {

std::shared_ptr<AskFriendScreen> closedByItself(const std::shared_ptr<AskFriendScreen>& screen) {
  screen->backSignal.add([] { PopupManager::instance().closeAskFriendScreen(); });
  return screen;
}

}  // namespace

void AskFriendScreen::provide() {
  PopupManager& popups = PopupManager::instance();
  popups.makeAskFriendScreen = [](const BoardSource& source, const std::string& clue,
                                  bool isMysteryClue) {
    return closedByItself(engine::make<AskFriendScreen>(source, clue, isMysteryClue));
  };
  popups.makePictureClueAskFriendScreen = [](const BoardSource& source,
                                             const std::shared_ptr<engine::Texture>& clue,
                                             double clueScale) {
    return closedByItself(engine::make<PictureClueAskFriendScreen>(source, clue, clueScale));
  };
}

void AskFriendScreen::draw() {
  Tracking::instance().logScreenView("s_ask_a_friend");
  ShareScreenBase::draw();
}

std::string AskFriendScreen::getShareMessage() const {
  return StringUtils::replaceFirst(
      StringUtils::replaceFirst(Lang::t("SHARE_ASK_FRIEND"), "<TARSO_HASHTAG>",
                                Lang::t("SHARE_DEFAULT_HASHTAG")),
      "<DOWNLOAD_LINK>", URLs::instance().getURL("DOWNLOAD_REDIRECT_URL"));
}

void AskFriendScreen::shareCompleteHandler(const std::string& activityType) {
  Tracking::instance().logEvent("share_puzzle",
                                {{"type", "ask_friend"}, {"network", activityType}});
  backSignal.dispatch();
}

}  // namespace tarso
