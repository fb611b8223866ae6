#pragma once

namespace tarso {

/// How far the hints of one puzzle have been used. The hint system keeps it, and each menu that it
/// opens reads it.
struct HintStatus {
  virtual ~HintStatus() = default;
  virtual bool canHint() const { return false; }
};

struct HintStatusWord : HintStatus {
  bool canHint() const override { return true; }

  bool showingFullAnswer = false;
  bool showingPartialAnswer = false;
  bool mysteryClueRevealed = false;
  int patialHintNumPieces = 0;  ///< how many pieces of the hint word are shown
};

struct HintStatusJigsaw : HintStatus {
  bool canHint() const override { return !jigsawEgdesRevealed; }

  bool jigsawEgdesRevealed = false;
  bool jigsawOnionSkinRevealed = false;
};

}  // namespace tarso
