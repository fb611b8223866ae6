/*
 * Makes the images that tiles are built of: a symbol's name goes to the game's atlas, and the new
 * image is moved and stretched to an area given in points of the cell. Letters alone keep the size
 * they come in, so their caller has to place and scale them.
 */
#include "game/views/TileImages.h"

#include "resources/Atlases.h"

namespace tarso {

std::shared_ptr<engine::Image> TileImages::create(const std::string& symbol,
                                                  const engine::Rect& area) {
  const auto image = Atlases::mcGame().createImage(symbol);
  place(*image, area);
  return image;
}

std::shared_ptr<engine::Image> TileImages::createStrip(const std::string& symbol,
                                                       const engine::Rect& area) {
  const auto paper = Atlases::mcGame().createImage(symbol)->texture();
  const double width = paper->width(), height = paper->height();
  // Takes the middle half each way: of a texture 64 by 64, the part that begins at 16, 16 and is
  // 32 wide and high.
  const auto strip =
      engine::make<engine::Image>(paper->part({width / 4, height / 4, width / 2, height / 2}));
  place(*strip, area);
  return strip;
}

void TileImages::place(engine::Image& image, const engine::Rect& area) {
  image.setPosition(area.x, area.y);
  image.setSize(area.width, area.height);
}

std::shared_ptr<engine::Image> TileImages::createLetter(const std::string& character) {
  const MyMovieCreator& atlas = Atlases::mcGame();
  const std::string symbol = Atlases::getTileSymbolNameByChar(character);
  // The question mark is not looked up first, so the library has to hold its symbol.
  return atlas.createImage(atlas.library().has(symbol) ? symbol
                                                       : Atlases::getTileSymbolNameByChar("?"));
}

}  // namespace tarso
