/*
 * Answers questions about one launch from the puzzle, pack, mode and referer that the launcher has
 * filled in: what the player may do with it, what the play area needs, which kind of clue it has
 * and which background lies below. Answers are worked out anew at each call, except a background
 * chosen here, which is kept in bgTextureName_. The editions' kinds find the clue by casting the
 * puzzle data to their own sort.
 */
#include "game/GameInitData.h"

#include "appconfig/Edition.h"
#include "appconfig/packs/PackIds.h"
#include "appearance/BackgroundNames.h"
#include "engine/base/Calendar.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "game/GameTypes.h"
#include "game/PuzzleReferer.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/store/StoreUGC.h"
#include "utils/MysteryClueUtils.h"

namespace tarso {

std::shared_ptr<GameInitData> GameInitData::instantiate() {
  return constructByEdition<GameInitData, GameInitData_Classic, GameInitData_Classic,
                            GameInitData_MQ>();
}

bool GameInitData::isJigsaw() const { return puzzleData->gameType == GameTypes::JIGSAW; }

bool GameInitData::isStarterPack() const {
  return packData && packData->id == PackIds::instance().starterPackId();
}

bool GameInitData::isFirstPuzzle() const {
  return isStarterPack() && puzzleData && puzzleData->index == 0;
}

// Indices count from 0, so level 3 holds for puzzles 0, 1 and 2 of the starter pack.
bool GameInitData::comesBefore(int tutorialLevel) const {
  return isStarterPack() && puzzleData->index < tutorialLevel;
}

bool GameInitData::isRated() const {
  return !puzzleData->code.empty() && StoreUGC::instance().hasRatedUGCPuzzle(puzzleData->code);
}

bool GameInitData::isRatable() const {
  return isUGCPuzzle && puzzleData->privacy != "private" && !isRated();
}

bool GameInitData::isSkippable() const {
  const bool isSingle = isUGCPuzzle && !PuzzleReferer::isMultiPuzzleReferer(referer);
  return !isSingle && referer != PuzzleReferer::SHUFFLE && !isStarterPack();
}

bool GameInitData::isReshuffleable() const {
  return referer == PuzzleReferer::SHUFFLE || referer == PuzzleReferer::UNRATED;
}

PlayAreaNeeds GameInitData::getPlayAreaNeeds() const {
  return {.isJigsaw = isJigsaw(),
          .packUsesLargeBgs = packData && PackIds::instance().packUsesLargeBgs(packData->id),
          .isLarge = puzzleData->isLarge,
          .isJumbo = activeGameMode.jumbo,
          .fromPuzzleEditor = referer == PuzzleReferer::PUZZLE_EDITOR};
}

bool GameInitData::hasRemoteBg() const { return !puzzleData->bgName.empty(); }

std::string GameInitData::getBgTextureName() {
  if (hasRemoteBg()) return puzzleData->bgName;
  // Kept, because a second random pick, or a call after midnight, could name another picture than
  // the first.
  if (bgTextureName_.empty()) bgTextureName_ = chooseBgTextureName();
  return bgTextureName_;
}

// The first match wins: a jigsaw takes its default even inside a pack, and the day counts just for
// reshuffleable launches without one.
std::string GameInitData::chooseBgTextureName() const {
  const bool large = GameConfig::instance().shouldUseLargePlayArea(getPlayAreaNeeds());
  if (isJigsaw()) return BackgroundNames::getDefaultJigsawTexture(large);
  if (packData) return packData->getDefaultBgName(false, large);
  if (isReshuffleable()) {
    const double now = engine::Time::instance().wallMilliseconds();
    return BackgroundNames::getBgTextureByIndex(engine::localTime(now).day, large);
  }
  return BackgroundNames::getRandomTexture(large);
}

// A picture outranks a text clue, and the mystery test comes before the jigsaw one, so a jigsaw
// with a mystery clue counts as mystery. The cast also yields null for missing puzzle data, which
// is then no clue.
std::string GameInitData_Classic::getClueType() const {
  const auto* puzzle = dynamic_cast<const PuzzleData_Classic*>(puzzleData.get());
  if (!puzzle) return {};
  if (!puzzle->clueTextureName.empty()) return GameTypes::PICTURE_CLUE;
  if (puzzle->clue.empty()) return {};
  if (MysteryClueUtils::isMysteryClue(puzzle->clue)) return GameTypes::MYSTERY_CLUE;
  return puzzle->gameType == GameTypes::JIGSAW ? GameTypes::JIGSAW : GameTypes::NORMAL_CLUE;
}

std::string GameInitData_Classic::getRevealedMysteryClue() const {
  if (getClueType() != GameTypes::MYSTERY_CLUE) return {};
  // The type test above implies both the cast and a clue of at least one character, so substr(1)
  // can't throw; it drops the leading character.
  return engine::toUpper(static_cast<const PuzzleData_Classic&>(*puzzleData).clue.substr(1));
}

std::string GameInitData_MQ::getClueType() const {
  const auto* puzzle = dynamic_cast<const PuzzleData_MQ*>(puzzleData.get());
  return puzzle && !puzzle->regionCode.empty() ? GameTypes::REGION_CLUE : "";
}

// Checks before it assigns, so a throw leaves the earlier mode in place. With three modes, 0 to 2
// pass.
void GameInitData_MQ::selectGameModeIndex(int index) {
  const auto* puzzle = dynamic_cast<const PuzzleData_MQ*>(puzzleData.get());
  if (!puzzle || index < 0 || index >= static_cast<int>(puzzle->gameModes.size())) {
    throw engine::Error("Cant assign game Mode index: " + std::to_string(index) +
                        " [Game Initialisation data]");
  }
  activeGameMode = GameMode::parse(puzzle->gameModes[index], index);
}

}  // namespace tarso
