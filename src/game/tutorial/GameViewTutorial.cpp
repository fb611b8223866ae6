#include "game/tutorial/GameViewTutorial.h"

#include <algorithm>

#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "game/PieceTargetFinder.h"
#include "game/play/PlayTable.h"
#include "game/views/TileImages.h"
#include "resources/Atlases.h"

namespace tarso {

namespace {

constexpr double FRAME_SECONDS = 1.0 / 60;
constexpr double SECONDS_UNTIL_MOVIE = 1.3;
constexpr double MOVIE_FADE_SECONDS = 0.5;

// Each frame, while a piece is held and afterwards.
constexpr double MOVIE_FADE_OUT_FACTOR = 0.95;
constexpr double MOVIE_FADE_IN_STEP = 0.05;

}  // namespace

bool GameViewTutorial::Lesson::isLearnt() const { return group->piece() == destGroup->piece(); }

bool GameViewTutorial::Lesson::isPossible() const {
  return group->coords() == requiredStartCoords && destGroup->coords() == destGroupRequiredCoords;
}

void GameViewTutorial::initTutorialAnimations() {
  tutorialMovieHolder_ = table().scene().camera->addChild(engine::make<engine::Sprite>());
  tutorialMovieHolder_->setTouchable(false);
  tutorialMovieHolder_->setAlpha(0);
  const Coords afterFirstLesson(2, -3);
  addLesson(2, 3, Coords::ZERO_ZERO, "TutorialAnim1", Coords::ZERO_ZERO);
  addLesson(1, 2, afterFirstLesson, "TutorialAnim2", {1, 0});
  addLesson(0, 3, Coords::ZERO_ZERO, "TutorialAnim3", {-1, 0});
}

void GameViewTutorial::addLesson(std::size_t group, std::size_t destGroup,
                                 const Coords& destGroupMoved, const char* movie,
                                 const Coords& movieOffset) {
  const TileGroups& groups = table().model().tileGroups();
  const Coords start = groups.at(group)->coords();
  const auto film = tutorialMovieHolder_->addChild(Atlases::mcTutorial().createMovie(movie));
  const Coords place = start.plus(movieOffset);
  film->setPosition(place.col * CELL_SIDE, place.row * CELL_SIDE);
  film->setVisible(false);
  lessons_.push_back({groups.at(group).get(), groups.at(destGroup).get(), start,
                      groups.at(destGroup)->coords().plus(destGroupMoved), film});
}

std::unique_ptr<PieceTargetFinder> GameViewTutorial::initPieceTargetFinder() const {
  return std::make_unique<PieceTargetFinder>(table().board(),
                                             PieceTargetFinder::Rule::CompleteWords);
}

void GameViewTutorial::startGame(bool zoomInToStart) {
  GameView::startGame(zoomInToStart);
  engine::tween(tutorialMovieHolder_, MOVIE_FADE_SECONDS)
      .delay(SECONDS_UNTIL_MOVIE)
      .onStart(this, [this] { currentMovie_->goTo(0); })
      .to(engine::ALPHA, 1);
  updateTutorialProgress();
}

void GameViewTutorial::updateTutorialProgress() {
  if (currentMovie_) currentMovie_->setVisible(false);
  const auto next = std::find_if(lessons_.begin(), lessons_.end(), [](const Lesson& lesson) {
    return !lesson.isLearnt() && lesson.isPossible();
  });
  if (next == lessons_.end()) return;
  currentMovie_ = next->movie;
  currentMovie_->setVisible(true);
}

void GameViewTutorial::onGameTick() {
  if (state().isPlaying()) playMovie();
  GameView::onGameTick();
}

void GameViewTutorial::playMovie() {
  currentMovie_->advance(FRAME_SECONDS);
  const double alpha = currentMovie_->alpha();
  currentMovie_->setAlpha(table().pieces().isAnyHeld() ? alpha * MOVIE_FADE_OUT_FACTOR
                                                       : std::min(1.0, alpha + MOVIE_FADE_IN_STEP));
}

void GameViewTutorial::updateTutorialAfterWordFind(const AnswerModels& newFoundWords) {
  GameView::updateTutorialAfterWordFind(newFoundWords);
  updateTutorialProgress();
}

}  // namespace tarso
