#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>

#include "engine/base/Signal.h"
#include "resources/MyMovieCreator.h"

namespace engine {
class LibraryLoad;
}

namespace tarso {

/// The small atlas libraries of the challenge gallery, one for each frame on the wall.
///
///     if (frames.queueAltlasLoad("02_FRAME_JPN")) frames.startLoad();  // then loadComplete
class FrameAtlases : public engine::Object {
 public:
  static FrameAtlases& instance();

  /// False when the package has no such library.
  bool queueAltlasLoad(const std::string& name);
  bool isEnqueued(const std::string& name) const;

  /// Reads what is queued, one after another. A library that can't be read is left out.
  void startLoad();
  engine::Signal<> loadComplete;
  void abortLoad();

  bool isLoaded(const std::string& name) const { return libraries_.contains(name); }
  /// Nothing when it isn't loaded.
  std::shared_ptr<const MyMovieCreator> getAtlas(const std::string& name) const;
  void disposeAtlas(const std::string& name);

 private:
  void onLoaded(const std::shared_ptr<engine::AnimationLibrary>& library);
  void onLoadEnded();

  std::deque<std::string> queue_;  // the first one is being read while there is a load
  std::shared_ptr<engine::LibraryLoad> load_;
  std::map<std::string, std::shared_ptr<const MyMovieCreator>> libraries_;
};

}  // namespace tarso
