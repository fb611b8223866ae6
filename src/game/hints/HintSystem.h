#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/geometry/Colour.h"

namespace engine {
class DelayedCall;
class Image;
class Sprite;
}  // namespace engine

namespace tarso {

class GameInitData;
class GameModel;
class HintButton;
class HintMenu;
struct HintStatus;

/// The hints of one puzzle: a column of buttons at the right edge, below the header, and the menu
/// that they open. What the player has chosen, and paid for, it tells by signals; subclasses add
/// those of their kind of puzzle.
///
/// From time to time a free hint is offered, for which an advert pays: its button lies on that of
/// the ordinary hint and does the same.
class HintSystem : public engine::Object {
 public:
  /// The kind that suits the puzzle. The buttons go into `hud`; launch and model must live as long.
  static std::shared_ptr<HintSystem> instantiate(engine::Sprite& hud, const GameInitData& launch,
                                                 GameModel& model);

  HintSystem(engine::Sprite& hud, const GameInitData& launch, GameModel& model);
  ~HintSystem() override;

  engine::Signal<> hintButtonPressedSignal;  ///< before anything else happens
  engine::Signal<> shareButtonPressedSignal;
  engine::Signal<> freeSkipSignal;  ///< of a puzzle that nobody has rated
  engine::Signal<> solveSignal;     ///< for developers and moderators

  virtual const HintStatus& hintStatus() const;

  void enterButtonsForFirstTime(double delay = 0.2);
  void hideButtons();
  void unhideButtons();
  virtual void onResize();
  /// The player has just found something: he needs no hint for a while.
  void resetHilightTimers();
  virtual void onPuzzleComplete();
  virtual void destroy();

 protected:
  void init() override;

  // The buttons. Each starts out of sight.

  /// In the order of the column.
  virtual void initButtons();
  virtual std::string getHintImageName() const { return "HintButton"; }
  virtual std::string getFreeHintImageName() const { return "FreeHintButton"; }
  virtual bool shouldShowHintButtonWithoutVideo() const { return true; }
  virtual bool shouldShowShareButton() const;
  virtual bool shouldShowFreeHintButton() const;
  bool shouldShowHintButton() const;

  virtual bool shouldShowFreeSkipButton() const;

  /// What a button of the column is made of: see HintButton.
  struct Face {
    std::shared_ptr<engine::Sprite> outer, middle, inner;
    std::shared_ptr<engine::Image> icon;
  };
  Face createFace(const std::string& imageName, const std::string& ground = "HintButton_BG",
                  engine::Colour groundColour = engine::WHITE) const;
  /// Below those before.
  void addButton(const std::shared_ptr<HintButton>& button, const std::string& buttonName);
  std::shared_ptr<HintButton> createHintButton(const std::string& imageName,
                                               const std::string& buttonName);
  void initShareButton();

  virtual void enterButtonsNormal(double delay = 0) { enterButtons(delay); }
  /// All but one; the free hint only while it is offered.
  void enterButtons(double delay, const HintButton* except = nullptr);
  double getButtonX() const;
  /// Once there is nothing left to hint.
  void hideHintButtonIfNoMoreHints();

  // What a press leads to.

  virtual void handleHintPress();
  void showHintMenu();
  virtual std::shared_ptr<HintMenu> createHintMenu();
  static void closeHintMenu();
  /// The puzzle that teaches hints: the first one is given, without a menu.
  bool isHintTutorial() const;
  /// Whether the column may be seen: not while a hint is half told.
  virtual bool canShowHintButtonNow() const { return true; }

  // The free hint.

  /// Closes the menu, and gives the hint once an advert has paid for it.
  void handleFreeHint(const engine::Callback<>& grant);
  virtual bool allowFreeHintWithoutVideo() const { return false; }
  /// The column is hidden until the hint shows it again.
  virtual void playVideoThen(const engine::Callback<>& grant);
  virtual bool shouldEnterFreeHintAsFade() const { return true; }

  void trackHint() const;

  const GameInitData& launch() const { return launch_; }
  GameModel& model() const { return model_; }
  engine::Sprite& hud() const { return hud_; }
  engine::Sprite& holder() const { return *holder_; }
  using Buttons = std::vector<std::shared_ptr<HintButton>>;
  const Buttons& buttons() const { return buttons_; }

 private:
  enum class FreeHint { Never, Waiting, Taken, Showing };

  void initHintButton();
  void initFreeHintButton();
  void initFreeSkipButton();
  void onMenuCancelled();

  void checkFreeHint();
  bool canPayFreeHint() const;

  engine::Sprite& hud_;
  const GameInitData& launch_;
  GameModel& model_;
  std::shared_ptr<engine::Sprite> holder_;
  Buttons buttons_;
  std::shared_ptr<HintButton> hintButton_;      // or none
  std::shared_ptr<HintButton> freeHintButton_;  // or none
  FreeHint freeHint_ = FreeHint::Never;
  std::shared_ptr<engine::DelayedCall> freeHintPoll_;
};

}  // namespace tarso
