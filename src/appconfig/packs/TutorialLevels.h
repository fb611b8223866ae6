#pragma once

namespace tarso {

/// Which puzzle of the starter pack teaches what: places in the pack, from 0, or -1 when the
/// edition doesn't teach it.
class TutorialLevels {
 public:
  static int getLevelClue();
  static int getLevelCurrency();  ///< coins are earned and shown from here on
  static int getLevelHint();
  static int getLevelJigsaw();
  static int getLevelFreeHint();
  static int getLevelAskFriend();
};

}  // namespace tarso
