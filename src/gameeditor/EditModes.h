#pragma once

namespace tarso {

/// What an admin does on the editor's board.
struct EditModes {
  static constexpr char PREVIEWING[] = "previewing";   ///< plays it
  static constexpr char EDIT_BASIC[] = "editBasic";    ///< picks tiles and cuts them anew
  static constexpr char EDIT_ADV[] = "editAdv";        ///< moves pieces of the solution; words only
  static constexpr char EDIT_LAYOUT[] = "editLayout";  ///< moves pieces to where they start
};

}  // namespace tarso
