#pragma once

#include "engine/display/Sprite.h"
#include "game/models/TileModel.h"

namespace engine {
class ColourFilter;
}

namespace tarso {

/// One piece of a hint word, small: blank squares until it is revealed, then its letters.
class MiniTileGroup : public engine::Sprite {
 public:
  static constexpr double MINI_SQUARE_SIZE = 30;
  static constexpr double LETTER_SPACING = 1;

  /// The board's tiles, which are shown there.
  explicit MiniTileGroup(Tiles tiles) : tiles_(std::move(tiles)) {}

  const Tiles& tiles() const { return tiles_; }
  double getTotalWidth() const;
  /// With a flash of white that fades.
  void reveal(bool flash = true);
  /// Of its tiles on the board, wherever they lie now, on the stage.
  engine::Point getCenterPointOfStageTiles() const;

 protected:
  void init() override;

 private:
  void drawLetter(const std::string& letter, double x);
  void fadeFlash();

  const Tiles tiles_;
  std::shared_ptr<engine::Sprite> blanks_;
  std::shared_ptr<engine::Sprite> letters_;
  std::shared_ptr<engine::ColourFilter> flash_;
  double brightness_ = 0;
};

}  // namespace tarso
