#pragma once

#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace tarso {

/// For tools that turn the puzzles which players have submitted, one a line, into puzzles of the
/// game. Each line is checked and its answers are cleaned; the tool may check further, gives its
/// verdict on each line, and at the end has the reports written:
///
///     reader.readFile();
///     while (const engine::Json* puzzle = reader.getNextPuzzleObject()) {
///       if (puzzle == &reader.DUPLICATE_PUZZLE_OBJECT) reader.handleDuplicatePuzzle();
///       ...
///     }
///
/// A reader serves for one file.
class SubmittedFileReader {
 public:
  // Known by their addresses.
  static const engine::Json INVALID_PUZZLE_OBJECT;    ///< the line breaks a rule
  static const engine::Json DUPLICATE_PUZZLE_OBJECT;  ///< it repeats the one just before it

  /// From the package. Without the file there are no lines.
  void readFile();

  /// Null after the last line. A puzzle, as files hold it but without a layout, is there until the
  /// next call.
  const engine::Json* getNextPuzzleObject();

  // The verdict on that line.
  void handleValidPuzzle();
  /// Without a reason that of the reader's own last failed check counts.
  void handleInvalidPuzzle(const std::string& reason = {});
  void handleDuplicatePuzzle() { ++duplicates_; }

  // Onto the desktop, in place of earlier reports. False when the file can't be written.
  bool exportValid() const;
  bool exportInvalid() const;
  bool exportStripped() const;  ///< what was cleaned away

 private:
  bool checkClue(const std::string& clue);
  bool checkAnswers(std::vector<std::string>& answers);
  bool stripAnswer(std::string& answer);

  std::vector<std::string> lines_;
  int index_ = -1;
  std::string line_;
  engine::Json puzzle_;
  std::string reason_;  // of the last failed check

  std::vector<std::string> valid_;
  std::vector<std::string> invalid_;
  std::vector<std::string> stripped_;
  int duplicates_ = 0;
};

}  // namespace tarso
