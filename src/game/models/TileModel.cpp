/*
 * Works out a tile's cells on demand by adding offsets: the local cell within the group, the
 * group's offset within the piece, and the piece's own cell with its turn and mirror. These sums
 * are not cached, so they follow at once when a group or piece changes. Methods that reach through
 * the group or piece follow the pointer unchecked, while those that return an optional first test
 * the group.
 */
#include "game/models/TileModel.h"

#include <atomic>

#include "engine/base/Json.h"
#include "game/GameTypes.h"
#include "game/models/PieceModel.h"
#include "game/models/TileGroup.h"

namespace tarso {
namespace {

constexpr char TRACE_LETTERS[] = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";
// Indexed by a piece's rotationIndex, which must therefore stay within 0 to 3.
constexpr const char* TRACE_BRACKETS[] = {"[]", "()", "{}", "<>"};

int nextCreationIndex() {
  static std::atomic<int> next = 0;  // boards are also tried out in jobs
  return next++;
}

}  // namespace

TileModel::TileModel() : creationIndex_(nextCreationIndex()), type_(GameTypes::CHARACTER_TILE) {}

PieceModel* TileModel::piece() const { return tileGroup_ ? tileGroup_->piece() : nullptr; }

Coords TileModel::getStageRelativeCoords() const {
  // Needs a piece even when the tile is out of play, since the pointer is followed before the cell
  // is tested.
  const PieceModel& owner = *piece();
  const Coords& pieceCell = owner.coords();
  // An out-of-play cell is a marker and not a position, so no offset may be added to it.
  if (pieceCell.isOutOfPlay()) return Coords::OUT_OF_PLAY;
  return pieceCell.plus(owner.hasModifiers()
                            ? getPieceRelativeCoordsWithModifiers(owner.modification())
                            : getPieceRelativeCoords());
}

Coords TileModel::getPieceRelativeCoords() const {
  return tileGroup_->pieceRelativeCoords().plus(localCoords_);
}

Coords TileModel::getPieceRelativeCoordsWithModifiers(const PieceModification& modifier) const {
  const Coords& pivot = piece()->pivotHalfCoords();
  Coords cell = getPieceRelativeCoords();
  // Turns come one by one before the mirror. With rotationIndex 3 and flipped set, the cell takes
  // three turns about the pivot and then the vertical flip, since 3 is odd.
  for (int turn = 0; turn < modifier.rotationIndex; ++turn) {
    cell = Coords::applyOneRotationToCoords(cell, pivot);
  }
  if (!modifier.flipped) return cell;
  // The mirror's axis belongs to the piece, so it has been turned along.
  return modifier.rotationIndex % 2 == 0 ? Coords::applyHorizontalFlip(cell, pivot)
                                         : Coords::applyVerticalFlip(cell, pivot);
}

std::optional<Coords> TileModel::getAnswerCoords() const {
  if (!tileGroup_ || !tileGroup_->answerCoords()) return std::nullopt;
  return tileGroup_->answerCoords()->plus(localCoords_);
}

std::optional<Coords> TileModel::getStartingCoords() const {
  if (!tileGroup_ || !tileGroup_->startingCoords()) return std::nullopt;
  // A stored turn needs the piece too, for its pivot; without one the group is enough.
  const auto& modification = tileGroup_->startingModification();
  return tileGroup_->startingCoords()->plus(modification && modification->hasModification()
                                                ? getPieceRelativeCoordsWithModifiers(*modification)
                                                : localCoords_);
}

bool TileModel::hasNeighbourInDirection(const Coords& direction, bool considerPieces) const {
  return considerPieces
             ? piece()->hasTileWithpieceRelativeCoords(getPieceRelativeCoords().plus(direction))
             : tileGroup_->hasTileWithLocalCoords(localCoords_.plus(direction));
}

engine::Json TileModel::getSerialisableObject() const {
  return {{"char", letter_}, {"localRow", localCoords_.row}, {"localCol", localCoords_.col}};
}

std::string TileModel::toString() const {
  const PieceModel* owner = piece();
  const char* brackets = TRACE_BRACKETS[owner ? owner->modification().rotationIndex : 0];
  std::string content;
  if (type_ == GameTypes::CHARACTER_TILE) {
    if (letter_.empty()) return "-";
    content = letter_;
  } else if (type_ == GameTypes::JIGSAW_TILE) {
    if (!tileGroup_) return "[X]";
    // Letters repeat after 52 tiles: index 54 gives 54 % 52 = 2, which is C.
    content = TRACE_LETTERS[creationIndex_ % 52];
  } else {
    return "-";
  }
  return brackets[0] + content + brackets[1];
}

void TileModel::destroy() {
  letter_.clear();
  type_.clear();
  tileGroup_ = nullptr;
  stageCoordsWithoutModifiers_ = Coords::OUT_OF_PLAY;
  localCoords_ = {};
}

}  // namespace tarso
