/*
 * Builds the jigsaw tooltips and decides which one, if any, a game starts with. The level that
 * teaches hints gets the edges tooltip; other games go through needsInstructions() and then a
 * table looked up by game mode. A null result means that there is nothing to tell. Flags set on
 * the finished tooltip say when it is to appear.
 */
#include "game/tutorial/Tutorial_MQ.h"

#include <algorithm>
#include <string_view>

#include "appconfig/packs/TutorialLevels.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "game/tutorial/TutorialToolTip_MQ_Inscrutions.h"
#include "gamemodes/GameModeTypes.h"
#include "locaisation/Lang.h"
#include "models/levels/LevelModel.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/store/Settings.h"

namespace tarso {

namespace {

using Tip = TutorialToolTip;

/// From this level on a player knows large jigsaws.
constexpr int LEVEL_OF_PATIENT_PLAYERS = 3;

// One row for each game mode that has instructions; the text is a key for Lang, and the sizes are
// defaults that createInstructions() may replace.
struct Instructions {
  std::string_view modeType;
  const char* text;
  Tip::Type kind;
  double y, height, width;
};

constexpr Instructions INSTRUCTIONS[] = {
    {GameModeTypes::ROTATION, "INSTRUCTIONS_ROTATION_BODY", Tip::POINT_RIGHT_SMALL, 8, 40, 180},
    {GameModeTypes::MIRROR, "INSTRUCTIONS_MIRROR_BODY", Tip::POINT_RIGHT_SMALL, 8, 40, 180},
    {GameModeTypes::BLIND, "INSTRUCTIONS_BLIND_BODY", Tip::POINT_NONE, 30, 40, 180},
    {GameModeTypes::PATIENCE, "INSTRUCTIONS_PATIENCE_BODY", Tip::POINT_NONE, 30, 60, 180},
    {GameModeTypes::BLITZ, "INSTRUCTIONS_BLITZ_BODY", Tip::POINT_UP, 55, 40, 280},
};

std::shared_ptr<Tip> makeInstructions(const std::string& text, double width, double height,
                                      double y, Tip::Type type) {
  // Height and y are passed twice, so the tip keeps the same place in portrait and landscape.
  return engine::make<TutorialToolTip_MQ_Inscrutions>(text, width, Tip::Place{height, height, y, y},
                                                      type);
}

}  // namespace

std::shared_ptr<TutorialToolTip> Tutorial_MQ::createCurrencyTooltip() {
  return engine::make<TutorialToolTip_MQ>(Lang::t("TUTORIAL_PIECES"), Tip::Place{40, 30, 5, 10},
                                          true, Tip::POINT_RIGHT_HEADER);
}

std::shared_ptr<TutorialToolTip> Tutorial_MQ::createGameStartTooltip(const GameInitData& launch) {
  // Checked first, so on this level the edges tooltip replaces the instructions of the mode.
  if (isHintLevel(launch)) return createEdgesTooltip(launch.activeGameMode);
  return needsInstructions(launch) ? createInstructions(launch.activeGameMode.type) : nullptr;
}

bool Tutorial_MQ::isHintLevel(const GameInitData& launch) {
  return launch.isStarterPack() && launch.puzzleData->index == TutorialLevels::getLevelHint();
}

bool Tutorial_MQ::shouldShowHintButtonsAtStart(const GameInitData& launch) {
  // The buttons are held back just when both hold: it is the hint level and its pieces are
  // drip-fed.
  return !isHintLevel(launch) || !launch.activeGameMode.dripFeeding;
}

bool Tutorial_MQ::needsInstructions(const GameInitData& launch) {
  if (launch.referer == PuzzleReferer::CHALLENGES) return false;
  // Matters for the patience mode alone. A player at level 3, outside the starter pack and with
  // portion control off, gets no instructions; at level 2, or with portion control on, they
  // appear.
  const bool knowsLargeJigsaws = !launch.isStarterPack() &&
                                 LevelModel::instance().getLevel() >= LEVEL_OF_PATIENT_PLAYERS &&
                                 !Settings::instance().portionControlEnabled();
  return launch.activeGameMode.type != GameModeTypes::PATIENCE || !knowsLargeJigsaws;
}

/// Null for standard jigsaws, and for combined ways to play.
std::shared_ptr<TutorialToolTip> Tutorial_MQ::createInstructions(const std::string& modeType) {
  const auto* row = std::find_if(std::begin(INSTRUCTIONS), std::end(INSTRUCTIONS),
                                 [&](const auto& each) { return each.modeType == modeType; });
  if (row == std::end(INSTRUCTIONS)) return nullptr;
  const std::string text = Lang::t(row->text);
  double width = row->width, height = row->height;
  // A text of more than one line gets a narrower and taller box, 158 by 50 instead of 180 by 40.
  if (modeType == GameModeTypes::BLIND && text.find('\n') != std::string::npos) {
    width = 158;
    height = 50;
  } else if (modeType == GameModeTypes::PATIENCE && Lang::instance().isLote()) {
    width = 200;
  }
  const auto toolTip = makeInstructions(text, width, height, row->y, row->kind);
  toolTip->showAtGameStart = true;
  return toolTip;
}

std::shared_ptr<TutorialToolTip> Tutorial_MQ::createEdgesTooltip(const GameMode& mode) {
  const auto toolTip =
      makeInstructions(Lang::t("HINT_REVEAL_EDGES"), 220, 40, 8, Tip::POINT_RIGHT_SMALL);
  toolTip->exitsOnMeld = false;
  // The two flags are opposites: without drip feeding the tip shows at the start, with it the tip
  // waits for a portion that has edges.
  toolTip->showAtGameStart = !mode.dripFeeding;
  toolTip->showsAtPortionFeedIfEdgesAvailable = mode.dripFeeding;
  return toolTip;
}

}  // namespace tarso
