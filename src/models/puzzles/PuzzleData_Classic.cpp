#include "models/puzzles/PuzzleData_Classic.h"

#include "game/GameTypes.h"

namespace tarso {

PuzzleData_Classic::PuzzleData_Classic() : PuzzleData(GameTypes::WORD) {}

std::shared_ptr<PuzzleData> PuzzleData_Classic::copy() const {
  auto copied = std::make_shared<PuzzleData_Classic>(*this);
  copied->imagesUrl.clear();
  return copied;
}

}  // namespace tarso
