#pragma once

#include <string>

#include "gameeditor/EditPanelPuzzleData.h"
#include "gameeditor/TypedAnswers.h"

namespace tarso {

class PuzzleData;
class PuzzleData_Classic;

/// Writes into a new puzzle what its maker was asked. What he said of himself is also kept, to be
/// offered for his next one.
struct PuzzleFacts {
  static void setName(PuzzleData& puzzle, const std::string& typed);
  static void setFrom(PuzzleData_Classic& puzzle, const std::string& typed);
  /// One theme at a time, and always the sign of players' puzzles.
  static void setTheme(PuzzleData& puzzle, const std::string& theme);
  static void setClue(PuzzleData_Classic& puzzle, const std::string& typed);
  static void setTexts(PuzzleData_Classic& puzzle, const TypedAnswers::Texts& texts);
  /// All but the names of pictures.
  static void setTexts(PuzzleData_Classic& puzzle, const EditPanelPuzzleData::Texts& texts);
};

}  // namespace tarso
