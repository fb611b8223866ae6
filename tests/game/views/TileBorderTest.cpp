/*
 * Checks that the borders which tiles draw one by one add up to a single outline of their piece.
 * The expected outline is made without TileBorder: fill() paints the surface of the tiles with the
 * bridges between neighbours, and rimOf() keeps the band just inside its edge. The visible lines
 * of each TileBorder are painted into a second picture, and the two have to agree point for point.
 */
#include <gmock/gmock.h>

#include "game/models/GameModelWord.h"
#include "game/views/TileBorder.h"
#include "tests/game/models/DrawnPuzzle.h"
#include "tests/game/views/ShownBoard.h"

namespace tarso {
namespace {

using Picture = std::vector<std::string>;  // a character a point

// The right and bottom ends are left out. The area must lie within the picture, as no index is
// checked. Painting a point twice changes nothing, so lines may overlap.
void fill(Picture& picture, const engine::Rect& area) {
  for (int y = static_cast<int>(area.top()); y < area.bottom(); ++y) {
    for (int x = static_cast<int>(area.left()); x < area.right(); ++x) picture[y][x] = '#';
  }
}

/// What lies within `width` points of the outside of what is filled, all around it.
Picture rimOf(const Picture& filled, int width) {
  Picture rim(filled.size(), std::string(filled[0].size(), ' '));
  const int rows = static_cast<int>(filled.size()), cols = static_cast<int>(filled[0].size());
  // Starts and ends `width` points inside the picture so that the search around a point stays
  // within it.
  for (int y = width; y < rows - width; ++y) {
    for (int x = width; x < cols - width; ++x) {
      if (filled[y][x] == ' ') continue;
      for (int i = y - width; i <= y + width; ++i) {
        // Looks for a blank from x - width on. One found by x + width is near enough, while a
        // later one, or npos, is too far. With width 1 and x = 9 the columns 8 to 10 count. The
        // rows do likewise, so a blank that touches only at a corner makes a rim too.
        if (filled[i].find(' ', x - width) <= static_cast<std::size_t>(x + width)) rim[y][x] = '#';
      }
    }
  }
  return rim;
}

}  // namespace

TEST_F(ShownBoardTest, TilesOfAPieceDrawOneUnbrokenOutline) {
  for (const Picture& shape : {Picture{"O"},
                               {"OO", "O "},
                               {"OO", " O"},
                               {"O ", "OO"},
                               {" O", "OO"},
                               {"OO", "OO"},
                               {"OOO", "O O", "OOO"},
                               {" OO ", "OOOO", " O O", "OO O"}}) {
    SCOPED_TRACE(testing::PrintToString(shape));
    const auto board = engine::make<GameModelWord>(20, 20);
    Picture groups = shape;
    // The same digit everywhere makes the whole shape one group.
    for (std::string& row : groups) std::replace(row.begin(), row.end(), 'O', '0');
    board->initialiseTileGroups(drawPuzzle(shape, groups, {0, 0}));
    for (const auto& [pad, style] :
         {std::pair(1, TileBorder::KEYLINE), {2, TileBorder::SELECTION_MIXED}}) {
      // The largest shape has four cells a side, which with 8 points of margin at both ends takes
      // 144 of these 160 points.
      Picture surface(5 * 32, std::string(5 * 32, ' ')), drawn = surface;
      for (const auto& tile : board->tiles()) {
        const Coords cell = *tile->getAnswerCoords();
        const double left = cell.col * 32 + 8, top = cell.row * 32 + 8;
        const TileNeighbours has = TileNeighbours::of(*tile);
        // With pad 1 a tile is 30 points wide and the gap to the next is 2. With pad 2 they are 28
        // and 4.
        const double side = 32 - 2 * pad, gap = 2 * pad;
        fill(surface, {left + pad, top + pad, side, side});
        if (has.right) fill(surface, {left + 32 - pad, top + pad, gap, side});
        if (has.below) fill(surface, {left + pad, top + 32 - pad, side, gap});
        // The small square where four tiles meet is filled only if all of them are there. With one
        // missing it stays blank, and the outline has to bend around it.
        if (has.right && has.below && has.rightBelow) {
          fill(surface, {left + 32 - pad, top + 32 - pad, gap, gap});
        }
        const auto border = engine::make<TileBorder>(pad, style);
        border->updateBorders(has);
        for (const auto& line : border->children()) {
          if (!line->visible()) continue;
          // The bounds are those of the border itself, so the tile's place is added before
          // painting.
          const engine::Rect area = line->bounds(border.get());
          fill(drawn, {area.x + left, area.y + top, area.width, area.height});
        }
      }
      EXPECT_EQ(drawn, rimOf(surface, static_cast<int>(style.thickness)));
    }
  }
}

}  // namespace tarso
