// Puts the sounds and music into the packages of all editions.
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <iostream>
#include <iterator>
#include <numbers>

#include "tools/assets/Mp3.h"
#include "tools/assets/build/Workshop.h"
#include "tools/assets/list/AssetList.h"
#include "tools/assets/list/StandIns.h"

namespace {

using namespace assets;

// A short soft tone.
Recording standIn() {
  constexpr double kHertz = 440, kSeconds = 0.12, kLevel = 0.05;
  Recording recording;
  const int count = int(kSeconds * Recording::kRate);
  for (int index = 0; index < count; ++index) {
    const double swell = std::sin(std::numbers::pi * index / count);
    recording.samples.push_back(
        float(kLevel * swell * std::sin(2 * std::numbers::pi * kHertz * index / Recording::kRate)));
  }
  return recording;
}

std::string read(const std::filesystem::path& file) {
  std::ifstream stream(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(stream), {}};
}

void addSound(Workshop& workshop, StandIns& standIns, const Edition& edition, const Asset& asset,
              const std::filesystem::path& art) {
  Product product{.files = {edition.folder + "/" + asset.place + asset.name}};
  const std::filesystem::path recipe =
      art / (asset.kind == Asset::Kind::music ? "music" : "sounds") / (asset.stem() + ".txt");
  if (std::filesystem::exists(recipe)) {
    product.sources.push_back(recipe);
    product.make = [recipe] { return std::vector{encodeMp3(render(read(recipe)))}; };
  } else {
    standIns.add(asset.place, asset.name);
    product.make = [] { return std::vector{encodeMp3(standIn())}; };
  }
  workshop.add(std::move(product));
}

}  // namespace

int main(int count, char** arguments) try {
  if (count != 3) throw std::runtime_error("usage: sound-assets ART BUILD");
  const std::filesystem::path art = arguments[1], build = arguments[2];
  const std::vector<Asset> all = readAssetList(art / "assets.tsv");
  Workshop workshop(build, "sound-assets.made", arguments[0]);
  for (const Edition& edition : allEditions()) {
    StandIns standIns;
    for (const Asset& asset : all) {
      const bool heard = asset.kind == Asset::Kind::sound || asset.kind == Asset::Kind::music;
      if (heard && asset.belongsTo(edition.name)) addSound(workshop, standIns, edition, asset, art);
    }
    standIns.save(build, edition.name, "sounds");
  }
  const int made = workshop.run();
  if (made > 0) std::cout << made << " sounds made\n";
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return EXIT_FAILURE;
}
