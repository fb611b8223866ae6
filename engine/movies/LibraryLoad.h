#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"
#include "engine/data/Files.h"
#include "engine/movies/AnimationLibrary.h"

namespace engine {

/// Reads one zipped animation library. Everything but the making of textures, one page at a time,
/// happens off the main thread, so no frame waits for it.
///
///     load_ = make<LibraryLoad>(Files::packaged(), "atlases/at2/Common.zip", pixelsAPoint);
///     load_->loaded.add(this, &Atlases::onLoaded);
///     load_->failed.add(this, &Atlases::onFailed);
///     load_->start();
class LibraryLoad : public Object {
 public:
  /// Of the pages at several scales the library may hold, those that suit the screen are read.
  LibraryLoad(const Files& files, std::string file, double pixelsAPoint);

  /// Goes on when nobody else holds the load, until one of the two is told.
  void start();
  Signal<const std::shared_ptr<AnimationLibrary>&> loaded;
  Signal<const std::string&> failed;

  /// Nothing is told any more.
  void cancel() { cancelled_ = true; }

 private:
  struct Source;

  void readPage(std::size_t index);
  void fail(const std::string& reason);

  const Files files_;
  std::string file_;
  double pixelsAPoint_;
  bool cancelled_ = false;
  std::shared_ptr<Source> source_;
  std::shared_ptr<AnimationLibrary> library_;
};

}  // namespace engine
