#pragma once

#include "engine/base/Json.h"
#include "models/puzzles/PuzzleData.h"

namespace tarso {

/// A puzzle of the jigsaw edition: a picture that is played in one or more game modes.
class PuzzleData_MQ : public PuzzleData {
 public:
  PuzzleData_MQ();

  std::string regionCode;        ///< part of the world that it shows, in lower case
  std::string createdImagesUrl;  ///< where the editor uploaded the pictures of a new puzzle
  std::vector<engine::Json>
      gameModes;          ///< objects with type, size and time, as GameMode reads them
  engine::Json caption1;  ///< texts by language code, shown with the results; null for none
  engine::Json caption2;
  std::string codeWithMode;  ///< the share code as read, with the letters of its mode

 protected:
  std::shared_ptr<PuzzleData> copy() const override;
};

}  // namespace tarso
