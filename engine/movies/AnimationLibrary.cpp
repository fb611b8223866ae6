/*
 * Keeps pictures and movie descriptions under their symbol names and makes a new display object
 * from them at each request. The objects share the texture or description with the library, which
 * is why they outlast dispose(). A name must have been added before anything is made of it,
 * including the names a movie's layers refer to.
 */
#include "engine/movies/AnimationLibrary.h"

#include "engine/base/Error.h"
#include "engine/display/Image.h"
#include "engine/movies/Movie.h"

namespace engine {

// Disposal is asked about first, because the emptied maps would otherwise blame a missing symbol.
void AnimationLibrary::checkSymbol(const std::string& symbol) const {
  if (disposed_) throw Error("This Library has been disposed");
  if (!has(symbol)) throw Error("The library has no symbol " + symbol);
}

std::shared_ptr<Image> AnimationLibrary::createImage(const std::string& symbol) const {
  checkSymbol(symbol);
  const auto found = images_.find(symbol);
  if (found == images_.end()) throw Error(symbol + " is not an Image");
  auto image = make<Image>(found->second.texture);
  image->setPivot(found->second.originX, found->second.originY);
  image->setName(symbol);
  return image;
}

std::shared_ptr<Movie> AnimationLibrary::createMovie(const std::string& symbol) const {
  checkSymbol(symbol);
  const auto found = movies_.find(symbol);
  if (found == movies_.end()) throw Error(symbol + " is not a Movie");
  // While it is set up, the movie calls create() of this library for the symbols in its layers.
  auto movie = make<Movie>(found->second, *this);
  movie->setName(symbol);
  return movie;
}

std::shared_ptr<DisplayObject> AnimationLibrary::create(const std::string& symbol) const {
  // A name in both maps gives the movie; an unknown one fails in createImage().
  if (movies_.contains(symbol)) return createMovie(symbol);
  return createImage(symbol);
}

void AnimationLibrary::dispose() {
  disposed_ = true;
  images_.clear();
  movies_.clear();
}

void AnimationLibrary::addImage(const std::string& symbol, std::shared_ptr<Texture> texture,
                                double originX, double originY) {
  images_[symbol] = {std::move(texture), originX, originY};
}

void AnimationLibrary::addMovie(const std::string& symbol,
                                std::shared_ptr<const MovieDescription> description) {
  movies_[symbol] = std::move(description);
}

}  // namespace engine
