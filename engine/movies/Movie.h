#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/display/Sprite.h"
#include "engine/motion/AnimationClock.h"
#include "engine/movies/LibraryDescription.h"

namespace engine {

class AnimationLibrary;

/// A symbol that moves. It has one child for each layer, bottom to top, which carries the layer's
/// name; each new frame puts the children in their places again.
///
///     AnimationClock::stage().add(movie);  // or movie->advance(1.0 / 60) by hand
class Movie : public Sprite, public Animated {
 public:
  /// Made by AnimationLibrary, which must outlive only this call.
  Movie(std::shared_ptr<const MovieDescription> description, const AnimationLibrary& library);

  int frame() const { return frame_; }
  int frameCount() const { return frameCount_; }

  /// Again and again; how a new movie is.
  void play();
  /// From the present frame to the last, where it stops.
  void playOnce();
  void stop() { playing_ = Playing::Not; }
  bool isPlaying() const { return playing_ != Playing::Not; }

  /// Whether it plays stays as it was. A frame beyond the ends means the nearest one.
  void goTo(int frame);
  /// To the frame of a label. Throws an Error when there is none.
  void goTo(const std::string& label);

  /// Labels that every movie has.
  static constexpr const char* FIRST_FRAME = "firstFrame";
  static constexpr const char* LAST_FRAME = "lastFrame";

  /// Does nothing while stopped.
  void advance(double seconds) override;

  /// The last frame of playOnce() has been reached.
  Signal<> finished;

 protected:
  void init() override;

 private:
  enum class Playing { Not, Once, Always };
  struct Layer {
    const MovieDescription::Layer* description;
    std::size_t keyframe = 0;
    /// What each keyframe shows; the same object where it is the same symbol.
    std::vector<std::shared_ptr<DisplayObject>> shown;
  };

  void createLayers(const AnimationLibrary& library);
  void show(int frame);
  void place(Layer& layer, std::size_t index, int frame);

  std::shared_ptr<const MovieDescription> description_;
  const AnimationLibrary* library_;  // while it is being made
  std::vector<Layer> layers_;
  std::map<std::string, int> labels_;
  int frameCount_;
  int frame_ = 0;
  double passed_ = 0;  // since the first frame, in frames
  Playing playing_ = Playing::Always;
};

}  // namespace engine
