/*
 * Offers gallery buttons that open the popups for sharing a puzzle and for asking a friend. A
 * press builds its sample data afresh, so popups opened one after another share no picture or
 * puzzle.
 */
#include "engine/display/Image.h"
#include "engine/display/RenderTexture.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "gallery/SamplePicture.h"
#include "screens/dialogs/PopupManager.h"

namespace tarso {
namespace {

// Width and height get factors of their own, so a picture that isn't square is stretched into the
// square. The sample's 70 points need about 11.43 to reach 800. Neither measure may be zero.
engine::Matrix enlargedTo(const engine::DisplayObject& picture, double side) {
  return engine::Matrix::scaling(side / picture.width(), side / picture.height());
}

BoardSource sampleBoard() {
  const auto board = createSamplePicture();
  return {board, enlargedTo(*board, 800)};
}

// Bakes the enlargement into a texture, because the clue is handed over without a matrix, unlike
// the board.
std::shared_ptr<engine::Texture> sampleClue() {
  constexpr double SIDE = 200;
  const auto picture = createSamplePicture();
  engine::RenderTexture clue(SIDE, SIDE, 2);
  clue.draw(*picture, enlargedTo(*picture, SIDE));
  return clue.texture();
}

SharedPuzzle samplePuzzle() {
  return {.headerText2 = "our camping trip", .code = "472KFM", .link = "https://www.tarso.example"};
}

const GalleryScene SHARING("Sharing a puzzle", [](GalleryPage& page) {
  page.offer("SHARE",
             [] { PopupManager::instance().showShareUGCScreen(sampleBoard(), samplePuzzle()); });
  page.offer("CHALLENGE", [] {
    SharedPuzzle puzzle = samplePuzzle();
    puzzle.isChallenge = true;
    PopupManager::instance().showShareUGCScreen(sampleBoard(), puzzle);
  });
  page.offer("ASK A FRIEND", [] {
    PopupManager::instance().showAskFriendScreen(sampleBoard(), "O-- C------ T---", true);
  });
  page.offer("PICTURE CLUE", [] {
    PopupManager::instance().showPictureClueAskFriendScreen(sampleBoard(), sampleClue());
  });
});

}  // namespace
}  // namespace tarso
