#include "game/tutorial/Tutorial.h"

#include "appconfig/Edition.h"
#include "appconfig/packs/TutorialLevels.h"
#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "game/GameInitData.h"
#include "game/tutorial/TutorialToolTipClassicJigsaw.h"
#include "game/tutorial/Tutorial_MQ.h"
#include "locaisation/Lang.h"
#include "models/puzzles/PuzzleData.h"

namespace tarso {

Tutorial& Tutorial::instance() {
  return engine::service<Tutorial>(
      &constructByEdition<Tutorial, Tutorial_classic, Tutorial_classic, Tutorial_MQ>);
}

std::shared_ptr<TutorialToolTip> Tutorial_classic::createCurrencyTooltip() {
  return engine::make<TutorialToolTipClassic>(Lang::t("TUTORIAL_COINS"),
                                              TutorialToolTip::Place{43, 33, 0, 0}, true,
                                              TutorialToolTip::POINT_RIGHT_HEADER);
}

std::shared_ptr<TutorialToolTip> Tutorial_classic::createGameStartTooltip(
    const GameInitData& launch) {
  if (!launch.isStarterPack()) return nullptr;
  const TutorialToolTip::Place besideHint = {43, 43, Dimentions::DEVICE_HAS_NOTCH ? 77.0 : 48.0,
                                             38};
  const auto type = TutorialToolTip::POINT_RIGHT_SMALL;
  const int level = launch.puzzleData->index;
  std::shared_ptr<TutorialToolTip> toolTip;
  if (level == TutorialLevels::getLevelClue()) {
    toolTip = engine::make<TutorialToolTipClassic>(Lang::t("TUTORIAL_CLUE"),
                                                   TutorialToolTip::Place{43, 33, 48, 38}, true,
                                                   TutorialToolTip::POINT_UP);
  } else if (level == TutorialLevels::getLevelHint()) {
    toolTip = engine::make<TutorialToolTipClassic>("Use a hint", besideHint, false, type);
  } else if (level == TutorialLevels::getLevelJigsaw()) {
    toolTip = engine::make<TutorialToolTipClassicJigsaw>("Show borders", besideHint, false, type);
  } else {
    return nullptr;
  }
  toolTip->levelIndex = level;
  toolTip->showAtGameStart = true;
  return toolTip;
}

}  // namespace tarso
