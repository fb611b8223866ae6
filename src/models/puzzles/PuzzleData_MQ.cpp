#include "models/puzzles/PuzzleData_MQ.h"

#include "game/GameTypes.h"

namespace tarso {

PuzzleData_MQ::PuzzleData_MQ() : PuzzleData(GameTypes::JIGSAW) {}

std::shared_ptr<PuzzleData> PuzzleData_MQ::copy() const {
  auto copied = std::make_shared<PuzzleData_MQ>(*this);
  copied->codeWithMode.clear();
  copied->createdImagesUrl.clear();
  return copied;
}

}  // namespace tarso
