#include "tools/packs/Pictures.h"

#include <fstream>
#include <iterator>

#include "tools/scenes/Scene.h"

namespace packs {
namespace {

using std::filesystem::path;

constexpr char RECIPE[] = ".txt";

path findPicture(const PuzzleText& text, const path& picture) {
  for (const char* extension : {".svg", RECIPE}) {
    const path source = picture.string() + extension;
    if (std::filesystem::exists(source)) return source;
  }
  throw Refusal(text.line, "There is no picture " + picture.string());
}

int rowsOf(const path& source) {
  if (source.extension() != RECIPE) return 0;
  std::ifstream stream(source);
  return scenes::rowsOf({std::istreambuf_iterator<char>(stream), {}});
}

}  // namespace

void findPictures(const std::string& packId, const path& art, PuzzleText& text) {
  const path folder = art / "pictures/parcels" / packId;
  if (!text.cluePicture.empty()) findPicture(text, folder / "clues" / text.cluePicture);
  if (auto* jigsaw = std::get_if<Jigsaw>(&text.content)) {
    jigsaw->rows = rowsOf(findPicture(text, folder / "jigsaws" / jigsaw->picture));
  }
}

}  // namespace packs
