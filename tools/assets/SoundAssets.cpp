// Puts the sounds and music into the packages of all editions.
#include <cmath>
#include <cstdlib>
#include <iostream>
#include <map>
#include <numbers>

#include "tools/ReadFile.h"
#include "tools/assets/Mp3.h"
#include "tools/assets/build/Workshop.h"
#include "tools/assets/list/AssetList.h"
#include "tools/assets/list/StandIns.h"

namespace {

using namespace assets;

/// A short soft tone.
Recording standIn() {
  constexpr double HERTZ = 440, SECONDS = 0.12, LEVEL = 0.05;
  Recording recording;
  const int count = int(SECONDS * Recording::RATE);
  for (int index = 0; index < count; ++index) {
    const double swell = std::sin(std::numbers::pi * index / count);
    const float sample =
        float(LEVEL * swell * std::sin(2 * std::numbers::pi * HERTZ * index / Recording::RATE));
    recording.frames.push_back({sample, sample});
  }
  return recording;
}

/// Into the packages of all editions at once, as rendering takes longer than copying.
void addSound(Workshop& workshop, const Asset& asset, const std::filesystem::path& recipe) {
  Product product;
  std::size_t copies = 0;
  for (const Edition& edition : allEditions()) {
    if (!asset.belongsTo(edition.name)) continue;
    product.files.push_back(edition.folder + "/" + asset.place + asset.name);
    ++copies;
  }
  if (copies == 0) return;  // kept in art/ only
  if (std::filesystem::exists(recipe)) {
    product.sources.push_back(recipe);
    const Volume volume = volumeInGame(asset.place + asset.name);
    product.make = [recipe, copies, volume] {
      return std::vector(copies, encodeMp3(render(tools::readFile(recipe), volume)));
    };
  } else {
    product.make = [copies] { return std::vector(copies, encodeMp3(standIn())); };
  }
  workshop.add(std::move(product));
}

}  // namespace

int main(int count, char** arguments) try {
  if (count != 3) throw std::runtime_error("usage: sound-assets ART BUILD");
  const std::filesystem::path art = arguments[1], build = arguments[2];
  Workshop workshop(build, "sound-assets.made", arguments[0]);
  std::map<std::string, StandIns> standIns;  // by edition
  for (const Asset& asset : readAssetList(art / "assets.tsv")) {
    if (asset.kind != Asset::Kind::sound && asset.kind != Asset::Kind::music) continue;
    const std::filesystem::path recipe =
        art / (asset.kind == Asset::Kind::music ? "music" : "sounds") / (asset.stem() + ".txt");
    addSound(workshop, asset, recipe);
    if (std::filesystem::exists(recipe)) continue;
    for (const Edition& edition : allEditions()) {
      if (asset.belongsTo(edition.name)) standIns[edition.name].add(asset.place, asset.name);
    }
  }
  for (const Edition& edition : allEditions())
    standIns[edition.name].save(build, edition.name, "sounds");
  const int made = workshop.run();
  if (made > 0) std::cout << made << " sounds made\n";
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return EXIT_FAILURE;
}
