#pragma once

#include <memory>
#include <string>

#include "appconfig/CommonConfig.h"
#include "engine/display/Image.h"
#include "engine/geometry/Rect.h"

namespace tarso {

/// Of the board, in its own points.
inline constexpr double CELL_SIDE = CommonConfig::GRID_SIZE;

/// What tiles are drawn with: pictures of the game's atlas library, stretched over parts of a cell.
struct TileImages {
  static std::shared_ptr<engine::Image> create(const std::string& symbol, const engine::Rect& area);
  /// Of the paper's plain middle: in a narrow strip its lower edge would show at some zooms only.
  static std::shared_ptr<engine::Image> createStrip(const std::string& symbol,
                                                    const engine::Rect& area);
  static void place(engine::Image& image, const engine::Rect& area);
  /// The sign of a tile in its own size; a question mark for one that nobody has drawn.
  static std::shared_ptr<engine::Image> createLetter(const std::string& character);
};

}  // namespace tarso
