#pragma once

#include "external/RemotePuzzleFetcher.h"

namespace tarso {

/// Pictures that come without a game mode get one; those of the daily shuffle that of the weekday.
class RemotePuzzleFetcher_MQ : public RemotePuzzleFetcher {
 protected:
  void assignGameModeIfNeeded(PuzzleData& puzzle, const std::string& referer,
                              std::size_t index) const override;
};

}  // namespace tarso
