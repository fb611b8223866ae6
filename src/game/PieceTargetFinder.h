#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/geometry/Point.h"
#include "game/models/TileModel.h"

namespace tarso {

class GameBoard;
class PieceView;

struct TargetOptions {
  bool forceCheck = false;  ///< search also when the piece is still over the same cell
  bool giveSpace = false;   ///< leave the cells around the piece free
  std::optional<Coords> forceDirectionFromCenter;  ///< look along this line alone
};

/// Finds the cell on which a piece will settle: the one below it, or the nearest one where it fits.
///
/// Cells are tried with the piece's drop guide, a copy of the piece that stands for it on the
/// board's map. Between searches the guide stands where the piece will settle, so that no two
/// pieces in motion are sent to the same cells.
class PieceTargetFinder {
 public:
  using WordFilter = std::function<bool(const std::string&)>;

  /// The board must live as long. With `isWordAwaited`, as in the first puzzle of all, only those
  /// cells count on which the piece completes such a word.
  explicit PieceTargetFinder(const GameBoard& board, WordFilter isWordAwaited = nullptr);

  /// Sets the piece's target, or leaves it when no cell will do. `guideTiles` are those of
  /// the drop guides of all pieces in motion, with this one's. The model's map may be rebuilt with
  /// them.
  void determineTargetCoordsForPiece(PieceView& pieceView, const Tiles& guideTiles,
                                     const TargetOptions& options = {}) const;

  /// The corner of the cell to which a board point belongs when pieces are dropped: the nearest.
  engine::Point getSnapLocation(engine::Point place) const;

 private:
  struct Search;

  Coords snapCellOf(const PieceView& pieceView) const;

  bool tryCellsAround(const Search& search, const Coords& snapCell) const;
  bool tryWordsAround(const Search& search, const Coords& snapCell) const;
  void trySpiral(const Search& search, const Coords& snapCell) const;

  bool placeGuide(const Search& search, const Coords& cell) const;
  bool isFree(const Search& search, const Coords& cell) const;
  bool accept(const Search& search, const Coords& cell) const;
  bool fits(const Search& search, const Coords& cell) const;
  bool completesAwaitedWord() const;

  const GameBoard& board_;
  const WordFilter isWordAwaited_;
};

}  // namespace tarso
