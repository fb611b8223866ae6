#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"
#include "game/Coords.h"

namespace tarso {

class BoardTileView;
class PieceModel;
struct PieceModification;
class TileGroup;

/// One square of a puzzle: a letter, or a square of a jigsaw's picture.
///
/// A tile has many cells. It keeps two: its local cell, which is its offset from its group's leader
/// tile, and its plain board cell, which leaves out its piece's turn and mirror. Where it shows,
/// where it belongs and where it started follow from its group and piece.
class TileModel : public engine::Object {
 public:
  TileModel();

  /// What the tile spells: one letter, unless a damaged file says otherwise.
  const std::string& letter() const { return letter_; }
  void setLetter(std::string letter) { letter_ = std::move(letter); }

  /// One of the tile types of GameTypes.
  const std::string& type() const { return type_; }
  void setType(std::string type) { type_ = std::move(type); }

  /// Null while the tile lies loose; the group sets it.
  TileGroup* tileGroup() const { return tileGroup_; }
  void setTileGroup(TileGroup* group) { tileGroup_ = group; }

  /// Null without a group, and while the group changes its piece.
  PieceModel* piece() const;

  std::shared_ptr<BoardTileView> tileView() const { return tileView_.lock(); }
  void setTileView(const std::shared_ptr<BoardTileView>& view) { tileView_ = view; }

  const Coords& stageCoordsWithoutModifiers() const { return stageCoordsWithoutModifiers_; }
  void setStageCoordsWithoutModifiers(const Coords& cell) { stageCoordsWithoutModifiers_ = cell; }

  const Coords& localCoords() const { return localCoords_; }
  void setLocalCoords(const Coords& cell) { localCoords_ = cell; }

  /// Where the tile shows on the board; out of play while its piece is. Needs a piece.
  Coords getStageRelativeCoords() const;

  /// The offset from the piece's leader tile as the piece lies in the answer. Needs a group.
  Coords getPieceRelativeCoords() const;
  /// The same, turned and mirrored about the piece's pivot.
  Coords getPieceRelativeCoordsWithModifiers(const PieceModification& modifier) const;

  /// Where the tile belongs; nothing without a group or while the group has no place.
  std::optional<Coords> getAnswerCoords() const;
  /// Where the tile shows in the starting layout.
  std::optional<Coords> getStartingCoords() const;

  /// Whether the piece (or only the group) has a tile next to this one, as it lies in the answer.
  bool hasNeighbourInDirection(const Coords& direction, bool considerPieces = true) const;

  /// In no group of the puzzle's cut; drawn paler in the editor.
  bool isStray() const { return isStray_; }
  void setStray(bool stray) { isStray_ = stray; }

  // On which sides of a jigsaw's picture the tile lies.
  bool isTopEdge() const { return isTopEdge_; }
  bool isRightEdge() const { return isRightEdge_; }
  bool isBottomEdge() const { return isBottomEdge_; }
  bool isLeftEdge() const { return isLeftEdge_; }
  void setTopEdge(bool edge) { isTopEdge_ = edge; }
  void setRightEdge(bool edge) { isRightEdge_ = edge; }
  void setBottomEdge(bool edge) { isBottomEdge_ = edge; }
  void setLeftEdge(bool edge) { isLeftEdge_ = edge; }
  bool isEdge() const { return isTopEdge_ || isRightEdge_ || isBottomEdge_ || isLeftEdge_; }

  engine::Json getSerialisableObject() const;

  /// For traces of the board: "[A]", with other brackets when the piece is turned.
  std::string toString() const;

  /// Ends the tile's use: no letter, type, group or cell is left.
  void destroy();

 private:
  int creationIndex_;
  std::string letter_;
  std::string type_;
  Coords stageCoordsWithoutModifiers_ = Coords::OUT_OF_PLAY;
  Coords localCoords_;
  TileGroup* tileGroup_ = nullptr;
  std::weak_ptr<BoardTileView> tileView_;
  bool isStray_ = false;
  bool isTopEdge_ = false;
  bool isRightEdge_ = false;
  bool isBottomEdge_ = false;
  bool isLeftEdge_ = false;
};

using Tiles = std::vector<std::shared_ptr<TileModel>>;

}  // namespace tarso
