/*
 * Shows the menus that appear around a puzzle, without a game being played. The hint and pause
 * menus need launch data, so launchOf makes a small set of it and the show functions adjust that
 * to the case wanted. They then build the menu, let it keep the data and pass it to
 * GalleryPage::popUp with the signals of its buttons. The rating and time-up dialogs need no
 * launch data.
 */
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "gallery/SamplePicture.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "game/hints/OnionSkin.h"
#include "game/menus/HintMenu_ClassicWord.h"
#include "game/menus/HintMenu_MQ.h"
#include "game/menus/PauseMenu.h"
#include "game/menus/TimesUpDialog.h"
#include "game/menus/UGCStarRaterAdminDialog.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "screens/dialogs/PopupManager.h"
#include "ui/buttons/BlitzTimer.h"

namespace tarso {
namespace {

using engine::make;

// Makes fresh launch data for a classic puzzle on every call, so one popup's changes do not reach
// the next. pack must not be null, since its first character is read; an empty id leaves packData
// unset.
std::shared_ptr<GameInitData> launchOf(const char* pack) {
  const auto launch = GameInitData::instantiate();
  const auto puzzle = std::make_shared<PuzzleData_Classic>();
  puzzle->index = 3;
  launch->puzzleData = puzzle;
  if (*pack) launch->packData = std::make_shared<PackData>(0, pack);
  return launch;
}

void showHints(bool isMystery, const HintStatusWord& status = {}) {
  const auto launch = launchOf("trv_b01_01");
  // The cast holds because launchOf always stores a PuzzleData_Classic. Only a mystery gets this
  // clue; other launches keep the puzzle's default.
  if (isMystery) static_cast<PuzzleData_Classic&>(*launch->puzzleData).clue = "?Seaside";
  const auto menu = make<HintMenu_ClassicWord>(*launch, status);
  // The constructor saw only a reference, and the local pointer ends with this function. Handing
  // the menu the shared pointer lets the data last as long as the menu does.
  menu->keep(launch);
  GalleryPage::popUp(
      menu, {&menu->cancelSignal, &menu->revealWordSignal, &menu->revealWordPartialSignal});
}

// One flag sets everything that tells the two cases apart: the pack id given to launchOf, the
// player-made mark and the code.
void showPause(bool isPlayerMade) {
  const auto launch = launchOf(isPlayerMade ? "" : "trv_b01_01");
  launch->isUGCPuzzle = isPlayerMade;
  // Assigns from right to left, so the puzzle and the launch end up with the same code, ABC123 for
  // a player's puzzle.
  launch->UGCPuzzleCode = launch->puzzleData->code = isPlayerMade ? "ABC123" : "";
  const auto menu = make<PauseMenu>(*launch);
  menu->keep(launch);
  GalleryPage::popUp(menu, {&menu->cancelSignal, &menu->quitSignal, &menu->restartSignal});
}

// Takes the base dialog, so the admin version goes through the same wiring. Skipping and pressing
// the background are passed to popUp, while a finished rating hides the popup through its own
// listener.
void showRater(const std::shared_ptr<UGCStarRaterDialog>& rater) {
  GalleryPage::popUp(rater, {&rater->bgPressed, &rater->skipped});
  rater->finished.add([] { PopupManager::instance().hidePopup(); });
}

const GalleryScene PLAY_MENUS("Popups: menus of a puzzle",
                              [](GalleryPage& page) {
                                page.offer("HINTS", [] { showHints(false); });
                                // Differs from HINTS in two ways: the clue is a mystery one, and
                                // the status says that part of the answer is already showing.
                                page.offer("HALF TOLD", [] {
                                  HintStatusWord status;
                                  status.showingPartialAnswer = true;
                                  showHints(true, status);
                                });
                                page.offer("PAUSE", [] { showPause(false); });
                                page.offer("PLAYER'S PUZZLE", [] { showPause(true); });
                                page.offer("RATE",
                                           [] { showRater(make<UGCStarRaterDialog>(true)); });
                                page.offer("RATE AS ADMIN",
                                           [] { showRater(make<UGCStarRaterAdminDialog>()); });
                              },
                              Atlases::GAME_ASSETS, {"KT", "LQX"});

// Its two callers differ only in the pack id, so any difference between their menus comes from the
// pack.
void showJigsawHints(const char* pack) {
  const auto launch = launchOf(pack);
  const auto menu = make<HintMenu_MQ>(*launch, HintStatusJigsaw());
  menu->keep(launch);
  GalleryPage::popUp(
      menu, {&menu->cancelSignal, &menu->revealEdgesSignal, &menu->revealEdgesVideoSignal});
}

const GalleryScene JIGSAW_HELP("Jigsaws: time, hints and a picture's ghost",
                               [](GalleryPage& page) {
                                 const auto timer = make<BlitzTimer>();
                                 // The limit goes in before the start, so that the countdown has
                                 // its full length from the beginning.
                                 timer->setMaxTime(GameConfig::BLITZ_MAX_TIME);
                                 timer->start();
                                 page.add("runs out", timer);
                                 // Only the texture of the sample picture is passed on; this
                                 // function keeps no hold on the image itself. The ghost is then
                                 // fitted within a box 120 by 120.
                                 const auto ghost =
                                     make<OnionSkin>(createSamplePicture()->texture());
                                 ghost->fitWithin({0, 0, 120, 120});
                                 page.add("a picture's ghost", ghost);
                                 page.offer("HINTS", [] { showJigsawHints("mq_classic_01"); });
                                 page.offer("FOR BEGINNERS",
                                            [] { showJigsawHints("mq_classic_00"); });
                               },
                               Atlases::GAME_ASSETS, {"MQ"});

const GalleryScene TIME_UP("Popups: the time is up",
                           [](GalleryPage& page) {
                             page.offer("TIME UP", [] {
                               const auto dialog = make<TimesUpDialog>();
                               // All three answers go to popUp, as nothing here acts on which one
                               // was chosen.
                               GalleryPage::popUp(dialog,
                                                  {&dialog->continueSignal, &dialog->tryAgainSignal,
                                                   &dialog->maybeLaterSignal});
                             });
                           },
                           Atlases::GAME_ASSETS, {"MQ"});

}  // namespace
}  // namespace tarso
