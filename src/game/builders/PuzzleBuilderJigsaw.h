#pragma once

#include <memory>
#include <optional>

#include "game/builders/PieceDripFeeder.h"
#include "game/builders/PuzzleBuilder.h"
#include "game/models/GameModelJigsaw.h"

namespace tarso {

/// In points of the picture itself, not of the screen.
struct PictureSize {
  double width = 0;
  double height = 0;
};

/// Cuts the puzzle's picture into squares, makes the whole jigsaw when the puzzle comes without its
/// pieces, and in drip-fed modes holds back those that are not in play yet.
class PuzzleBuilderJigsaw : public PuzzleBuilder {
 public:
  /// Without a picture nothing is generated, and tiles show their letter.
  PuzzleBuilderJigsaw(std::shared_ptr<GameModelJigsaw> gameModel,
                      std::shared_ptr<GameInitData> gameInitData, GameMode gameMode,
                      std::optional<PictureSize> picture);

  /// The square of the picture where the tile belongs.
  TileLook getTileLook(const TileModel& tile) const override;
  TileLook getTileLookAtCoords(const TileModel& tile, const Coords& coords) const override;

  /// Cuts the picture's middle into that many squares a side.
  void determineTextureScaleAndOffsets(int puzzleSize);
  /// The largest size with templates whose squares are still sharp on this screen; 0 for none.
  int getPuzzleSizeFromImage() const;

  bool generatePuzzleIfNeeded() override;
  void generateJigsaw(int size);
  void udpateGameModeData(const GameMode& gameMode) { gameMode_ = gameMode; }

  /// Null in modes without drip feeding, unless pieces still wait from a time when there was some.
  PieceDripFeeder* pieceDripFeeder() const { return pieceDripFeeder_.get(); }
  /// Null when all were fed.
  std::shared_ptr<PieceModel> getNextPiece() { return pieceDripFeeder_->getNextPiece(); }

  void updateSolution() override;

 protected:
  void init() override;
  CellSets getSlicingFast(int groupSize) const override;
  SlicingSearch getSlicingSlow(int groupSize, bool useIPS) const override;
  std::unique_ptr<StartingLayoutGenerator> getStatingLayoutGenerator() const override;

 private:
  void setupDripFeeder();

  std::shared_ptr<GameModelJigsaw> jigsaw_;
  GameMode gameMode_;
  std::optional<PictureSize> picture_;
  Coords topLeftOffset_ = Coords::ZERO_ZERO;  // the answer's first cell
  PictureSquare firstSquare_;                 // of that cell
  std::unique_ptr<PieceDripFeeder> pieceDripFeeder_;
};

}  // namespace tarso
