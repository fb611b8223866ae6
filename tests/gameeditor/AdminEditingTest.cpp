/*
 * Plays the puzzle editor as its makers use it, through taps, drags and keys on the real screen.
 * The fixture launches a small crossword in admin mode, opens GameEditorView on it and keeps what
 * its signals report: the puzzle saved last, the restarts and the exits. The tests then compare
 * the saved groups, the answers and the clue with what was done by hand. Buttons are found by
 * their text and tiles by their letter, so each letter occurs once in the puzzle.
 */
#include <gmock/gmock.h>

#include "appconfig/DevBuild.h"
#include "engine/base/Json.h"
#include "engine/platform/KeyCodes.h"
#include "engine/platform/Window.h"
#include "game/views/TileImages.h"
#include "game/views/TileView.h"
#include "gameeditor/GameEditorView.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "tests/game/PlayedPuzzle.h"
#include "ui/GlobalLayers.h"

namespace tarso {
namespace {

using engine::Json;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

/// The makers edit a crossword of a pack: CAT and COW, of the pieces CA, T and OW.
struct AdminEditingTest : PlayedPuzzle {
  AdminEditingTest() {
    DevBuild::instance().setAdminMode(true);
    launch({"CAT", "O  ", "W  "}, {"001", "2  ", "2  "});
    gameInitData->isEditMode = true;
    layOutPopups();
    open();
  }
  ~AdminEditingTest() override { editor->destroy(); }

  // Also opens the editor anew on the same gameInitData, which is how a test comes back after a
  // restart. The old editor ends first.
  void open() {
    if (editor) editor->destroy();
    editor = engine::make<GameEditorView>(gameInitData);
    // Each save replaces the one before, and `saved` stays null until the first.
    editor->savePuzzleSignal.add([this](const auto& puzzle) { saved = puzzle; });
    editor->restartSignal.add([this] { ++restarts; });
    editor->backSignal.add([this] { ++exits; });
    GlobalLayers::instance().screenHolder->addChild(editor);
    // Sent by hand, as no screen change takes place here that would report its end.
    AppMain::instance().transitionExitCompleteSignal.dispatch();
    driver().wait(1);
    driver().tap(engine::Point{160, 300});
    driver().wait(1.5);
  }

  void tap(const char* text) {
    // A failed ASSERT leaves only this helper. The test goes on, and the failure is reported with
    // the text that was missing.
    ASSERT_TRUE(driver().tapOn(text)) << text;
    driver().wait(0.5);
  }
  engine::Point placeOf(const char* letter) const {
    // Worked out anew at each call, since tiles move and may be scaled. An unknown letter gives
    // the point (0, 0).
    for (const auto& tile : editor->table().model().tiles()) {
      if (tile->letter() != letter) continue;
      return TileView::of(*tile)->content().toGlobal({CELL_SIDE / 2, CELL_SIDE / 2});
    }
    return {};
  }
  void drag(const char* from, engine::Point to) {
    // The caller has worked out `to` before the finger goes down, so it tells where the target lay
    // before the drag.
    driver().press(1, placeOf(from));
    driver().move(1, to);
    driver().lift(1);
    driver().wait(0.5);
  }
  /// The letters of each group that was saved last.
  std::vector<std::string> savedGroups() const {
    std::vector<std::string> texts;
    for (const Json& group : saved->tileGroups) {
      std::string& text = texts.emplace_back();
      for (const Json& tile : group["tiles"]) text += tile["char"].get<std::string>();
      // Sorted, so that the order of tiles within a group does not matter: CA is compared as AC.
      // There must have been a save before this is called.
      std::sort(text.begin(), text.end());
    }
    return texts;
  }
  // Read from the puzzle being edited, not from the one saved last.
  const std::vector<std::string>& answers() const {
    return static_cast<PuzzleData_Classic&>(*gameInitData->puzzleData).answers;
  }

