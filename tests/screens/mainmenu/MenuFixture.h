#pragma once

#include <functional>

#include "engine/base/Json.h"
#include "engine/data/Files.h"
#include "models/packs/PackDataManager.h"
#include "persistance/UserData.h"
#include "resources/Backgrounds.h"
#include "screens/dialogs/PopupManager.h"
#include "tests/GameScreen.h"
#include "utils/SignalDispatcher.h"

namespace tarso {

/// Remembers the last dialog, which the test answers.
struct MenuPopups : PopupManager {
  void showDialog(const std::string&, const std::string& caption, const ButtonData::List&,
                  const engine::Callback<int>& callback, const DialogOptions&) override {
    question = caption;
    answer = callback;
  }
  std::shared_ptr<engine::Sprite> showGetCurrencyScreen() override {
    question = "coins";
    return nullptr;
  }
  void checkAndShowLaunchOffers() override {
    ++offers;
    if (whenOffered) whenOffered();
  }

  std::string question;
  engine::Callback<int> answer;
  int offers = 0;
  std::function<void()> whenOffered;
};

/// The real menu library, and a catalogue of the test's choice.
class MenuFixture : public GameScreen {
 protected:
  explicit MenuFixture(const char* edition = "KT", const std::string& package = "/package")
      : GameScreen(PACKAGES + package) {
    restart(edition);
    popups = engine::provide<PopupManager, MenuPopups>();
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::MAIN_MENU_ASSETS);
    Backgrounds::instance().loadMenuBgTexture();
    engine::Jobs::instance().finishAll();
  }

  /// Their ids and numbers of puzzles, in place of the packaged list.
  static void loadPacks(const std::vector<std::pair<std::string, int>>& packs) {
    engine::Json entries = engine::Json::array();
    for (const auto& [id, puzzles] : packs) {
      entries.push_back({{"id", id}, {"totalPuzzles", puzzles}, {"modified", 9e9}});
    }
    engine::Files::stored().write("packList.json", engine::writeJson({{"packs", entries}}));
    PackDataManager::instance().loadPackList();
  }

  /// What the player chose since the last call.
  std::string chosen() { return std::exchange(chosen_, ""); }
  void listenTo(SignalDispatcher& dispatcher) {
    dispatcher.signal.add([this](const std::string& type, const std::any& value) {
      chosen_ = type;
      if (const auto* pack = std::any_cast<std::shared_ptr<PackData>>(&value)) {
        chosen_ += " " + (*pack)->id;
      }
    });
  }

  std::shared_ptr<MenuPopups> popups;

 private:
  std::string chosen_;
};

}  // namespace tarso
