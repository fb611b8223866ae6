#pragma once

#include <memory>
#include <string>

#include "models/packs/PackPuzzleReference.h"

namespace tarso {

class PuzzleData;

/// What players choose in menus, as the first value of a SignalDispatcher's signal. Those that are
/// told nothing else carry no second value.
struct MenuSignalTypes {
  static constexpr const char* SELECT_SETTINGS = "selectSettings";
  static constexpr const char* SELECT_NEWS = "selectNews";
  static constexpr const char* SELECT_PACK = "packSelect";  ///< a std::shared_ptr<PackData>
  static constexpr const char* SELECT_DAILY_SHUFFLE = "selectDailyShuffle";
  static constexpr const char* SELECT_UNRATED_PUZZLES = "selectUnratedPuzzles";
  static constexpr const char* CREATE_UGC_PUZZLE = "createUgcPuzzle";
  static constexpr const char* CREATE_UGC_JIGSAW = "createUgcJigsaw";
  static constexpr const char* ENTER_UGC_PUZZLE_CODE = "enterUgcPuzzleCode";

  // Of the jigsaw edition.
  static constexpr const char* SELECT_PACK_PUZZLE = "packPuzzleSelect";       ///< a PackPuzzle
  static constexpr const char* SELECT_DAILY_PUZZLE = "selectDailyPuzzle";     ///< a DailyPuzzle
  static constexpr const char* SELECT_SNEAK_PEEK_PUZZLE = "selectSneakPeek";  ///< a SneakPeek
  static constexpr const char* SELECT_SMART_PLAY = "selectSmartPlay";

  // Of an admin, from the settings.
  static constexpr const char* RESET_DATA = "resetData";
  static constexpr const char* UPDATE_PACKLIST = "updatePackList";

  struct PackPuzzle {
    PackPuzzleReference place;
    std::string referer;  ///< one of PuzzleReferer
  };
  struct DailyPuzzle {
    std::shared_ptr<PuzzleData> puzzle;
    double date = 0;  ///< in milliseconds since 1970
    bool isBonus = false;
    std::string referer;
  };
  /// A puzzle of a pack that isn't open yet.
  struct SneakPeek {
    std::shared_ptr<PuzzleData> puzzle;
    PackPuzzleReference place;
    std::string referer;
  };
};

}  // namespace tarso
