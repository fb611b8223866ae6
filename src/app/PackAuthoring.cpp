#include "app/PackAuthoring.h"

#include <algorithm>

#include "app/PackLoader.h"
#include "app/PuzzleLauncher.h"
#include "app/Screens.h"
#include "engine/base/Json.h"
#include "external/API.h"
#include "external/ConnectionChecker.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "locaisation/Lang.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleData.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "models/updates/PackListUpdater.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "ports/BusyOverlay.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/puzzleselect/PuzzleSelectScreen.h"
#include "serverapi/TarsoAPI.h"
#include "sound/Sounds.h"

namespace tarso {

namespace {

PackLoader& loader() { return PackLoader::instance(); }

void tell(const char* title, const std::string& caption, const char* button,
          const engine::Callback<int>& pressed = {}) {
  PopupManager::instance().showDialog(title, caption, ButtonData::listFromLabels({button}),
                                      pressed);
}

/// The player's record names the pack that was changed last.
void rememberPack(const std::string& packId) {
  IUserExtras& extras = UserData::extras();
  if (engine::toText(extras.getExtraData(UserExtras::MOST_RECENT_PACK)) == packId) return;
  extras.setExtraData(UserExtras::MOST_RECENT_PACK, packId);
  UserData::instance().saveUserData();
}

bool isInPack(int index) {
  return index >= 0 && index < static_cast<int>(loader().puzzles().size());
}

/// `modified` is the server's time of the change, -1 for one that it doesn't know yet. Whoever
/// hears that it wasn't stored goes on with `read`.
bool store(PackData& pack, double modified = -1, const engine::Callback<int>& read = {}) {
  const bool isStored = PackDataManager::savePuzzlesToPack(pack, loader().puzzles(), modified) &&
                        PackDataManager::instance().savePackListToFile();
  if (!isStored) {
    PopupManager::instance().showDialog(Lang::t("ERROR_STORAGE_TITLE"),
                                        Lang::t("ERROR_PROGRESS_BODY"), ButtonData::OK(), read);
  }
  return isStored;
}

}  // namespace

void PackAuthoring::init() {
  Navigation::init();
  PuzzleLauncher::instance().savePuzzleSignal.add(this, &PackAuthoring::handlePuzzleSave);
}

void PackAuthoring::addPuzzleSelectScreenSignalHandlers(PuzzleSelectScreen& list) {
  Navigation::addPuzzleSelectScreenSignalHandlers(list);
  list.createSignal.add(this, &PackAuthoring::handleCreatePuzzle);
  list.deleteSignal.add(this, &PackAuthoring::handlePuzzleDelete);
  list.shiftSignal.add(this, &PackAuthoring::handlePuzzleShift);
  list.uploadPackPuzzlesSignal.add(
      this, [this](const std::string& packId, bool) { uploadPackPuzzlesToServer(packId); });
}

// Changes.

/// A new puzzle gets its place by its first save, so that the next one replaces it there.
void PackAuthoring::handlePuzzleSave(const std::shared_ptr<PuzzleData>& puzzle) {
  if (!loader().currentPackData() || !loader().ensureCurrentPuzzlesLoaded()) return;
  Puzzles puzzles = loader().puzzles();
  int& index = PuzzleLauncher::instance().currentPuzzleIndex;
  if (isInPack(index)) {
    puzzles[index] = puzzle;
  } else {
    index = static_cast<int>(puzzles.size());
    puzzles.push_back(puzzle);
  }
  savePack(std::move(puzzles));
  rememberPack(loader().currentPackData()->id);
}

void PackAuthoring::handleCreatePuzzle(const std::string& gameType) {
  PuzzleLauncher::instance().currentPuzzleIndex = -1;
  const auto launch = PuzzleLauncher::createGameInitData();
  launch->puzzleData->index = static_cast<int>(loader().puzzles().size());
  launch->puzzleData->gameType = gameType;
  launch->packData = loader().currentPackData();
  launch->isEditMode = true;
  launch->referer = PuzzleReferer::PUZZLE_EDITOR;
  screens().transitThen({this, [this, launch] { screens().loadAssetsThenShowGameView(launch); }});
}

void PackAuthoring::handlePuzzleDelete(int index) {
  if (!isInPack(index)) return;
  Puzzles puzzles = loader().puzzles();
  puzzles.erase(puzzles.begin() + index);
  savePack(std::move(puzzles));
  showPuzzles();
}

void PackAuthoring::handlePuzzleShift(int oldIndex, int newIndex) {
  if (!isInPack(oldIndex) || !isInPack(newIndex)) return;
  Puzzles puzzles = loader().puzzles();
  const auto puzzle = puzzles[oldIndex];
  puzzles.erase(puzzles.begin() + oldIndex);
  puzzles.insert(puzzles.begin() + newIndex, puzzle);
  savePack(std::move(puzzles));
  showPuzzles();
}

void PackAuthoring::savePack(Puzzles puzzles) {
  PackData& pack = *loader().currentPackData();
  loader().replacePuzzles(std::move(puzzles));
  PackDataManager::instance().updatePackTotalPuzzles(pack.id,
                                                     static_cast<int>(loader().puzzles().size()));
  store(pack);
}

void PackAuthoring::showPuzzles() { screens().loadAssetsThenShowPuzzleSelectScreen(); }

// The server's pack list.

void PackAuthoring::handlePackSelect(const PackData& pack) {
  if (!loader().setCurrentPackAndProgressById(pack.id)) return;
  checkServerPackList({this, &PackAuthoring::showPuzzles});
}

void PackAuthoring::checkServerPackList(const engine::Callback<>& next) {
  if (ConnectionChecker::instance().checkInternetConnection()) return downloadPackList(next);
  // Over the list, since the menu is on its way out.
  screens().screenReadySignal.addOnce(
      this, [] { tell("Warning", PackListUpdater::NO_CONNECTION, "Ok"); });
  next();
}

void PackAuthoring::downloadPackList(const engine::Callback<>& next) {
  BusyOverlay::instance().show();
  const auto complete = [next] {
    PackDataManager::instance().loadPackList();
    BusyOverlay::instance().hide();
    next();
  };
  const auto fail = [next] {
    tell("Warning", PackListUpdater::DOWNLOAD_FAILED, "Ok", [next](int) { next(); });
    BusyOverlay::instance().hide();
    Sounds::playSound(Sounds::REFUSAL, Sounds::ERROR_VOL);
  };
  PackDataManager::instance().downloadPackList({this, complete}, {this, fail});
}

// The way to the players.

void PackAuthoring::uploadPackPuzzlesToServer(const std::string& packId) {
  Sounds::playSound(Sounds::FORWARD);
  const Puzzles sent = loader().puzzles();
  screens().transitThen({this, [this, packId, sent] {
                           API::tarsoAPI().uploadPack(
                               packId, 0, PuzzleDataParser::instance().serialisePuzzles(sent),
                               {this, &PackAuthoring::handleUploaded, packId, sent},
                               {this, &PackAuthoring::handleUploadFailed});
                         }});
}

/// Whoever has left the cover meanwhile may be in another pack, or have changed this one again:
/// that is still to be uploaded.
void PackAuthoring::handleUploaded(const std::string& packId, const Puzzles& sent,
                                   const engine::Json& reply) {
  Sounds::playSound(Sounds::SUCCESS);
  const engine::Callback<int> next(this, &PackAuthoring::chooseCurrentPackAgain);
  PackData& pack = *loader().currentPackData();
  if (pack.id == packId && sent == loader().puzzles()) {
    const double modified =
        std::max(0.0, engine::toNumber(engine::member(engine::member(reply, "res"), "modified")));
    pack.localModified = modified * 1000;
    if (!store(pack, modified, next)) return;
  }
  tell("Success!", "Puzzles uploaded", "cool", next);
}

void PackAuthoring::handleUploadFailed() {
  tell("Error", "Unable to upload. or Timeout", "Dang",
       {this, &PackAuthoring::chooseCurrentPackAgain});
  Sounds::playSound(Sounds::REFUSAL, Sounds::ERROR_VOL);
}

void PackAuthoring::chooseCurrentPackAgain() { handlePackSelect(*loader().currentPackData()); }

}  // namespace tarso
