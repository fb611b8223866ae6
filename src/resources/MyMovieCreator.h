#pragma once

#include <memory>
#include <string>

#include "engine/display/Image.h"
#include "engine/movies/AnimationLibrary.h"
#include "engine/movies/Movie.h"

namespace tarso {

/// Makes what screens show of one atlas library. Throws an engine::Error for a symbol that the
/// library lacks.
class MyMovieCreator {
 public:
  explicit MyMovieCreator(std::shared_ptr<engine::AnimationLibrary> library)
      : library_(std::move(library)) {}

  /// Its pivot is the symbol's registration point.
  std::shared_ptr<engine::Image> createImage(const std::string& symbol) const {
    return library_->createImage(symbol);
  }

  /// With `plays` it moves from the moment when it is first on the stage; else it shows the frame
  /// that it is given.
  std::shared_ptr<engine::Movie> createMovie(const std::string& symbol, bool plays = false) const;

  engine::AnimationLibrary& library() const { return *library_; }

 private:
  std::shared_ptr<engine::AnimationLibrary> library_;
};

}  // namespace tarso
