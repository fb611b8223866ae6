#pragma once

#include <any>
#include <memory>
#include <string>

#include "engine/base/JsonForward.h"
#include "engine/base/Signal.h"

namespace tarso {

class MenuPopups;
class PackData;
class PlayerPuzzles;
class PuzzleSelectScreen;
class PuzzleSelectScreenUGC;
class Screens;

/// Turns what the player chose in a menu, a list, a link or the news into the next screen. It keeps
/// nothing.
class Navigation : public engine::Object {
 public:
  Navigation(Screens& screens, PlayerPuzzles& playerPuzzles)
      : screens_(screens), playerPuzzles_(playerPuzzles) {}

  /// The player's data was cleared: the game begins anew.
  engine::Signal<> restartSignal;

  /// One of MenuSignalTypes, with the value that belongs to it.
  virtual void handleMainMenuSignal(const std::string& signalType, const std::any& value = {});

  /// Of links, notifications and news. False when it leads nowhere, and nothing has happened.
  virtual bool handleInternalAction(const std::string& action, const engine::Json& value,
                                    const std::string& puzzleReferer = {});

  /// The player has had enough of the present pack.
  virtual void handleTryAnotherPack();

  void setViewSettings();

 protected:
  void init() override;

  virtual void handlePackSelect(const PackData& pack);
  virtual void addPuzzleSelectScreenSignalHandlers(PuzzleSelectScreen& list);

  Screens& screens() const { return screens_; }

 private:
  void addPuzzleSelectScreenSignalHandlersUGC(PuzzleSelectScreenUGC& list);
  void showMenuBehindCover();

  void showNewsOverMenu();
  bool showPuzzles(const engine::Json& value);
  void loadPuzzle(const std::string& code, const std::string& referer);

  void handleSelectPuzzle(int puzzleIndex, int gameModeIndex);
  void handleUnlockPuzzlesInPack();

  void setViewInfo();
  void handleSwitchFont(const std::string& fontToLoad);
  void handleAdminSignal(const std::string& signalType);

  void resetData(bool soft);

  Screens& screens_;
  PlayerPuzzles& playerPuzzles_;
  std::shared_ptr<MenuPopups> popups_;
};

}  // namespace tarso
