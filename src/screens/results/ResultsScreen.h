#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"
#include "engine/geometry/Rect.h"
#include "game/GameInitData.h"

namespace engine {
class Image;
class Movie;
class Quad;
class Sprite;
class TextField;
}  // namespace engine

namespace tarso {

class ResultsFooter;

/// What the results of a puzzle are made for.
struct FinishedPuzzle {
  std::shared_ptr<GameInitData> launch;
  int coinReward = 0;
  double extraTapToContinueDelay = 0;  ///< seconds, while something is explained
};

/// What follows a finished puzzle: its name in large letters, turning rays, coins that fly to the
/// header, and a tap to go on.
///
/// It draws into two layers of the puzzle's screen, one below and one above the board. Either it
/// shows the board itself, in a disc; or the board stays where it is, and its owner moves it into
/// getResultsContentBounds().
class ResultsScreen : public engine::Object {
 public:
  static constexpr double RADIUS_PORTRAIT = 130;
  static constexpr double RADIUS_LANDSCAPE = 92;
  static constexpr double JIGSAW_IMAGE_SIZE_PORTRAIT = 260;
  static constexpr double JIGSAW_IMAGE_SIZE_LANDSCAPE = 185;
  static constexpr double BUILD_DELAY = 0.5;  ///< seconds until the board gathers
  static constexpr double BUILD_TIME = 0.3;   ///< and how long it takes

  /// The edition's kind. The layers must live as long.
  static std::shared_ptr<ResultsScreen> instantiate(FinishedPuzzle puzzle, engine::Sprite& under,
                                                    engine::Sprite& over);

  ResultsScreen(FinishedPuzzle puzzle, engine::Sprite& under, engine::Sprite& over);
  ~ResultsScreen() override;

  engine::Signal<> readyToContinueSignal;  ///< once
  engine::Signal<> completeSignal;         ///< a tap from then on
  engine::Signal<> createPuzzleSignal;     ///< the player wants to make one himself
  engine::Signal<> ratePuzzleSignal;
  bool readyToContinue() const { return readyToContinue_; }

  /// Shows the board in a disc, in the place of the screen where it is now. To be called again when
  /// the board was taken back meanwhile.
  void showBoardInDisc(const std::shared_ptr<engine::Sprite>& board);
  /// Where the finished board is to be: how far its middle lies from that of the screen, and its
  /// size.
  engine::Rect getResultsContentBounds() const;

  /// Pays what is due now instead of a moment later: the game may not come back to it.
  void rewardNow();

  /// After the player has rated the puzzle.
  void redrawFooter();

  void hide() { setVisible(false); }
  void unhide() { setVisible(true); }
  /// Once a frame.
  void update();
  /// Pays what is still due.
  void destroy();

 protected:
  void init() override;

  // The band at the lower end, with a remark about the puzzle.

  virtual bool shouldShowFooter() const;
  virtual std::shared_ptr<ResultsFooter> createFooter() const;
  /// Made by a player, so that everybody may make one.
  virtual bool isUserDesigned() const;
  /// The footer can be pressed.
  virtual bool isInteractive() const;
  /// What stands behind its text then.
  virtual std::string getCtaString() const;
  virtual void handleFooterLinkPress();
  static void openLink(const std::string& address);

  virtual void rewardCurrency(int reward);
  /// Above the title.
  virtual double getHeaderHeight() const;

  const GameInitData& launch() const { return *puzzle_.launch; }

 private:
  void addTitle();
  void addTouchArea();
  void addTapLine();
  void addRays();
  void addFooter(bool slidesIn);
  void buildIn();
  void addSpray();
  void setReadyToContinue();
  void onTap();
  void setVisible(bool visible);

  void onResize();
  void layOut();
  void layOutGround();
  void layOutTitle();
  void layOutTapLine();
  void setDiscScale(double scale);
  double discScale() const { return discScale_; }

  engine::Point centre() const;
  double discRadius() const;
  double contentSize() const;
  double footerHeight() const;

  FinishedPuzzle puzzle_;
  engine::Sprite& under_;
  engine::Sprite& over_;
  bool readyToContinue_ = false;
  double discScale_ = 1;
  engine::Point size_;  // of the screen that it is laid out for

  std::shared_ptr<engine::Sprite> ground_;
  std::shared_ptr<engine::Image> rays_;
  std::shared_ptr<engine::Sprite> spray_;  // for a moment
  std::shared_ptr<engine::Quad> touchArea_;
  std::shared_ptr<ResultsFooter> footer_;  // or none
  std::shared_ptr<engine::TextField> tapLine_;
  std::shared_ptr<engine::Sprite> titlePlace_;
  std::shared_ptr<engine::Movie> title_;
  std::shared_ptr<engine::Sprite> disc_;  // or none
};

}  // namespace tarso
