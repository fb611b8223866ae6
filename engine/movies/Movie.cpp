/*
 * Plays a described movie by showing, for each layer, the object of the current keyframe and
 * blending its values towards the next one. The objects are all made in init(), so playing only
 * swaps and moves them. Time is counted in frames as a fraction in passed_, and show() places
 * every layer for the whole frame. Child number i belongs to layer i, an order that every swap has
 * to keep.
 */
#include "engine/movies/Movie.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Error.h"
#include "engine/movies/AnimationLibrary.h"

namespace engine {
namespace {

using Keyframe = MovieDescription::Keyframe;

/// Steps of 1/60 s must not fall short of a frame by a rounding error.
constexpr double TOLERANCE = 1e-6;

double eased(double share, double ease) {
  const double curve = ease < 0 ? 1 - (1 - share) * (1 - share) : share * share;
  return std::abs(ease) * curve + (1 - std::abs(ease)) * share;
}

/// How far a frame is from a keyframe to the next one.
double shareOf(const Keyframe& keyframe, int frame) {
  // A duration of 0 must stop here, as it would be divided by below.
  if (!keyframe.tweened || frame <= keyframe.index || keyframe.duration <= 0) return 0;
  return eased(static_cast<double>(frame - keyframe.index) / keyframe.duration, keyframe.ease);
}

}  // namespace

// At least one frame, so that the last index is never below 0. The library is needed until init()
// has run and is not kept.
Movie::Movie(std::shared_ptr<const MovieDescription> description, const AnimationLibrary& library)
    : description_(std::move(description)),
      library_(&library),
      frameCount_(std::max(1, description_->frameCount())) {}

void Movie::init() {
  Sprite::init();
  createLayers(*library_);
  library_ = nullptr;
  // Set after the layers, so these two win over keyframe labels of the same name.
  labels_[FIRST_FRAME] = 0;
  labels_[LAST_FRAME] = frameCount_ - 1;
  show(0);
}

void Movie::createLayers(const AnimationLibrary& library) {
  for (const MovieDescription::Layer& description : description_->layers) {
    Layer& layer = layers_.emplace_back();
    layer.description = &description;
    std::map<std::string, std::shared_ptr<DisplayObject>> symbols;
    for (const Keyframe& keyframe : description.keyframes) {
      // Keyframes of one layer with the same symbol share one object, which then stays in place
      // between them.
      auto& object = symbols[keyframe.symbol];
      if (!object) {
        object = keyframe.symbol.empty() ? make<Sprite>() : library.create(keyframe.symbol);
        object->setName(description.name);
      }
      layer.shown.push_back(object);
      if (!keyframe.label.empty()) labels_[keyframe.label] = keyframe.index;
    }
    // A layer without keyframes still needs a child, or the layers above would slip down by one.
    if (layer.shown.empty()) layer.shown.push_back(make<Sprite>());
    addChild(layer.shown.front());
  }
}

void Movie::play() { playing_ = Playing::Always; }

void Movie::playOnce() { playing_ = Playing::Once; }

void Movie::goTo(int frame) {
  passed_ = std::clamp(frame, 0, frameCount_ - 1);
  show(static_cast<int>(passed_));
}

void Movie::goTo(const std::string& label) {
  const auto found = labels_.find(label);
  if (found == labels_.end()) throw Error("The movie " + name() + " has no label " + label);
  goTo(found->second);
}

void Movie::advance(double seconds) {
  if (playing_ == Playing::Not) return;
  passed_ += seconds * description_->frameRate;
  // Playing once ends on reaching the last frame: with 10 frames, at 9.
  const bool ends = playing_ == Playing::Once && passed_ + TOLERANCE >= frameCount_ - 1;
  if (ends) passed_ = frameCount_ - 1;
  // Of 10 frames, 10.5 goes on at 0.5, so no time is lost in the turn.
  if (passed_ + TOLERANCE >= frameCount_) passed_ = std::fmod(passed_ + TOLERANCE, frameCount_);
  show(static_cast<int>(passed_ + TOLERANCE));
  for (const Layer& layer : layers_) {
    if (auto* inner = dynamic_cast<Movie*>(layer.shown[layer.keyframe].get()))
      inner->advance(seconds);
  }
  if (!ends) return;
  // Stopped before it is told, so a listener may start the movie again.
  stop();
  finished.dispatch();
}

void Movie::show(int frame) {
  frame_ = frame;
  for (std::size_t index = 0; index < layers_.size(); ++index) place(layers_[index], index, frame);
}

void Movie::place(Layer& layer, std::size_t index, int frame) {
  const std::vector<Keyframe>& keyframes = layer.description->keyframes;
  // Needs keyframes in order of index. With keys at 0, 10 and 20, frame 12 finds 20 as the next
  // and 10 as the current one.
  const auto next = std::upper_bound(keyframes.begin(), keyframes.end(), frame,
                                     [](int at, const Keyframe& key) { return at < key.index; });
  DisplayObject& before = *layer.shown[layer.keyframe];
  // The layer has not begun yet; its object stays a child but is hidden.
  if (next == keyframes.begin()) return before.setVisible(false);

  const Keyframe& from = *(next - 1);
  const Keyframe& to = next == keyframes.end() ? from : *next;
  layer.keyframe = static_cast<std::size_t>(next - 1 - keyframes.begin());
  const auto& object = layer.shown[layer.keyframe];
  if (object.get() != &before) {
    // The layer still owns the removed object, ready for its next turn.
    before.removeFromParent();
    addChildAt(object, index);
  }
  const double share = next == keyframes.end() ? 0 : shareOf(from, frame);
  const auto between = [share](double a, double b) { return a + (b - a) * share; };
  object->setPosition(between(from.place.x, to.place.x), between(from.place.y, to.place.y));
  object->setScaleX(between(from.scale.x, to.scale.x));
  object->setScaleY(between(from.scale.y, to.scale.y));
  object->setSkew(between(from.skew.x, to.skew.x), between(from.skew.y, to.skew.y));
  object->setAlpha(between(from.alpha, to.alpha));
  // Pivot and visibility jump at the keyframe instead of blending.
  object->setPivot(from.pivot.x, from.pivot.y);
  object->setVisible(from.visible);
}

}  // namespace engine
