#pragma once

#include <memory>
#include <string>

#include "ports/Shell.h"

namespace tarso {

class Navigation;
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
  void initPuzzleLauncher();
  /// False when the game was opened without a wish.
  bool startWhereAsked();
  void startInMenu();
  /// False when it leads nowhere.
  bool handleNotification();
  void handleDeepLink();

  engine::Sprite* root_ = nullptr;
  std::shared_ptr<Screens> screens_;
  std::shared_ptr<RemotePuzzleFetcher> remotePuzzleFetcher_;
  std::shared_ptr<Navigation> navigation_;
  std::shared_ptr<StagingLabel> stagingLabel_;  // once it was needed
  bool mayFollowLink_ = true;                   // one until the game is left again
};

}  // namespace tarso
