#pragma once

#include "models/packs/PackPuzzleReference.h"
#include "screens/puzzleselect/PuzzleSelectItemRemote.h"

namespace tarso {

/// The challenge of one region: its picture, its name and a crown. It has no edge of its own, since
/// a ChallengeTooltip holds it.
class PuzzleSelectItemGoldenChallenge : public PuzzleSelectItemRemote {
 public:
  explicit PuzzleSelectItemGoldenChallenge(const std::string& regionId);

 protected:
  void draw() override;
  void drawProgressIndicator() override;
  void updateThumbnailResourceData() override;
  std::string getGameModeTypeToDisplay() const override;

 private:
  const PackPuzzleReference challenge_;
};

}  // namespace tarso
