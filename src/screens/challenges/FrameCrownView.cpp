#include "screens/challenges/FrameCrownView.h"

#include "engine/display/Image.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/PackProgress.h"
#include "resources/Atlases.h"

namespace tarso {

int FrameCrownView::getStatus(const PackPuzzleReference& challenge) {
  const bool isBegun = MidPuzzleProgressManager::isPackPuzzleInProgress(
      challenge.packId, challenge.puzzleIndex, challenge.modeIndex);
  return isBegun ? PuzzleCompleteStatus::MID_PUZZLE
                 : GoldenPuzzlePacks::instance().getCompleteStatus(challenge);
}

const char* FrameCrownView::getSymbol(int status, bool isLocked) {
  if (status == PuzzleCompleteStatus::MID_PUZZLE) return "ProgressTicMid";
  if (status == PuzzleCompleteStatus::COMPLETED) return "CrownOn";
  return isLocked ? "CrownOffKey" : "CrownOff";
}

void FrameCrownView::init() {
  Sprite::init();
  const auto challenge = GoldenPuzzlePacks::instance().getPackPuzzleRefereceFromRegion(regionId);
  const auto crown =
      addChild(Atlases::mcCommon().createImage(getSymbol(getStatus(challenge), isLocked_)));
  crown->setY((HEIGHT - crown->height()) / 2);
}

}  // namespace tarso
