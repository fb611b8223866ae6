#pragma once

#include <optional>

#include "engine/geometry/Point.h"
#include "game/models/TileModel.h"

namespace tarso {

class GameBoard;
class PieceModel;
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
  enum class Rule {
    FitIn,         ///< a piece goes wherever no other lies
    CompleteWords  ///< only where it completes a word, as in the first puzzle of all
  };

  /// The board must live as long.
  explicit PieceTargetFinder(const GameBoard& board, Rule rule = Rule::FitIn);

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
  bool completesWord(const PieceModel& guide) const;

  const GameBoard& board_;
  const Rule rule_;
};

}  // namespace tarso
