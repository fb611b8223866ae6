#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"
#include "screens/cluescreens/ClueDisc.h"

namespace engine {
class TextField;
class Texture;
class TouchEvent;
class Tween;
}  // namespace engine

namespace tarso {

/// What a clue card shows. Each kind of card takes what it needs.
struct ClueData {
  std::string clueString;
  int puzzleNumber = 0;  ///< counted from 1; 0 for none

  std::shared_ptr<engine::Texture> sourceTexture;  ///< the clue itself, or nothing
  double sourceTextureScale = 1;                   ///< how much larger it is shown

  std::string regionCode;
  std::vector<std::string> gameModeTypes;
};

/// The card before a puzzle: a disc with the puzzle's number that grows to show the clue. A tap
/// below the header dismisses it. It is laid over the board, follows the size of the screen, and
/// begins to move with animateIn().
class ClueScreen : public engine::Sprite {
 public:
  explicit ClueScreen(ClueData clueData, bool useInverseColour = false);

  void animateIn();

  engine::Signal<> completeSignal1;  ///< the player has tapped
  engine::Signal<> completeSignal2;  ///< the card has left, a moment later

  void destroy() override;

 protected:
  enum class State { Number, Clue, Shuffling };

  void init() override;

  // What kinds of cards differ in.

  virtual State initialState() const;
  virtual std::string clueLabel() const;
  virtual std::string textAboveCircle() const { return {}; }
  virtual std::string tapText() const;
  virtual double tapDelay() const { return 0.5; }
  virtual double largeRadius() const { return ClueDisc::largeRadius(); }
  virtual engine::Point holderCentre() const { return ClueDisc::centre(); }
  // Each stands around the middle of the disc; null for nothing.
  virtual std::shared_ptr<engine::DisplayObject> createCircle(double radius);
  virtual std::shared_ptr<engine::DisplayObject> createNumber() const;
  /// What the disc shows once it has grown.
  virtual std::shared_ptr<engine::DisplayObject> createClueContent() const;
  /// From the number to the clue.
  virtual void tweenMainContent();
  virtual void onBackgroundPress();
  /// The disc has gone.
  virtual void onLeft();
  virtual void onResize();

  void enterState(State state);
  State state() const { return state_; }
  bool enabled() const { return enabled_; }
  bool hasAnimatedIn() const { return hasAnimatedIn_; }
  void disable() { enabled_ = false; }
  const ClueData& clueData() const { return clueData_; }
  ClueDisc::Colours clueColours() const { return ClueDisc::colours(useInverseColour_); }

  void layOut();
  /// Moves with the change from the number to the clue.
  static engine::Tween& change(const std::shared_ptr<engine::DisplayObject>& object);
  virtual engine::Tween& growCircle(double diameter);
  void fadeInTapLine(double delay);

  const std::shared_ptr<engine::DisplayObject>& clueContent() const { return clueContent_; }
  const std::shared_ptr<engine::TextField>& tapLine() const { return tapLine_; }

 private:
  std::shared_ptr<engine::TextField> addLine(const std::string& text);
  void buildCircleHolder();
  void onTouch(engine::TouchEvent& event);

  const ClueData clueData_;
  const bool useInverseColour_;
  State state_ = State::Clue;
  bool enabled_ = false;
  bool hasAnimatedIn_ = false;

  std::shared_ptr<engine::DisplayObject> touchArea_;
  std::shared_ptr<engine::Sprite> circleHolder_;
  std::shared_ptr<engine::DisplayObject> circle_;
  std::shared_ptr<engine::DisplayObject> number_;
  std::shared_ptr<engine::DisplayObject> clueContent_;
  std::shared_ptr<engine::TextField> tapLine_;
  std::shared_ptr<engine::TextField> lineAbove_;
};

}  // namespace tarso
