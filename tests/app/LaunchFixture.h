#pragma once

#include "app/PackLoader.h"
#include "app/PuzzleLauncher.h"
#include "game/GameInitData.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {

/// Packs that can be played, and a note of all that the launcher signals.
class LaunchFixture : public CatalogueFixture {
 protected:
  static constexpr char STARTER[] = "trv_b01_00";
  static constexpr char SECOND[] = "trv_b01_01";
  static constexpr char LATER[] = "trv_b01_03";
  static constexpr char AWAY[] = "trv_b01_05";  ///< is still to be downloaded
  static constexpr char JIGSAWS[] = "mq_classic_00";

  LaunchFixture() {
    cloud->isReachable = false;
    begin("KT");
  }

  void begin(const char* edition) {
    restart(edition);
    const std::string word = R"({"code":"A"})";
    const std::string jigsaw = R"({"gameModes":[{"type":"standard"},{"type":"rotation"}]})";
    for (const char* id : {STARTER, SECOND, LATER}) deliverPack(id, word);
    deliverPack(JIGSAWS, jigsaw);
    loadPacks({{STARTER, PUZZLES},
               {SECOND, PUZZLES},
               {LATER, PUZZLES},
               {AWAY, PUZZLES},
               {JIGSAWS, PUZZLES}});
    UserData::instance().loadUserData();
    UserData::gameProgress().load();
    listen();
  }

  static std::string take(std::string& text) { return std::exchange(text, {}); }
  std::string take() { return take(told); }

  static PackProgress& progress(const std::string& pack) {
    return *UserData::gameProgress().getPackProgress(pack);
  }

  static constexpr int PUZZLES = 4;
  std::shared_ptr<GameInitData> launch;  ///< the latest
  std::string told;

 private:
  void deliverPack(const std::string& id, const std::string& puzzle) {
    std::string puzzles = puzzle;
    for (int i = 1; i < PUZZLES; ++i) puzzles += "," + puzzle;
    deliver("puzzles/" + id + ".json", "{\"puzzles\":[" + puzzles + "]}");
    deliver("images/parcels/" + id + "/none", "");
  }

  void listen() {
    PuzzleLauncher& launcher = PuzzleLauncher::instance();
    launcher.launchSignal.add([this](std::shared_ptr<GameInitData> ready) {
      launch = ready;
      PuzzleLauncher::instance().currentGameInitData = ready;
      told += ready->packData ? ready->packData->id + " " : "";
      told += std::to_string(ready->puzzleData->index);
    });
    launcher.exitToPuzzleSelect.add([this](int index) { told += "list " + std::to_string(index); });
    launcher.saveUserProgress.add([this](bool& isStored) {
      ++saves;
      isStored = !isDiskFull && UserData::gameProgress().save();
    });
    const std::pair<engine::Signal<>*, const char*> signals[] = {
        {&launcher.exitToMenu, "menu"},
        {&launcher.homeSignal, "home"},
        {&launcher.gotoPacksRootSignal, "packs"},
        {&launcher.exitToUGCCollection, "collection"},
        {&launcher.tryAnotherPackSignal, "another pack"},
        {&launcher.downloadStarted, "download "},
        {&launcher.shuffleSignal, "shuffle"},
        {&launcher.reshuffleSignal, "reshuffle"},
        {&launcher.playBonusSignal, "bonus"},
        {&launcher.shuffleStartedSignal, "started"},
        {&launcher.fetchRandomUnratedSignal, "unrated"}};
    for (const auto& [signal, name] : signals) signal->add([this, name] { told += name; });
  }

 protected:
  int saves = 0;
  bool isDiskFull = false;
};

}  // namespace tarso
