#pragma once

#include "screens/puzzleselect/PuzzleSelectItemJigsaw.h"

namespace tarso {

/// A jigsaw of a pack that has one for each day of a month, under its day.
class PuzzleSelectItemArchive : public PuzzleSelectItemJigsaw {
 public:
  /// `packDate`: any moment of the pack's month.
  PuzzleSelectItemArchive(std::shared_ptr<PuzzleData> puzzleData, double packDate,
                          std::vector<int> gameModeCompleteStatus,
                          std::shared_ptr<engine::Image> thumbnailImage = nullptr);

  double getHeight() const override;

 protected:
  /// The day instead.
  void initRegionText() override;

 private:
  const double date_;
};

}  // namespace tarso
