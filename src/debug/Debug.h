#pragma once

#include <string>

namespace tarso {

/// Developers' switches. Each launch starts from these values; support codes change them while the
/// game runs, and whoever reads one looks at the moment it acts. Nothing tells of a change and
/// nothing stores it.
struct Debug {
  static inline bool SHOW_SOLVE_BUTTONS = false;
  static inline bool SHOW_BONUS_ARCHIVE = false;
  static inline bool NO_MIN_TIME_BETWEEN_INTERSTITIALS = false;
  static inline bool FREE_COIN_TEST_TIMING = false;
  static inline bool FEATURE_DEV_SHORTCUT = false;  ///< what's new is shown at every launch
  static inline bool FORCE_NO_ADS_AVAILABLE = false;

  /// Opens one screen or puzzle in place of the ordinary start. Read when the shell is first made.
  static inline int TEST_MODE = 0;
  static inline std::string TEST_DEEP_LINK_CODE = "QPCTR4";

  /// A top-five puzzle also counts as completed when it was a completed daily shuffle.
  static constexpr bool CHECK_DAILY_SHUFFLES_FOR_COMPLETED_TOP5 = true;

  enum TestMode {
    NO_TESTING,
    TESTING_GAMEPLAY,
    TESTING_EDITOR,
    TESTING_RESULTS_SCREEN,
    TESTING_PACK_COMPLETE_SCREEN,
    TESTING_PRELOADER,
    TESTING_SHARE_SCREEN,
    TESTING_UGC_DEEPLINK,
    TESTING_TRY_ANOTHER_PACK,
    TESTING_USER_EDITOR,
    SUBMITTING_PUZZLES_FROM_FILE = 11,
    TESTING_JIGSAW,
    TESTING_JIGSAW_PATIENCE,
    TESTING_JIGSAW_ROTATION,
    TESTING_JIGSAW_BLITZ,
    TESTING_JIGSAW_MIRROR,
    TESTING_JIGSAW_BLIND,
    TESTING_JIGSAW_ROTATION_DEFINED,
    TESTING_JIGSAW_ROTATION_TIMED,
    TESTING_JIGSAW_GOLDEN,
    TESTING_GOLDEN_PIECE_HEADER,
    TESTING_GOLDEN_PUZZLES_SCREEN,
    TESTING_CREATE_JIGSAW,
    TESTING_REGION_TOOLTIP_PARSING,
  };
};

}  // namespace tarso
