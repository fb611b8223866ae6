/*
 * Creates puzzle records of the edition's kind and copies them for editing.
 */
#include "models/puzzles/PuzzleData.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "models/puzzles/PuzzleData_MQ.h"

namespace tarso {

PuzzleData::PuzzleData(std::string type) : gameType(std::move(type)) {}
PuzzleData::PuzzleData(const PuzzleData&) = default;
PuzzleData::~PuzzleData() = default;

std::shared_ptr<PuzzleData> PuzzleData::instantiate() {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return std::make_shared<PuzzleData_MQ>();
  return std::make_shared<PuzzleData_Classic>();
}

std::shared_ptr<PuzzleData> PuzzleData::clone() const {
  auto copied = copy();
  // copy() is virtual, so the clone has the same kind as the original. Fields that are not reset
  // below, such as code and rating, stay as copy() delivers them.
  copied->index = -1;
  copied->innapropriate = 0;
  copied->removed = false;
  copied->moderated = false;
  copied->defaultSize = -1;
  return copied;
}

}  // namespace tarso
