#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/models/GameModel.h"

namespace tarso {

/// The board of a jigsaw: each tile is one square of the picture, and its answer cell the square's
/// place in it.
///
/// Two pieces fit when a tile of one lies beside a tile of the other as both do in the picture, and
/// both pieces are turned and mirrored alike. The listener joins them; whether a single piece is
/// left, the puzzle screen finds out.
class GameModelJigsaw : public GameModel {
 public:
  GameModelJigsaw(int rows, int cols) : GameModel(rows, cols) {}

  /// Two fitting pieces, and the tiles on both sides of their seam. The listener joins the pieces
  /// before it returns; when it leaves them apart, the check ends.
  engine::Signal<PieceModel*, PieceModel*, Tiles> matchFoundSignal;

  // Hints that were used; saved with the progress.
  bool revealedEdges = false;
  bool revealedOnionSkin = false;

  std::string getGameType() const override;
  void initialise(const PuzzleData* puzzleData) override;
  void initialiseTileGroups(const std::vector<engine::Json>& tileGroupsData) override;

  /// Sends every fitting pair, whatever `updateModel` says; there are no words to return.
  AnswerModels checkForAnswers(bool updateModel = true) override;
  int getRemainingAnswers() const override { return puzzleComplete() ? 0 : 1; }

  /// Marks the tiles on the picture's border, which must begin at answer cell (0, 0). Marks stay.
  void setPuzzleEdgeTiles();

 protected:
  std::shared_ptr<TileGroupManager> initTileGroupsManager() const override;

 private:
  bool joinMatches();
  PieceModel* findMatchingPiece(const Coords& cell) const;
  TileModel* getMatchingNeighbour(const Coords& cell, const Coords& direction) const;
  Tiles getBorderTilesBetween(const PieceModel& piece1, const PieceModel& piece2) const;
};

}  // namespace tarso
