/*
 * Picks a clue screen from the launch data and the clue, by the first rule that fits, and hands it
 * the data gathered in clueData(). Only the shuffled card is wired up here: the spinner brings it
 * in together with the header's content, and its signal leads through a short exit to
 * `shuffleSignal`.
 */
#include "game/play/ClueCards.h"

#include "engine/motion/DelayedCall.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "game/PuzzleReferer.h"
#include "game/play/GameViewSignals.h"
#include "game/play/PuzzleClue.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "resources/PuzzleImages.h"
#include "screens/cluescreens/ClueScreenJigsaw.h"
#include "screens/cluescreens/ClueScreenMystery.h"
#include "screens/cluescreens/ClueScreenPicture.h"
#include "screens/cluescreens/ClueScreenRegion.h"
#include "screens/cluescreens/ClueScreenShuffle.h"
#include "screens/cluescreens/ClueScreenWelcome.h"
#include "screens/transit/ShuffleWordSpinner.h"
#include "ui/header/HeaderViewGame.h"

namespace tarso {

using engine::make;

namespace {
constexpr double SECONDS_UNTIL_CLUE_HAS_LEFT = 0.1;
}

// The order of the checks matters: a first puzzle gets the welcome card even when it is shuffled
// or a jigsaw, and a shuffled jigsaw gets the shuffle card.
std::shared_ptr<ClueScreen> ClueCards::create() {
  if (launch_.isFirstPuzzle()) return ClueScreenWelcome::instatntiate(picture("title"));
  if (isShuffled()) return createShuffled();
  return launch_.isJigsaw() ? createForJigsaw() : createForWords();
}

// Numbers count from 1 within a pack, so index 0 gives 1; 0 is left for a puzzle without a pack.
ClueData ClueCards::clueData() const {
  ClueData data = {.clueString = clue_.text(),
                   .puzzleNumber = launch_.packData ? launch_.puzzleData->index + 1 : 0};
  // A picture clue without loaded images leaves the texture unset, and createForWords() then goes
  // on to the cards without a picture.
  if (clue_.isPicture() && launch_.puzzleImages) {
    data.sourceTexture = launch_.puzzleImages->getClueAsset();
    data.sourceTextureScale = launch_.puzzleImages->clueTextureScale();
  }
  if (const auto* jigsaw = dynamic_cast<const PuzzleData_MQ*>(launch_.puzzleData.get())) {
    data.regionCode = jigsaw->regionCode;
    data.gameModeTypes = launch_.activeGameMode.getTypes();
  }
  return data;
}

std::shared_ptr<engine::Texture> ClueCards::picture(const char* name) const {
  return launch_.puzzleImages ? launch_.puzzleImages->getAsset(name) : nullptr;
}

std::shared_ptr<ClueScreen> ClueCards::createForWords() const {
  const ClueData data = clueData();
  if (data.sourceTexture) return make<ClueScreenPicture>(data);
  if (clue_.isMystery() && !clue_.isRevealed()) return make<ClueScreenMystery>(data);
  return make<ClueScreen>(data);
}

std::shared_ptr<ClueScreen> ClueCards::createForJigsaw() const {
  // A region clue whose globe can't be had gets the ordinary jigsaw card.
  const auto globe = clue_.type() == GameTypes::REGION_CLUE ? picture("globe") : nullptr;
  if (globe) return make<ClueScreenRegion>(clueData(), globe);
  return make<ClueScreenJigsaw>(clueData(), picture("circleBlue"));
}

// Shuffled puzzles

bool ClueCards::isShuffled() const {
  // A shuffled puzzle that is resumed doesn't count, so it gets the card of its own kind, without
  // the spinner. An unrated one counts in any case.
  return launch_.referer == PuzzleReferer::UNRATED ||
         (launch_.referer == PuzzleReferer::SHUFFLE && !launch_.isResumedShuffle);
}

std::shared_ptr<ClueScreen> ClueCards::createShuffled() {
  const auto card = make<ClueScreenShuffle>(clueData(), false, clue_.type(),
                                            launch_.referer == PuzzleReferer::SHUFFLE);
  // The signal belongs to the card, so the listener takes a plain pointer; a shared one would have
  // the card keep itself alive.
  card->shuffleSignal.add(this, [this, card = card.get()] { exitToShuffle(*card); });
  header_.alphaOutContent();
  ShuffleWordSpinner& spinner = ShuffleWordSpinner::instance();
  spinner.show();
  spinner.finishWithCallback({card.get(), [this, card = card.get()] {
                                card->enterFromShuffle();
                                header_.fadeInContent();
                              }});
  return card;
}

void ClueCards::exitToShuffle(ClueScreenShuffle& card) {
  header_.setContent("");
  card.exitForShuffle();
  header_.fadeOutContent();
  // The card needs this moment to leave before the signal puts another puzzle in its place.
  engine::delay(SECONDS_UNTIL_CLUE_HAS_LEFT, this, [this] { signals_.shuffleSignal.dispatch(); });
}

}  // namespace tarso
