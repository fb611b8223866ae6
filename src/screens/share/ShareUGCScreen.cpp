/*
 * Shows a player's puzzle ready to be shared, filling in what ShareScreenBase leaves open: the
 * footers, the message, the link and one more button. provide() has to run first, since it gives
 * PopupManager the function that chooses between this screen and the challenge. The puzzle is held
 * as a constant copy, so the footers, message and link agree for as long as the screen lives.
 * Sharing and copying the link both set isPassedOn_, and nothing sets it back.
 */
#include "screens/share/ShareUGCScreen.h"

#include <map>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appearance/Dimentions.h"
#include "engine/platform/Window.h"
#include "external/Tracking.h"
#include "locaisation/Lang.h"
#include "resources/Fonts.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/share/ChallengeUGCScreen.h"
#include "utils/StringUtils.h"

namespace tarso {

using engine::make;

namespace {

/// Of the programs that the device names, those that we count by name.
std::string networkOf(const std::string& activityType) {
  // The match is exact: "com.apple.UIKit.activity.Mail" counts as "email", while an id that is not
  // listed, or an empty one, counts as "other".
  static const std::map<std::string, std::string> NETWORKS = {
      {"com.apple.UIKit.activity.PostToFacebook", "facebook"},
      {"com.apple.UIKit.activity.PostToTwitter", "twitter"},
      {"com.facebook.Messenger.ShareExtension", "fbMessenger"},
      {"com.apple.UIKit.activity.Mail", "email"},
      {"com.apple.UIKit.activity.Message", "message"}};
  const auto network = NETWORKS.find(activityType);
  return network == NETWORKS.end() ? "other" : network->second;
}

std::shared_ptr<ShareUGCScreen> makeChallenge(const BoardSource& source,
                                              const SharedPuzzle& puzzle) {
  const auto screen = make<ChallengeUGCScreen>(source, puzzle);
  // The callback is copied into the lambda because puzzle is only a reference here and may be gone
  // when the signal comes. The popup is closed before finished() runs.
  screen->doneSignal.addOnce([finished = puzzle.finished] {
    PopupManager::instance().closeShareUGCScreen();
    finished();
  });
  return screen;
}

}  // namespace

void ShareUGCScreen::provide() {
  PopupManager::instance().makeShareUGCScreen =
      [](const BoardSource& source, const SharedPuzzle& puzzle) -> PopupHost::Screen {
    if (puzzle.isChallenge) return makeChallenge(source, puzzle);
    const auto screen = make<ShareUGCScreen>(source, puzzle);
    screen->backSignal.add([] { PopupManager::instance().closeAnyScreenPopups(); });
    return screen;
  };
}

// The base is initialised before puzzle_, so headerText2 and isMysteryClue are read while puzzle
// is still whole. It may be moved from only after that.
ShareUGCScreen::ShareUGCScreen(BoardSource source, SharedPuzzle puzzle)
    : ShareScreenBase(std::move(source), puzzle.headerText2, puzzle.isMysteryClue),
      puzzle_(std::move(puzzle)) {}

void ShareUGCScreen::draw() {
  Tracking::instance().logScreenView("s_share_ugc");
  ShareScreenBase::draw();
}

std::string ShareUGCScreen::getPreviewHeaderLabel() const {
  // There it is no clue but the name of a country.
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return {};
  return ShareScreenBase::getPreviewHeaderLabel();
}

void ShareUGCScreen::drawFooterPreviewContent(engine::Sprite& footer) const {
  addLine(footer, {.label = Lang::t("PUZZLE_CODE") + ":",
                   .text = puzzle_.code,
                   .fontSize = Fonts::FONT_SIZE_MEDIUM,
                   .gap = 4,
                   .height = getPreviewFooterHeight()});
}

void ShareUGCScreen::drawFooterScreenshotContent(engine::Sprite& footer) const {
  constexpr double MARGIN = 2;  // then there is as much air between the lines as around them
  // Of a footer 34 high each line gets 34 / 2 - 2 = 15: the first runs from 2 to 17, the second
  // from 17 to 32, and 2 are left below.
  const double height = getPreviewFooterHeight() / 2 - MARGIN;
  addLine(
      footer,
      {.text = siteLine(), .fontSize = Fonts::FONT_SIZE_SMALLER, .y = MARGIN, .height = height});
  addLine(footer, {.label = Lang::t("SHARE_IMAGE_FOOTER") + ":",
                   .text = puzzle_.code,
                   .fontSize = Fonts::FONT_SIZE_SMALLER,
                   .gap = 3,
                   .y = MARGIN + height,
                   .height = height});
}

void ShareUGCScreen::addFurtherButtons() {
  addButton(Lang::t("CTA_COPY_LINK"), {this, &ShareUGCScreen::copyLink});
}

double ShareUGCScreen::getButtonHeight() const {
  constexpr double SHORT_SCREEN = 500;
  // Exactly 500 still counts as short, and landscape never does: a height of 480 gives buttons of
  // 40 in portrait but the base's height in landscape.
  const bool isShort = !Dimentions::IS_LANDSCAPE && Dimentions::GAME_HEIGHT <= SHORT_SCREEN;
  return isShort ? 40 : ShareScreenBase::getButtonHeight();
}

std::string ShareUGCScreen::getShareMessage() const {
  // A profane puzzle goes out without the hashtag: its place in the message is filled with
  // nothing, so the mark itself is not seen. A subclass that gives another message key gets the
  // same two replacements.
  const std::string hashtag = puzzle_.profane ? "" : Lang::t("SHARE_DEFAULT_HASHTAG");
  return StringUtils::replaceFirst(
      StringUtils::replaceFirst(Lang::t(getMessageKey()), "<TARSO_HASHTAG>", hashtag),
      "<PUZZLE_CODE>", puzzle_.code);
}

void ShareUGCScreen::handleShare() {
  // Set before the base acts, so it tells that sharing was begun, not that it was completed.
  isPassedOn_ = true;
  ShareScreenBase::handleShare();
}

void ShareUGCScreen::shareCompleteHandler(const std::string& activityType) {
  Tracking::instance().logEvent("share_puzzle",
                                {{"type", "ugc"}, {"network", networkOf(activityType)}});
}

void ShareUGCScreen::copyLink() {
  isPassedOn_ = true;
  // Only the link is copied, without the message around it.
  engine::Window::instance().setClipboardText(puzzle_.link);
  PopupManager::instance().showDialog(Lang::t("SUCCESS_COPY_LINK_TITLE"),
                                      Lang::t("SUCCESS_COPY_LINK_BODY"), ButtonData::OK());
}

}  // namespace tarso
