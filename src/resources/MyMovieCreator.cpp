/*
 * Makes movies from the library and, when asked, puts them on the stage's clock.
 */
#include "resources/MyMovieCreator.h"

#include "engine/motion/AnimationClock.h"

namespace tarso {

std::shared_ptr<engine::Movie> MyMovieCreator::createMovie(const std::string& symbol,
                                                           bool plays) const {
  const auto movie = library_->createMovie(symbol);
  if (plays) {
    // Captures a plain pointer, because the signal belongs to the movie and a shared one would
    // make the movie keep itself alive.
    movie->addedToStage.addOnce(movie.get(), [movie = movie.get()] {
      engine::AnimationClock::stage().add(engine::share(movie));
    });
  }
  return movie;
}

}  // namespace tarso
