#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"
#include "game/Coords.h"
#include "game/models/CellRect.h"
#include "game/models/PieceModification.h"
#include "game/models/TileModel.h"

namespace tarso {

class PieceModel;

/// One fragment of a puzzle as it was cut: tiles that always move together.
///
/// The tile at local cell (0, 0) leads, wherever it is listed; the group's cells are those of its
/// leader. Pieces join groups, but a group never gains or loses tiles during play. Its serialised
/// form is the unit of puzzle files and of saved progress.
class TileGroup : public engine::Object {
 public:
  TileGroup();
  ~TileGroup() override;

  /// Throws for an object without a leader tile, or with a cell that no board has.
  static std::shared_ptr<TileGroup> createTileGroupFromSerialisedData(
      const engine::Json& tileGroupData, std::string_view gameType);

  /// Which cell of the leader is written as the group's place on the board.
  enum class SavedCell {
    Shown,     ///< as the player sees it; what saved progress needs
    Starting,  ///< with the starting modification; Shown while the group has no starting cell
    Plain,     ///< without its piece's turn and mirror
  };

  /// Needs a piece.
  engine::Json getTileGroupSerialisableObject(SavedCell savedCell = SavedCell::Shown) const;

  const Tiles& tileModels() const { return tileModels_; }
  TileModel* leaderTile() const { return leaderTile_; }

  /// The first tile added leads. The tile must lie on the board.
  void addTileFromBoard(const std::shared_ptr<TileModel>& tileModel);

  /// The leader's plain board cell.
  const Coords& coords() const { return leaderTile_->stageCoordsWithoutModifiers(); }
  void setTileGroupCoords(const Coords& coords);

  /// The leader's shown cell. Setting it moves this group alone, not the others of its piece.
  Coords getStageRelativeCoords() const { return leaderTile_->getStageRelativeCoords(); }
  void setStageRelativeCoords(const Coords& desiredStageRelativeCoords);

  /// Where the group belongs.
  const std::optional<Coords>& answerCoords() const { return answerCoords_; }
  void setAnswerCoords(const std::optional<Coords>& cell) { answerCoords_ = cell; }
  /// It belongs where it lies.
  void setAnswerCoords() { answerCoords_ = coords().clone(); }

  /// How the group lies when the puzzle begins.
  const std::optional<Coords>& startingCoords() const { return startingCoords_; }
  void setStartingCoords(const std::optional<Coords>& cell) { startingCoords_ = cell; }
  const std::optional<PieceModification>& startingModification() const {
    return startingModification_;
  }
  void setStartingModification(const std::optional<PieceModification>& modification) {
    startingModification_ = modification;
  }

  /// Null while no piece holds the group; the piece sets it.
  PieceModel* piece() const { return piece_; }
  /// The offset from the piece's leader group, as the piece lies in the answer.
  const Coords& pieceRelativeCoords() const { return pieceRelativeCoords_; }
  void setPiece(PieceModel* piece, const Coords& pieceRelativeCoords);

  /// The only group of its piece.
  bool isAlone() const;

  /// Every tile shows within these rows and columns, both ends included.
  bool isInBounds(int minTileRow = 0, int maxTileRow = 100, int minTileCol = 0,
                  int maxTileCol = 100) const;

  bool hasTile(const TileModel* tile) const;
  bool hasTileWithLocalCoords(const Coords& coords) const;
  TileModel* getTileWithGroupLeaderRelativeCoords(const Coords& coords) const;

  /// Of the local cells.
  CellRect getBoundingBox() const;

  std::string toString() const;

  /// Ends the group's use. Its tiles lie loose, or end with their views when told so.
  void destroy(bool destroyTilesWithin = false);

 private:
  int id_;
  Tiles tileModels_;
  TileModel* leaderTile_ = nullptr;
  PieceModel* piece_ = nullptr;
  Coords pieceRelativeCoords_ = Coords::ZERO_ZERO;
  std::optional<Coords> answerCoords_;
  std::optional<Coords> startingCoords_;
  std::optional<PieceModification> startingModification_;
};

using TileGroups = std::vector<std::shared_ptr<TileGroup>>;

}  // namespace tarso
