#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"
#include "engine/display/Image.h"
#include "engine/display/Sprite.h"
#include "engine/text/TextField.h"

namespace engine {
class TouchEvent;
}

namespace tarso {

/// What a clue card shows.
struct ClueData {
  std::string clueString;
  int puzzleNumber = 0;  ///< counted from 1; 0 for none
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
  virtual std::string tapText() const;
  virtual double tapDelay() const { return 0.5; }
  virtual double largeRadius() const;
  virtual engine::Point holderCentre() const;
  /// Pivoted at its middle; null for a card without a disc.
  virtual std::shared_ptr<engine::DisplayObject> createCircle() const;
  /// What the disc shows once it has grown, around its middle.
  virtual std::shared_ptr<engine::DisplayObject> createClueContent() const;
  /// From the number to the clue.
  virtual void tweenMainContent();
  virtual void onBackgroundPress();

  void enterState(State state);
  State state() const { return state_; }
  const ClueData& clueData() const { return clueData_; }

  engine::Colour clueColour() const;
  engine::Colour labelColour() const;

 private:
  void layOut();
  void buildCircleHolder();
  void onTouch(engine::TouchEvent& event);
  void onResize();

  const ClueData clueData_;
  const bool useInverseColour_;
  State state_ = State::Clue;
  bool enabled_ = false;
  bool hasAnimatedIn_ = false;

  std::shared_ptr<engine::DisplayObject> touchArea_;
  std::shared_ptr<engine::Sprite> circleHolder_;
  std::shared_ptr<engine::DisplayObject> circle_;
  std::shared_ptr<engine::TextField> numberText_;
  std::shared_ptr<engine::DisplayObject> clueContent_;
  std::shared_ptr<engine::TextField> tapLine_;
};

}  // namespace tarso
