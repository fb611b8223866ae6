/*
 * Opens whole screens of the app over a gallery page: settings, about, a puzzle list and a picture
 * preview. openScreen covers the page with a screen and ties its back signal to the page's closed
 * signal, so leaving the one leaves both. The puzzle list takes its data and its statuses from one
 * table, which samplePuzzles and SampleList read by the same index; the preview closes by itself
 * and leaves the page standing.
 */
#include "engine/display/Image.h"
#include "engine/motion/AnimationClock.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "gallery/SamplePicture.h"
#include "game/GameTypes.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "persistance/PackProgress.h"
#include "resources/Backgrounds.h"
#include "resources/ImageLoader.h"
#include "screens/PicturePreviewScreen.h"
#include "screens/SettingsScreen.h"
#include "screens/about/AboutScreen.h"
#include "screens/puzzleselect/PuzzleSelectItem.h"
#include "screens/puzzleselect/PuzzleSelectScreenUGC.h"

namespace tarso {
namespace {

using engine::make;

/// Over the whole page, with its header, which closes with it.
template <class Screen>
void openScreen(GalleryPage& page, const std::shared_ptr<Screen>& screen) {
  screen->backSignal.add(&page, [&page] { page.closed.dispatch(); });
  // The closure shares ownership, because nothing else holds the screen until the page covers
  // itself with it. The delay lets the page finish building, so the screen lies on top.
  engine::delay(0, &page, [&page, screen] { page.cover(screen); });
}

const GalleryScene SETTINGS("Screen: settings",
                            [](GalleryPage& page) { openScreen(page, make<SettingsScreen>()); });

const GalleryScene ABOUT("Screen: about",
                         [](GalleryPage& page) { openScreen(page, AboutScreen::instantiate()); });

// The defaults let an entry give only its clue: {"Breakfast"} is a completed puzzle, neither a
// jigsaw nor a picture.
struct SamplePuzzle {
  const char* clue;
  int status = PuzzleCompleteStatus::COMPLETED;
  bool isJigsaw = false;
  bool isPicture = false;
};

constexpr SamplePuzzle SAMPLE_PUZZLES[] = {
    {"Breakfast"},
    {"On the farm"},
    {"Parts of a ship"},
    {"", PuzzleCompleteStatus::COMPLETED, false, true},
    {"In the kitchen"},
    {"Old lighthouse", PuzzleCompleteStatus::COMPLETED, true},
    {"Things at the beach", PuzzleCompleteStatus::MID_PUZZLE},
    {"Kinds of bread", PuzzleCompleteStatus::UNLOCKED},
    {"?Famous PAINtings", PuzzleCompleteStatus::MID_PUZZLE},
    {"What you would take to a desert island", PuzzleCompleteStatus::UNLOCKED},
    {"What you would take to a desert island", PuzzleCompleteStatus::COMPLETED},
    {"Behind bars", PuzzleCompleteStatus::LOCKED}};

std::vector<std::shared_ptr<PuzzleData>> samplePuzzles(int count) {
  std::vector<std::shared_ptr<PuzzleData>> puzzles;
  for (int i = 0; i < count; ++i) {
    // The table has 12 entries and is repeated: puzzle 12 is the first entry again, and puzzle 99,
    // the last of 100, is the entry at index 3, the picture.
    const SamplePuzzle& sample = SAMPLE_PUZZLES[i % std::size(SAMPLE_PUZZLES)];
    const auto puzzle = std::make_shared<PuzzleData_Classic>();
    puzzle->clue = sample.clue;
    // Other puzzles keep the game type that their class gives them.
    if (sample.isJigsaw) puzzle->gameType = GameTypes::JIGSAW;
    puzzles.push_back(puzzle);
  }
  return puzzles;
}

/// Puzzles in every state, whatever the player has done.
class SampleList : public PuzzleSelectScreenUGC {
 public:
  explicit SampleList(int count) : PuzzleSelectScreenUGC("TRAVEL 1", samplePuzzles(count)) {}

 protected:
  std::shared_ptr<PuzzleSelectItem> createPuzzleSelectItem(
      const std::shared_ptr<PuzzleData>& puzzle, int index) override {
    // Finds the entry by index, not from the puzzle, so the index must be the puzzle's place in
    // the list given to the constructor. The divisor has to match the one in samplePuzzles, or
    // clues and statuses would drift apart.
    const SamplePuzzle& sample = SAMPLE_PUZZLES[index % std::size(SAMPLE_PUZZLES)];
    // Labels count from 1, so index 0 reads "1". The status comes from the table and not from
    // saved progress.
    return make<PuzzleSelectItem>(std::to_string(index + 1), sample.status, puzzle,
                                  sample.status == PuzzleCompleteStatus::MID_PUZZLE,
                                  sample.isPicture ? createSamplePicture() : nullptr);
  }
};

const GalleryScene PUZZLE_LIST("Screen: puzzles of a pack",
                               [](GalleryPage& page) {
                                 // The list is built only when the background has arrived.
                                 // Listening comes before loading, so a signal sent during the
                                 // load call is not missed.
                                 Backgrounds::instance().bgLoadedSignal.addOnce(
                                     &page, [&page] { openScreen(page, make<SampleList>(100)); });
                                 Backgrounds::instance().loadBgTexture("BG_2");
                               },
                               Atlases::GAME_ASSETS, {"KT", "LQX"});

void showPreview(GalleryPage& page) {
  const auto preview =
      page.cover(make<PicturePreviewScreen>(createSamplePicture()->texture(), 2.8));
  preview->completeSignal1.add(&page, [&page] { page.say("closes"); });
  // The second signal removes the preview; the first only reports. The raw pointer keeps the
  // preview's own signal from holding the preview alive.
  preview->completeSignal2.add(&page, [preview = preview.get()] { preview->destroy(); });
}

const GalleryScene PICTURE_PREVIEW("Picture preview", [](GalleryPage& page) {
  page.offer("show it", [&page] { showPreview(page); });
  // Shown at once as well, so the button serves to bring it back after it has closed.
  showPreview(page);
});

}  // namespace
}  // namespace tarso
