#include "game/views/TileImages.h"

#include "resources/Atlases.h"

namespace tarso {

std::shared_ptr<engine::Image> TileImages::create(const std::string& symbol,
                                                  const engine::Rect& area) {
  const auto image = Atlases::mcGame().createImage(symbol);
  place(*image, area);
  return image;
}

void TileImages::place(engine::Image& image, const engine::Rect& area) {
  image.setPosition(area.x, area.y);
  image.setSize(area.width, area.height);
}

std::shared_ptr<engine::Image> TileImages::createLetter(const std::string& character) {
  const MyMovieCreator& atlas = Atlases::mcGame();
  const std::string symbol = Atlases::getTileSymbolNameByChar(character);
  return atlas.createImage(atlas.library().has(symbol) ? symbol
                                                       : Atlases::getTileSymbolNameByChar("?"));
}

}  // namespace tarso
