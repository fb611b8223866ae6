/*
 * Starts the game in the place that Debug::TEST_MODE names by overriding steps of App's start.
 * startApp() first offers the mode to startInstead(), which tries the modes common to the editions
 * and then those of the edition at hand; if it opens something, the ordinary start is left out.
 * Otherwise App::startApp() runs and startAfterwards() may add to it. The word and jigsaw modes
 * build a GameInitData from a puzzle of TestPuzzles and hand it to the screens. The mode for pack
 * ends works through createNavigation() instead, beside an ordinary start.
 */
#include "debug/AppDebug.h"

#include "app/Navigation.h"
#include "app/PackLoader.h"
#include "app/PuzzleLauncher.h"
#include "app/Screens.h"
#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/DevBuild.h"
#include "appconfig/packs/PackIds.h"
#include "debug/Debug.h"
#include "debug/TestPuzzles.h"
#include "engine/base/Json.h"
#include "game/GameInitData.h"
#include "gamemodes/GameModeTypes.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "resources/Atlases.h"
#include "screens/dialogs/PopupManager.h"

namespace tarso {

using engine::make;

namespace {

constexpr const char* REGION_MAP = "_REGION_TOOLTIPS";
constexpr const char* TEST_CODE = "XXX555";

/// The first mode of a jigsaw that is cut for the launch, and how.
struct CutJigsaw {
  // One of Debug::TestMode. The other three fields go to TestPuzzles::jigsaw() in this order.
  int mode;
  const char* picture;
  const char* type;
  int size;
};

constexpr CutJigsaw CUT_JIGSAWS[] = {
    {Debug::TESTING_JIGSAW, "australia", "standard", 5},
    {Debug::TESTING_JIGSAW_PATIENCE, "link", "patience", 18},
    {Debug::TESTING_JIGSAW_ROTATION, "australia", "rotation", 5},
    {Debug::TESTING_JIGSAW_BLITZ, "australia", "blitz", 10},
    {Debug::TESTING_JIGSAW_MIRROR, "redeyedtreefrog", "mirror", 5},
    {Debug::TESTING_JIGSAW_BLIND, "beach", "blind", 5},
    {Debug::TESTING_JIGSAW_ROTATION_TIMED, "numgrid5", "rotation-blitz", 5},
    {Debug::TESTING_JIGSAW_GOLDEN, "numgrid5", "golden", 10}};

/// Behind the puzzles that explain something.
constexpr int PLACE_IN_PACK = 9;

// For test puzzles, which come from no pack. It carries the starter pack's id, and PackLoader is
// made to give it dummy data.
std::shared_ptr<PackData> placeholderPack() {
  const auto pack = std::make_shared<PackData>(0, PackIds::instance().starterPackId());
  PackLoader::instance().forceDummyPackData(pack);
  return pack;
}

// Fills in the puzzle alone; the callers add the pack, the edit mode or the code that their screen
// is to see.
std::shared_ptr<GameInitData> launchOf(const engine::Json& puzzle) {
  const auto launch = GameInitData::instantiate();
  launch->puzzleData = PuzzleDataParser::instance().parse(puzzle);
  return launch;
}

std::shared_ptr<GameInitData> launchOfPlayersEditor() {
  const auto launch = launchOf(TestPuzzles::threeWords());
  launch->isEditMode = launch->isUGCPuzzle = true;
  launch->UGCPuzzleCode = TEST_CODE;
  return launch;
}

/// Instead of its puzzles a pack shows what its end looks like.
class NavigationToPackEnds : public Navigation {
  using Navigation::Navigation;

