#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/models/TileGroup.h"
#include "game/models/TileModel.h"

namespace tarso {

enum class Orientation { Horizontal, Vertical };

/// A line of tiles that reads as a word: an answer of the puzzle, or a word found on the board.
class AnswerModel {
 public:
  /// The tiles in reading order; the word is what they spell.
  AnswerModel(Orientation orientation, Tiles tileModels);

  const std::string& answerWord() const { return answerWord_; }
  Orientation orientation() const { return orientation_; }
  const Tiles& tileModels() const { return tileModels_; }

  /// Of a word found on the board: the right letters, but not the answer's own tiles.
  bool isHerring() const { return isHerring_; }
  /// Of a word found on the board: the answer that it completes or only imitates.
  const std::shared_ptr<AnswerModel>& realAnswer() const { return realAnswer_; }
  void setRealAnswer(std::shared_ptr<AnswerModel> answer, bool isHerring);

  /// The same tiles in the same direction.
  bool equals(const AnswerModel& other) const;
  bool sameTilesAs(const AnswerModel& other) const { return tileModels_ == other.tileModels_; }
  bool containsTile(const TileModel* tile) const;

  /// One entry for each run of neighbouring tiles of one group, in reading order.
  TileGroups getTileGroups() const;
  /// The pieces that the tiles are in now, each once: what a right word joins.
  std::vector<std::shared_ptr<PieceModel>> getPieces() const;

  /// Every tile of one list gives way to the other's at the same position, and the other way round.
  void redefineAnswerSwappingTiles(const Tiles& tilesA, const Tiles& tilesB);

 private:
  std::string answerWord_;
  Orientation orientation_;
  Tiles tileModels_;
  bool isHerring_ = false;
  std::shared_ptr<AnswerModel> realAnswer_;
};

using AnswerModels = std::vector<std::shared_ptr<AnswerModel>>;

}  // namespace tarso
