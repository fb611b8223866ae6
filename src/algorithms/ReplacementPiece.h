#pragma once

#include <string>

#include "algorithms/Piece.h"

namespace tarso {

/// A piece of a slicing tried at another place, or none. The names of the two moves are crosswise:
/// `movedH` is added to rows, `movedV` to columns.
class ReplacementPiece {
 public:
  /// Without a piece the moves and the id are 0.
  ReplacementPiece(Piece::Ptr piece, int movedH, int movedV, int id)
      : piece_(std::move(piece)),
        movedH_(piece_ ? movedH : 0),
        movedV_(piece_ ? movedV : 0),
        id_(piece_ ? id : 0) {}

  static ReplacementPiece empty() { return {nullptr, 0, 0, 0}; }

  bool isEmpty() const { return !piece_; }
  const Piece::Ptr& getPiece() const { return piece_; }
  int getMovedH() const { return movedH_; }
  int getMovedV() const { return movedV_; }
  int getId() const { return id_; }

  std::string toString() const {
    return (piece_ ? piece_->toString() : std::string()) + "Moved by: " + std::to_string(movedH_) +
           "," + std::to_string(movedV_) + "\nPiece id: " + std::to_string(id_);
  }

 private:
  Piece::Ptr piece_;
  int movedH_;
  int movedV_;
  int id_;
};

}  // namespace tarso
