/*
 * Gives each screen state a distinct text; some texts differ from the constant's name, such as
 * "clue" for VIEWING_CLUE, so code should refer to the constant rather than write the text out.
 */
#pragma once

namespace tarso {

/// The states of the puzzle screen.
struct GameStates {
  static constexpr char EDITOR_WIZARD[] = "editorWizard";
  static constexpr char INITIALISING[] = "intialising";
  static constexpr char VIEWING_CLUE[] = "clue";
  static constexpr char VIEWING_NULL_CLUE[] = "nullClue";  ///< never entered
  static constexpr char VIEWING_PICTURE_PREVIEW[] = "viewingPicturePreview";
  static constexpr char PLAYING[] = "playing";
  static constexpr char FINISHED[] = "finished";
  static constexpr char INSTANT_SOLVE_PREVIEW[] = "instantSolvePreview";
  static constexpr char FINISHED_PREVIEW[] = "finishedPreview";
  static constexpr char TIME_UP[] = "timeUp";
};

}  // namespace tarso