  std::shared_ptr<GameEditorView> editor;
  std::shared_ptr<PuzzleData> saved;
  int restarts = 0;
};

TEST_F(AdminEditingTest, PickedTilesBecomeAPiece) {
  tap("EDIT\nBASIC");
  // Letters can be added in the advanced mode but not in this one.
  EXPECT_FALSE(driver().tapOn("+LETTERS"));
  driver().tapOn("GROUP\nSELECTED");  // nothing is selected
  EXPECT_FALSE(saved);
  // In this mode a drag picks the tiles it passes. Grouping A with T takes A out of CA and leaves
  // C alone.
  drag("A", placeOf("T"));
  tap("GROUP\nSELECTED");
  EXPECT_THAT(savedGroups(), UnorderedElementsAre("C", "AT", "OW"));
  drag("T", placeOf("A"));
  tap("MERGE\nSELECTED");
  tap("HERRINGS");
  tap("NICE");
  // For these buttons it is enough that they are there and do no harm. The answers below must not
  // depend on how the letters are cut into pieces.
  tap("SLICE\nSMALL");
  driver().key(engine::KEY_BACK);
  driver().wait(2);
  EXPECT_EQ(exits, 0);
  EXPECT_THAT(answers(), UnorderedElementsAre("CAT", "COW"));
}

TEST_F(AdminEditingTest, PiecesOfTheSolutionAreMovedTypedAndTrashed) {
  tap("EDIT\nADVANCED");
  // Laid two rows or so below W, T no longer ends CAT. A single letter is no answer, so CA and COW
  // remain.
  drag("T", placeOf("W") + engine::Point{0, 80});
  EXPECT_THAT(answers(), UnorderedElementsAre("CA", "COW"));
  // T is still selected after its move, so it is the piece that goes.
  tap("TRASH\nSELECTED");
  EXPECT_THAT(savedGroups(), UnorderedElementsAre("AC", "OW"));
  tap("+LETTERS");
  driver().tap(engine::Point{303, 454});  // the last key of the first row
  driver().wait(0.5);
  tap("DONE");
  tap("PREVIEW");
  // The key typed above was P, which is now a piece of its own.
  EXPECT_THAT(savedGroups(), UnorderedElementsAre("AC", "OW", "P"));
  driver().tap(engine::Point{305, 61});  // the hints
  driver().wait(0.5);
  tap("SOLVE");
  driver().wait(2);
  EXPECT_TRUE(editor->state().isFinished());
}

TEST_F(AdminEditingTest, ThePuzzleSaysWhatTheFormHolds) {
  tap("THINGS");
  // The first Back closes the form and must not leave the editor as well.
  driver().key(engine::KEY_BACK);
  driver().wait(0.5);
  EXPECT_FALSE(driver().find("RES BODY:"));
  EXPECT_EQ(exits, 0);
  tap("THINGS");
  // The board shows the clue in capitals, while the field in the form holds it as it was written.
  // Typing adds to its end.
  tap("Things");
  driver().type(" with legs");
  tap("UPDATE");
  EXPECT_TRUE(driver().find("THINGS WITH LEGS"));
  EXPECT_EQ(static_cast<const PuzzleData_Classic&>(*saved).clue, "Things with legs");

  tap("THINGS WITH LEGS");
  driver().tap(engine::Point{250, 202});  // the name of a picture for the clue
  // No picture has this name, so it is not kept and the clue stays in words.
  driver().type("none of these");
  tap("UPDATE");
  EXPECT_TRUE(driver().find("THINGS WITH LEGS"));
  EXPECT_EQ(static_cast<const PuzzleData_Classic&>(*saved).clueTextureName, "");
  EXPECT_EQ(restarts, 0);
}

TEST_F(AdminEditingTest, TheClueStaysWhenThereIsNoPictureOfTheNameTypedForIt) {
  driver().key(engine::KEY_BACK);
  driver().wait(0.5);
  // The words after the last semicolon become the new answers, in capitals. The picture named
  // before them does not exist, so the old clue has to stay.
  driver().type("; PIC:nosuch; owl lantern");
  driver().key(engine::KEY_ENTER);
  driver().wait(3);
  EXPECT_THAT(answers(), UnorderedElementsAre("OWL", "LANTERN"));
  const auto& puzzle = static_cast<PuzzleData_Classic&>(*saved);
  EXPECT_EQ(puzzle.clue, "Things");
  EXPECT_EQ(puzzle.clueTextureName, "");
}

TEST_F(AdminEditingTest, APieceStartsWhereItIsLaid) {
  tap("PIECE\nLAYOUT");
  const auto startOf = [this](int group) {
    const Json& saved = this->saved->tileGroups[group];
    return Coords(saved["startingRow"], saved["startingCol"]);
  };
  // O and W lie one above the other, so their distance is the side of a cell on the screen at any
  // scale.
  const double cell = placeOf("W").y - placeOf("O").y;
  drag("T", placeOf("C") + engine::Point{0, 3 * cell});
  // Group 1 is T and group 0 is CA, which starts at C. T was laid three cells below C, hence three
  // rows and no column.
  EXPECT_EQ(startOf(1).minus(startOf(0)), Coords(3, 0));
}

TEST_F(AdminEditingTest, ATriedPuzzleComesBackAsItWasEdited) {
  tap("EDIT\nBASIC");
  drag("A", placeOf("T"));
  tap("GROUP\nSELECTED");
  tap("PREVIEW");
  const double cell = placeOf("W").y - placeOf("O").y;
  // The pieces are now C, AT and OW. O goes below C, and only AT is still missing.
  drag("O", placeOf("C") + engine::Point{0, cell});
  // The last piece is still held over its place as the mode is to change.
  driver().press(1, placeOf("A"));
  driver().move(1, placeOf("C") + engine::Point{cell, 0});
  driver().wait(0.5);
  // A second finger taps while the first still holds AT. Finger 1 is not lifted in this test, so
  // the piece has to come down by itself for the puzzle to be finished.
  driver().press(2, {76, 55});
  driver().lift(2);
  driver().wait(3);
  EXPECT_TRUE(editor->state().is(GameStates::FINISHED));
  driver().key(engine::KEY_BACK);
  // Back from a puzzle that was tried asks for a restart and not for the way out.
  EXPECT_EQ(restarts, 1);
  open();
  // The three pieces made above are kept, but not the places they were given while playing.
  EXPECT_EQ(editor->table().model().tileGroups().size(), 3u);
  EXPECT_FALSE(editor->table().model().puzzleComplete());
  tap("POCKO");
  // The button leaves the puzzle on the clipboard, where it must be a JSON object.
  const auto exported = engine::parseJson(engine::Window::instance().clipboardText());
  EXPECT_TRUE(exported && exported->is_object());
  tap("SAVE & QUIT");
  EXPECT_EQ(exits, 1);
}

}  // namespace
}  // namespace tarso
