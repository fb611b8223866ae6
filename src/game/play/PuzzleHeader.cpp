#include "game/play/PuzzleHeader.h"

#include "appconfig/packs/PackIds.h"
#include "appconfig/packs/TutorialLevels.h"
#include "engine/base/Text.h"
#include "game/GameInitData.h"
#include "game/play/PuzzleClue.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData.h"
#include "resources/PuzzleImages.h"
#include "ui/header/HeaderCurrencyViewCrown.h"
#include "ui/header/HeaderCurrencyViewLevel.h"
#include "ui/header/HeaderViewGame.h"

namespace tarso {

std::shared_ptr<HeaderViewGame> PuzzleHeader::create(const GameInitData& launch,
                                                     const PuzzleClue& clue, bool useCurrencyView) {
  const bool isTitleTouchable = launch.isEditMode || clue.isPicture();
  const bool isChallenge = launch.packData && PackIds::instance().isGoldenPack(launch.packData->id);
  const auto header = HeaderViewGame::instantiate(isTitleTouchable, useCurrencyView, isChallenge);
  header->hideWhenShowingPopups();
  const auto& currency = header->currencyView();
  if (auto* crown = dynamic_cast<HeaderCurrencyViewCrown*>(currency.get())) {
    if (launch.previouslyCompleted) crown->makeCrown(false);
  }
  if (!launch.isStarterPack()) return header;
  if (auto* level = dynamic_cast<HeaderCurrencyViewLevel*>(currency.get())) {
    level->isStarterPack = true;
  }
  if (launch.puzzleData->index <= TutorialLevels::getLevelCurrency()) header->exitCurrencyView();
  return header;
}

void PuzzleHeader::showClue(HeaderViewGame& header, const GameInitData& launch,
                            const PuzzleClue& clue) {
  header.setContent(clue.isPicture() ? "" : engine::toUpper(clue.text()));
  const auto& images = launch.puzzleImages;
  if (!images || !images->hasClueImage()) return;
  if (const auto thumbnail = images->getClueThumbAsset()) header.setImage(thumbnail);
}

}  // namespace tarso
