#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "models/packs/PackPuzzleReference.h"

namespace tarso {

class PackData;

/// Draws one puzzle of some packs by chance, if possible one that nobody has touched.
class PuzzleDraw {
 public:
  enum class Choice { Puzzles, Modes };  ///< whether a mode is drawn too

  PuzzleDraw(std::vector<std::shared_ptr<PackData>> packs, Choice choice);

  /// The excluded ones come only when there are no others.
  std::optional<PackPuzzleReference> draw(const std::vector<PackPuzzleReference>& excluded) const;

 private:
  enum class Wanted { Untouched, Incomplete, Any };
  using References = std::vector<PackPuzzleReference>;
  using Packs = std::vector<std::shared_ptr<PackData>>;

  References gather(const Packs& packs, Wanted wanted) const;

  Packs all_;
  Packs incomplete_;
  Choice choice_;
};

}  // namespace tarso
