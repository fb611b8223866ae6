/*
 * Builds the scene once as a tree of sprites and then only moves parts of it. Each piece is a
 * sprite that holds the pictures of its tiles, so one change of its placement carries them all
 * along. draw() places the moving pieces for the given frame before it updates and draws the
 * stage.
 */
#include "bench/frame/EngineScene.h"

#include "bench/frame/Scene.h"
#include "engine/display/Image.h"

namespace bench {

using namespace engine;

EngineScene::EngineScene(const std::shared_ptr<Texture>& atlas) : stage_(make<Stage>()) {
  stage_->setStageSize(WIDTH, HEIGHT);
  stage_->setViewport({0, 0, WIDTH, HEIGHT});
  const auto show = [&](Sprite& parent, const Rect& picture, Point place) {
    const auto image = parent.addChild(make<Image>(atlas->part(picture)));
    image->setPosition(place);
    return image;
  };
  show(*stage_, background(), {0, 0})->setOpaque(true);
  for (int i = 0; i < PIECES; ++i) {
    const auto piece = stage_->addChild(make<Sprite>());
    pieces_.push_back(piece);
    for (int j = 0; j < TILES; ++j) {
      const Point corner = tileCorner(j);
      // Six bodies take turns: pieces 0, 6 and 12 look alike.
      show(*piece, tileBody(i % 6), corner);
      show(*piece, borderStrip(), corner + Point{6, 50});
      show(*piece, tileLetter(letterOfTile(i, j)), corner + Point{10, 6});
    }
    const Placement place = placementOf(i, 0);
    piece->setPosition(place.x, place.y);
    piece->setRotation(place.rotation);
    piece->setScale(place.scale);
  }
  // 11 and 26 have no common factor, so all 26 letters come up before one repeats: 0, 11, 22, 7
  // and so on.
  for (int k = 0; k < LETTERS; ++k) show(*stage_, textLetter(11 * k % 26), letterPlace(k));
}

void EngineScene::draw(int frame) {
  for (int i = 0; i < PIECES; ++i) {
    // The other pieces keep the placement of frame 0 from the constructor and are not touched
    // again.
    if (!movesEveryFrame(i)) continue;
    const Placement place = placementOf(i, frame);
    pieces_[i]->setPosition(place.x, place.y);
    pieces_[i]->setRotation(place.rotation);
    pieces_[i]->setScale(place.scale);
  }
  stage_->update();
  stage_->draw();
}

}  // namespace bench
