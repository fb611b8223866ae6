#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Signal.h"

namespace engine {

/// A short packaged sound, kept decoded so that it starts at once, and over itself as often as it
/// is asked for.
///
///     auto coin = make<SoundEffect>("sounds/coin.mp3");
///     coin->loaded.add(this, &Start::countLoaded);
///     coin->play(0.6);
class SoundEffect : public Object {
 public:
  explicit SoundEffect(std::string file) : file_(std::move(file)) {}

  /// Once, after making it: false when the file is missing or holds no sound.
  Signal<bool> loaded;

  /// Volumes go to 2. Before it is loaded, it sounds as soon as it is.
  void play(double volume = 1);

 protected:
  void init() override;

 private:
  using Samples = std::shared_ptr<const std::vector<float>>;

  void onLoaded(Samples samples);

  const std::string file_;
  bool isLoading_ = true;
  Samples samples_;
  std::vector<double> waiting_;  // volumes
};

}  // namespace engine
