/*
 * Reads zipped animation libraries one at a time from a queue of names and keeps each result as a
 * MyMovieCreator under its name. While load_ is set, the front of the queue names the library
 * being read, so onLoaded files the result under it before onLoadEnded pops it and starts the
 * next. When startLoad finds nothing left it dispatches loadComplete, even if some libraries
 * failed.
 */
#include "resources/FrameAtlases.h"

#include <cmath>

#include "appearance/Dimentions.h"
#include "engine/base/Lists.h"
#include "engine/base/Services.h"
#include "engine/movies/LibraryLoad.h"
#include "resources/Atlases.h"

namespace tarso {

namespace {
std::string fileOf(const std::string& name) { return Atlases::folder() + name + ".zip"; }
}  // namespace

FrameAtlases& FrameAtlases::instance() { return engine::service<FrameAtlases>(); }

bool FrameAtlases::queueAltlasLoad(const std::string& name) {
  if (isLoaded(name)) {
    // Dispatched within this call, so a listener has to be added beforehand to hear it.
    loadComplete.dispatch();
    return true;
  }
  if (!engine::Files::packaged().isFile(fileOf(name))) return false;
  if (!isEnqueued(name)) queue_.push_back(name);
  return true;
}

bool FrameAtlases::isEnqueued(const std::string& name) const {
  return engine::contains(queue_, name);
}

void FrameAtlases::startLoad() {
  // Names queued during a load need no second start, because onLoadEnded calls startLoad again.
  if (load_) return;
  if (queue_.empty()) return loadComplete.dispatch();
  load_ = engine::make<engine::LibraryLoad>(engine::Files::packaged(), fileOf(queue_.front()),
                                            std::ceil(Dimentions::ACTUAL_RESOLUTION));
  load_->loaded.add(this, &FrameAtlases::onLoaded);
  load_->failed.add(this, &FrameAtlases::onLoadEnded);
  load_->start();
}

void FrameAtlases::onLoaded(const std::shared_ptr<engine::AnimationLibrary>& library) {
  libraries_[queue_.front()] = std::make_shared<MyMovieCreator>(library);
  onLoadEnded();
}

void FrameAtlases::onLoadEnded() {
  // Popped only here, since onLoaded still needs the front name as its key.
  queue_.pop_front();
  load_ = nullptr;
  startLoad();
}

void FrameAtlases::abortLoad() {
  if (load_) load_->cancel();
  load_ = nullptr;
  queue_.clear();
}

std::shared_ptr<const MyMovieCreator> FrameAtlases::getAtlas(const std::string& name) const {
  const auto atlas = libraries_.find(name);
  return atlas == libraries_.end() ? nullptr : atlas->second;
}

void FrameAtlases::disposeAtlas(const std::string& name) {
  const auto atlas = libraries_.find(name);
  if (atlas == libraries_.end()) return;
  // Whoever still holds this MyMovieCreator shares the disposed library.
  atlas->second->library().dispose();
  libraries_.erase(atlas);
}

}  // namespace tarso
