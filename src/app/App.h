#pragma once

#include <memory>
#include <string>

#include "ports/Shell.h"

namespace tarso {

class HardwareBackHandler;
class Navigation;
class PlayerPuzzles;
class RemotePuzzleFetcher;
class Screens;
class StagingLabel;

/// The game itself: loads what the player owns, joins those who decide what comes next, and chooses
/// the first screen.
class App : public Shell {
 public:
  void start(engine::Sprite& root) override;
  void updateStagingLabel() override;

 protected:
  Screens& screens() const { return *screens_; }
  PlayerPuzzles& playerPuzzles() const { return *playerPuzzles_; }
  Navigation& navigation() const { return *navigation_; }

  virtual void initStagingLabel() { updateStagingLabel(); }

  /// By what the game was opened with, and by what the player has done so far.
  virtual void startApp();
  virtual void startAppWithPuzzleCode(const std::string& code);
  /// The first puzzle of all.
  virtual void startAppTutorial();

  virtual std::shared_ptr<Navigation> createNavigation();

 private:
  void loadPlayer();
  void initRemotePuzzleFetcher();
  void initPuzzleLauncher();
  void handlePuzzleFetchFailed(const std::string& referer, const std::string& reason);
  void restartGame();

  /// False when the device couldn't store all of it.
  static bool saveUserProgress();

  /// False when the game was opened without a wish.
  bool startWhereAsked();
  void startInMenu();
  /// False when it leads nowhere.
  bool handleNotification();
  void handleDeepLink();
  void afterAdvert(const engine::Callback<>& next);
  void followLink();
  void showPuzzleOfLink(const std::string& code);

  engine::Sprite* root_ = nullptr;
  /// The first one, which does nothing: the back key alone never leaves the game.
  std::shared_ptr<HardwareBackHandler> backHandler_;
  std::shared_ptr<Screens> screens_;
  std::shared_ptr<RemotePuzzleFetcher> remotePuzzleFetcher_;
  std::shared_ptr<PlayerPuzzles> playerPuzzles_;
  std::shared_ptr<Navigation> navigation_;
  std::shared_ptr<StagingLabel> stagingLabel_;  // once it was needed
  bool mayFollowLink_ = true;                   // one until the game is left again
};

}  // namespace tarso