  // The second popup opens from the callback of the first, once that is hidden, so the two ends
  // are seen one after the other.
  void handlePackSelect(const PackData& pack) override {
    PopupManager& popups = PopupManager::instance();
    popups.setViewPackComplete(pack, engine::Callback<>(this, [&popups] {
                                 popups.hidePopup();
                                 popups.showAllPacksCompletePopup({});
                               }));
  }
};

}  // namespace

void AppDebug::initStagingLabel() {
  DevBuild::instance().setToDefaultAdminMode();
  App::initStagingLabel();
}

std::shared_ptr<Navigation> AppDebug::createNavigation() {
  // startInstead() has no branch for this mode and gives false, so the ordinary start runs and
  // only the navigation differs.
  if (Debug::TEST_MODE != Debug::TESTING_PACK_COMPLETE_SCREEN) return App::createNavigation();
  return make<NavigationToPackEnds>(screens(), playerPuzzles());
}

void AppDebug::startApp() {
  // True means that the start has been taken over, and then startAfterwards() is skipped as well.
  if (startInstead(Debug::TEST_MODE)) return;
  App::startApp();
  startAfterwards(Debug::TEST_MODE);
}

bool AppDebug::startInstead(int mode) {
  if (mode == Debug::TESTING_UGC_DEEPLINK) {
    startAppWithPuzzleCode(Debug::TEST_DEEP_LINK_CODE);
    return true;
  }
  if (mode == Debug::TESTING_GOLDEN_PIECE_HEADER) {
    screens().loadAssetsThenShowMainMenu();
    return true;
  }
  if (mode == Debug::TESTING_CREATE_JIGSAW) {
    PuzzleLauncher::instance().launchCreateJigsawPuzzleUGC();
    return true;
  }
  // A mode of the other edition finds no branch and comes back as false: TESTING_JIGSAW outside MQ
  // goes to startWords(), which opens nothing.
  return AppConfig::APP_TYPE == CommonConfig::MQ ? startJigsaws(mode) : startWords(mode);
}

bool AppDebug::startWords(int mode) {
  std::shared_ptr<GameInitData> launch;
  if (mode == Debug::TESTING_GAMEPLAY || mode == Debug::TESTING_RESULTS_SCREEN) {
    // Both modes get the same launch; nothing here tells them apart.
    launch = PuzzleLauncher::createGameInitData(
        PuzzleDataParser::instance().parse(TestPuzzles::crossword()));
    launch->isUGCPuzzle = true;
    launch->UGCPuzzleCode = TEST_CODE;
    launch->puzzleData->resultsText = "Some results Text";
  } else if (mode == Debug::TESTING_EDITOR) {
    // This editor gets admin mode and a pack. The next branch sets neither, but marks its puzzle
    // as UGC and gives it a code.
    DevBuild::instance().setAdminMode(true);
    launch = launchOf(TestPuzzles::fruit());
    launch->isEditMode = true;
    launch->packData = placeholderPack();
  } else if (mode == Debug::TESTING_SHARE_SCREEN) {
    launch = launchOfPlayersEditor();
  } else {
    return false;
  }
  screens().loadAssetsThenShowGameView(launch);
  return true;
}

bool AppDebug::startJigsaws(int mode) {
  if (mode == Debug::TESTING_GOLDEN_PUZZLES_SCREEN) {
    screens().loadAssetsThenShowGoldenGalleryScreen();
    return true;
  }
  // Stays null until a mode matches, which is how an unknown mode is recognised below. Mode 13,
  // TESTING_JIGSAW_PATIENCE, finds the second row and becomes jigsaw("link", "patience", 18).
  engine::Json puzzle;
  for (const CutJigsaw& each : CUT_JIGSAWS) {
    if (each.mode == mode) puzzle = TestPuzzles::jigsaw(each.picture, each.type, each.size);
  }
  if (mode == Debug::TESTING_JIGSAW_ROTATION_DEFINED) puzzle = TestPuzzles::turnedJigsaw();
  if (puzzle.is_null()) return false;
  // A puzzle that brings its own index keeps it.
  if (!puzzle.contains("index")) puzzle["index"] = PLACE_IN_PACK;
  const auto launch = launchOf(puzzle);
  launch->packData = placeholderPack();
  // The cast is unchecked. It relies on GameInitData::instantiate() making a GameInitData_MQ in
  // the MQ edition, the only one for which startInstead() comes here.
  static_cast<GameInitData_MQ&>(*launch).selectGameModeIndex(0);
  MidPuzzleProgressManager::clearPuzzleProgress(*launch);  // perhaps of another launch
  screens().loadAssetsThenShowGameView(launch);
  return true;
}

void AppDebug::startAfterwards(int mode) {
  if (mode == Debug::SUBMITTING_PUZZLES_FROM_FILE ||
      mode == Debug::TESTING_REGION_TOOLTIP_PARSING) {
    // One library is loaded at a time, and the first screen needs others.
    screens().screenReadySignal.addOnce(this, &AppDebug::readRegionMap);
    return;
  }
  if (mode == Debug::TESTING_TRY_ANOTHER_PACK) return navigation().handleTryAnotherPack();
  // The launch is built inside the callback, so not before the transition calls it. In MQ this
  // mode adds nothing to the ordinary start.
  if (mode == Debug::TESTING_USER_EDITOR && AppConfig::APP_TYPE != CommonConfig::MQ) {
    DevBuild::instance().setToDefaultAdminMode();
    // Behind the cover, for which a new player's first puzzle waits too.
    screens().transitThen(
        {this, [this] { screens().loadAssetsThenShowGameView(launchOfPlayersEditor()); }});
  }
}

/// Only to see that it can be read.
void AppDebug::readRegionMap() {
  // An atlas that is already there is used at once, without waiting for a signal.
  Atlases& atlases = Atlases::instance();
  if (const auto map = atlases.getAtlas(REGION_MAP)) {
    map->createMovie("MAP");
    return;
  }
  // Listening begins before loading, so that a library that arrives at once isn't missed. The
  // atlas is looked up again then and may still be null.
  atlases.animAssetsLoadedSignal.addOnce(this, [&atlases](const std::string&) {
    if (const auto map = atlases.getAtlas(REGION_MAP)) map->createMovie("MAP");
  });
  atlases.loadAnimAssets(REGION_MAP);
}

}  // namespace tarso
