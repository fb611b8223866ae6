#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/base/Object.h"

namespace engine {

class DisplayObject;
class Image;
class Movie;
class Texture;
struct MovieDescription;

/// The pictures and movies of one loaded library, by symbol name. What was made of it stays when it
/// is disposed.
class AnimationLibrary : public Object {
 public:
  /// With the symbol's registration point as pivot, and its name. Throws an Error when there is no
  /// such image.
  std::shared_ptr<Image> createImage(const std::string& symbol) const;

  /// At its first frame. It plays on the clock to which it is added, or by hand. Throws an Error
  /// when there is no such movie.
  std::shared_ptr<Movie> createMovie(const std::string& symbol) const;

  /// An image or a movie.
  std::shared_ptr<DisplayObject> create(const std::string& symbol) const;

  bool has(const std::string& symbol) const {
    return images_.contains(symbol) || movies_.contains(symbol);
  }

  /// Forgets all symbols. Their pictures leave the memory with the last object that shows one.
  void dispose();

  // For the loader.
  void addImage(const std::string& symbol, std::shared_ptr<Texture> texture, double originX,
                double originY);
  void addMovie(const std::string& symbol, std::shared_ptr<const MovieDescription> description);

 private:
  struct Picture {
    std::shared_ptr<Texture> texture;
    double originX;
    double originY;
  };

  void checkSymbol(const std::string& symbol) const;

  bool disposed_ = false;
  std::map<std::string, Picture> images_;
  std::map<std::string, std::shared_ptr<const MovieDescription>> movies_;
};

}  // namespace engine
