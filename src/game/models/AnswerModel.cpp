#include "game/models/AnswerModel.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "game/models/PieceModel.h"

namespace tarso {

AnswerModel::AnswerModel(Orientation orientation, Tiles tileModels)
    : orientation_(orientation), tileModels_(std::move(tileModels)) {
  for (const auto& tile : tileModels_) answerWord_ += tile->letter();
}

void AnswerModel::setRealAnswer(std::shared_ptr<AnswerModel> answer, bool isHerring) {
  realAnswer_ = std::move(answer);
  isHerring_ = isHerring;
}

bool AnswerModel::equals(const AnswerModel& other) const {
  return orientation_ == other.orientation_ && sameTilesAs(other);
}

bool AnswerModel::containsTile(const TileModel* tile) const {
  return std::any_of(tileModels_.begin(), tileModels_.end(),
                     [tile](const auto& own) { return own.get() == tile; });
}

TileGroups AnswerModel::getTileGroups() const {
  TileGroups groups;
  for (const auto& tile : tileModels_) {
    if (groups.empty() || groups.back().get() != tile->tileGroup()) {
      groups.push_back(engine::share(tile->tileGroup()));
    }
  }
  return groups;
}

Pieces AnswerModel::getPieces() const {
  Pieces pieces;
  for (const auto& tile : tileModels_) {
    const auto piece = engine::share(tile->piece());
    if (!engine::contains(pieces, piece)) pieces.push_back(piece);
  }
  return pieces;
}

void AnswerModel::redefineAnswerSwappingTiles(const Tiles& tilesA, const Tiles& tilesB) {
  const auto replace = [](std::shared_ptr<TileModel>& tile, const Tiles& from, const Tiles& to) {
    const auto place = std::find(from.begin(), from.end(), tile);
    if (place == from.end()) return false;
    tile = to[static_cast<std::size_t>(place - from.begin())];
    return true;
  };
  for (auto& tile : tileModels_) {
    if (!replace(tile, tilesA, tilesB)) replace(tile, tilesB, tilesA);
  }
}

}  // namespace tarso
