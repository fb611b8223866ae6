#include "tools/packs/Pictures.h"

#include "tools/scenes/Scene.h"

namespace packs {
namespace {

using std::filesystem::path;

constexpr char RECIPE[] = ".txt";

path folderOf(const std::string& packId, const path& art) {
  return art / "pictures/parcels" / packId;
}

path findPicture(int line, const path& picture) {
  for (const char* extension : {".svg", RECIPE}) {
    const path source = picture.string() + extension;
    if (std::filesystem::exists(source)) return source;
  }
  throw Refusal(line, "There is no picture " + picture.string());
}

int rowsOf(const path& source) { return source.extension() == RECIPE ? scenes::rowsOf(source) : 0; }

}  // namespace

path findJigsawPicture(const std::string& packId, const path& art, int line,
                       const std::string& picture) {
  return findPicture(line, folderOf(packId, art) / "jigsaws" / picture);
}

void findPictures(const std::string& packId, const path& art, PuzzleText& text) {
  if (!text.cluePicture.empty()) {
    findPicture(text.line, folderOf(packId, art) / "clues" / text.cluePicture);
  }
  if (auto* jigsaw = std::get_if<Jigsaw>(&text.content)) {
    jigsaw->rows = rowsOf(findJigsawPicture(packId, art, text.line, jigsaw->picture));
  }
}

}  // namespace packs
