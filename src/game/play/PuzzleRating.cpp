#include "game/play/PuzzleRating.h"

#include "appconfig/DevBuild.h"
#include "external/API.h"
#include "external/ConnectionChecker.h"
#include "game/GameInitData.h"
#include "game/menus/UGCStarRaterAdminDialog.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/store/StoreUGC.h"
#include "screens/dialogs/PopupManager.h"
#include "serverapi/TarsoAPI.h"
#include "sound/Sounds.h"

namespace tarso {

void PuzzleRating::showRatingsDialog(const Then& then) {
  ConnectionChecker::instance().checkInternetThen({this, [this, then] { showRater(then); }});
}

void PuzzleRating::showRater(const Then& then) {
  std::shared_ptr<UGCStarRaterDialog> rater;
  if (DevBuild::instance().adminMode())
    rater = engine::make<UGCStarRaterAdminDialog>(launch_->puzzleData->privacy);
  else
    rater = engine::make<UGCStarRaterDialog>(static_cast<bool>(then.skipped));
  rater->finished.addOnce(this, [this, then](int enjoyment, int weighting, std::string privacy) {
    ratePuzzle(enjoyment, weighting, privacy);
    close(Sounds::CONFIRM, then.rated);
  });
  rater->skipped.addOnce(this, [then] { close(Sounds::BACK, then.skipped); });
  rater->bgPressed.addOnce(this, [then] { close(Sounds::BACK, then.cancelled); });
  PopupManager::instance().showAsPopup(rater, {.blur = true});
}

void PuzzleRating::close(const char* sound, const engine::Callback<>& then) {
  PopupManager::instance().hidePopup();
  Sounds::playSound(sound);
  then();
}

void PuzzleRating::ratePuzzle(int enjoyment, int weighting, const std::string& privacy) const {
  if (!launch_->isUGCPuzzle) return;
  const std::string& code = launch_->UGCPuzzleCode;
  if (enjoyment > 0 || !privacy.empty()) {
    API::tarsoAPI().rateUGCPuzzle(code, enjoyment, weighting, privacy);
    if (!privacy.empty()) launch_->puzzleData->privacy = privacy;
  }
  if (enjoyment > 0) StoreUGC::instance().addRecentlyRated(code, PersistentData::now());
}

}  // namespace tarso
