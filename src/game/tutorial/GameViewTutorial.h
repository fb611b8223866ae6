#pragma once

#include <vector>

#include "game/GameView.h"

namespace engine {
class Movie;
}

namespace tarso {

/// The first word puzzle of all. Films of a hand on the board show its three drags, one at a time.
/// A piece settles only where it completes a word; from anywhere else it goes back.
///
/// The films belong to the puzzle as it is cut: its first four groups and where they start. It
/// always begins anew, on a board that stays where it is.
class GameViewTutorial : public GameView {
 public:
  using GameView::GameView;

 protected:
  void logScreenView() override {}
  bool isTutorial() const override { return true; }
  bool shouldLoadPuzzleProgress() const override { return false; }
  bool shouldUseBgGestures() const override { return false; }
  bool levelShouldAutoScrollAtEdges() const override { return false; }

  void initTutorialAnimations() override;
  std::unique_ptr<PieceTargetFinder> initPieceTargetFinder() const override;
  void startGame(bool zoomInToStart = true) override;
  void onGameTick() override;
  void updateTutorialAfterWordFind(const AnswerModels& newFoundWords) override;
  void updateTutorialProgress() override;

 private:
  /// One drag. Its film fits as long as both groups lie where it shows them.
  struct Lesson {
    const TileGroup* group;
    const TileGroup* destGroup;
    Coords requiredStartCoords;
    Coords destGroupRequiredCoords;
    std::shared_ptr<engine::Movie> movie;

    bool isLearnt() const;
    bool isPossible() const;
  };

  void addLesson(std::size_t group, std::size_t destGroup, const Coords& destGroupMoved,
                 const char* movie, const Coords& movieOffset);
  void playMovie();

  std::shared_ptr<engine::Sprite> tutorialMovieHolder_;
  std::vector<Lesson> lessons_;
  std::shared_ptr<engine::Movie> currentMovie_;  // hidden when there is nothing to show
};

}  // namespace tarso
