#pragma once

#include <string>

#include "engine/display/Sprite.h"
#include "resources/MyMovieCreator.h"

namespace tarso {

/// A badge whose ground turns slowly behind a word that stands still; both are centred on its
/// position. It serves one showing: when it leaves the stage it destroys itself.
class Spinny : public engine::Sprite {
 public:
  static constexpr double SPINNY_SPEED = 0.008975979010256551;  ///< radians a frame

  // Where it hangs on a row of the jigsaw edition, from the row's top right corner.
  static constexpr double MQ_SPINNY_OFFSET_X = 10;
  static constexpr double MQ_SPINNY_OFFSET_Y = 9;

  /// Without `fgName` only the ground is shown.
  Spinny(MyMovieCreator mc, std::string bgName, std::string fgName = {},
         engine::Point forgroundOffset = {})
      : mc_(std::move(mc)),
        bgName_(std::move(bgName)),
        fgName_(std::move(fgName)),
        forgroundOffset_(forgroundOffset) {}

 protected:
  void init() override;

 private:
  void show();
  void turn();

  const MyMovieCreator mc_;
  const std::string bgName_;
  const std::string fgName_;
  const engine::Point forgroundOffset_;
  std::shared_ptr<engine::Image> bg_;
};

}  // namespace tarso
