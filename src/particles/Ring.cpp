#include "particles/Ring.h"

#include "resources/Atlases.h"

namespace tarso {

void Ring::play(engine::Sprite& parent, double x, double y) {
  const auto movie = Atlases::mcGame().createMovie("RingAnim", true);
  movie->playOnce();
  movie->finished.add(movie.get(), &engine::Movie::removeFromParent);
  movie->setPosition(x, y);
  movie->setAlpha(0.2);
  parent.addChild(movie);
}

}  // namespace tarso
