/*
 * Frames the board for a picture, opens a dialog with it and then asks for the play view back.
 * Effects are hidden while the dialog is being opened, and boardNeedsFitting is dispatched at the
 * end because framing the picture has moved the camera. Sharing also unsolves the puzzle for the
 * picture, so it saves the layout first and restores it afterwards.
 */
#include "game/play/BoardPictures.h"

#include "appconfig/URLs.h"
#include "game/GameInitData.h"
#include "game/ScreenPadding.h"
#include "game/models/LayoutSnapShot.h"
#include "game/play/PlayState.h"
#include "game/play/PlayTable.h"
#include "game/play/PuzzleClue.h"
#include "game/play/PuzzleToolTip.h"
#include "locaisation/Lang.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "resources/PuzzleImages.h"
#include "screens/dialogs/PopupManager.h"
#include "sound/Sounds.h"

namespace tarso {
namespace {

// Of what lies over the pictures, whose side is 800.
constexpr ScreenPadding BARS_OF_QUESTION = {.top = 60, .bottom = 60};
constexpr double CLUE_DISC = 246;  ///< from the right and the upper edge

}  // namespace

void BoardPictures::askAFriend() {
  Sounds::playSound(Sounds::OPEN_HINTS);
  puzzle_.toolTip.leave();
  const BoardFraming& framing = puzzle_.table.framing();
  // A first fit tells where the pieces lie in the picture; a second follows if the clue's disc
  // would cover them.
  const engine::Rect pieces = framing.fitPicture(BARS_OF_QUESTION);
  const BoardScene& scene = puzzle_.table.scene();
  scene.showEffects(false);
  const BoardSource source = {scene.mainArea, {}};
  const auto& images = puzzle_.launch->puzzleImages;
  if (images && images->hasClueImage()) {
    // The disc reaches from x 554 (800 - 246) to the right edge and down to y 246, so pieces that
    // end at x 700 and begin at y 100 get in its way.
    if (pieces.right() > 800 - CLUE_DISC && pieces.top() < CLUE_DISC) {
      // Pieces wider than high are moved below the disc, others to the left of it.
      ScreenPadding beside = BARS_OF_QUESTION;
      (pieces.width > pieces.height ? beside.top : beside.right) = CLUE_DISC;
      framing.fitPicture(beside);
    }
    PopupManager::instance().showPictureClueAskFriendScreen(source, images->getClueAsset(),
                                                            images->clueTextureScale());
  } else {
    PopupManager::instance().showAskFriendScreen(source, puzzle_.clue.publicText(),
                                                 puzzle_.clue.isMystery());
  }
  scene.showEffects(true);
  boardNeedsFitting.dispatch();
}

void BoardPictures::share() {
  Sounds::playSound(Sounds::OPEN_HINTS);
  PlayTable& table = puzzle_.table;
  // Read before landing, since landing a held piece may end the game.
  const bool wasPlaying = puzzle_.state.isPlaying();
  table.pieces().releaseAndLandAllPieces();
  if (wasPlaying && !puzzle_.state.isPlaying()) return;  // that was the last word

  // Taken after landing, so that held pieces are down, and before unsolving, which would otherwise
  // lose the player's layout.
  const LayoutSnapShot asPlayed(table.model().tileGroups());
  table.unsolvePuzzle();
  table.framing().fitPicture({.top = 60, .bottom = 102});
  table.scene().showEffects(false);
  showShareScreen();
  table.scene().showEffects(true);
  puzzle_.state.whileRestoring([&] { table.restoreLayout(asPlayed); });
  boardNeedsFitting.dispatch();
}

void BoardPictures::showShareScreen() const {
  const GameInitData& launch = *puzzle_.launch;
  const PuzzleData& puzzle = *launch.puzzleData;
  // Null for other kinds of puzzle, whose header is then the clue's text instead of a country
  // name.
  const auto* mq = dynamic_cast<const PuzzleData_MQ*>(&puzzle);
  const GameMode& mode = launch.activeGameMode;
  SharedPuzzle shared;
  shared.headerText2 =
      mq ? Lang::instance().getCountryName(mq->regionCode) : puzzle_.clue.publicText();
  shared.isMysteryClue = puzzle_.clue.isMystery();
  shared.code = puzzle.code + PuzzleDataParser::instance().getGameModeCode(mode.type, mode.size);
  // Serves as an index too: false picks the first share address, true the second.
  const bool staging = StoreSpecialCodes::instance().getUseStagingServer();
  shared.link = URLs::instance().getURL(URLs::UGC_SHARE_URLS[staging]) + shared.code + "&share=1";
  shared.profane = puzzle.innapropriate > 0;
  PopupManager::instance().showShareUGCScreen({puzzle_.table.scene().mainArea, {}}, shared);
}

}  // namespace tarso
