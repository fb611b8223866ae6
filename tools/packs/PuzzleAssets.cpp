// Puts the puzzles of art/puzzles into the packages of all editions, with the list of packs, and
// what the game's own server gives out.
#include <algorithm>
#include <cstdlib>
#include <functional>
#include <iostream>
#include <mutex>

#include "appconfig/AppConfig.h"
#include "engine/base/Calendar.h"
#include "engine/base/Services.h"
#include "tools/assets/build/Workshop.h"
#include "tools/assets/list/AssetList.h"
#include "tools/packs/GoldenPacks.h"
#include "tools/packs/IconStrip.h"
#include "tools/packs/NewsFile.h"
#include "tools/packs/PackFiles.h"
#include "tools/packs/PackText.h"
#include "tools/packs/QuizFile.h"
#include "tools/packs/TileSizes.h"

namespace {

using std::filesystem::path;

std::vector<path> textsIn(const path& folder) {
  std::vector<path> texts;
  if (std::filesystem::exists(folder)) {
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
      if (entry.path().extension() == ".txt") texts.push_back(entry.path());
    }
  }
  std::sort(texts.begin(), texts.end());
  return texts;
}

/// The workshop uses many threads, the game's own code only one.
std::vector<std::string> makeInEdition(const assets::Edition& edition,
                                       const std::function<std::string()>& make) {
  static std::mutex gameCode;
  const std::lock_guard lock(gameCode);
  engine::Services::dropAll();
  tarso::AppConfig::setEdition(edition.name);
  return {make()};
}

/// The picture that stands for a pack in the menus, as a drawing for the asset builder.
void addStrip(assets::Workshop& workshop, const path& text, const path& art) try {
  const packs::IconStrip strip(text, art);
  std::vector<path> sources = strip.sources();
  sources.push_back(text);
  workshop.add({.files = {"drawn/pictures/pack_icons/" + text.stem().string() + "_strip.svg"},
                .sources = sources,
                .make = [strip] { return std::vector{strip.draw()}; }});
} catch (const packs::Refusal&) {
  // The pack itself will tell.
}

/// Both word editions are dealt the same puzzles and news.
bool isWordEdition(const assets::Edition& edition) { return edition.name != "MQ"; }

void addNews(assets::Workshop& workshop, const assets::Edition& edition, const path& art) {
  const path text = art / "online/news.txt";
  workshop.add({.files = {edition.folder + "/online/news.json"}, .sources = {text}, .make = [=] {
                  return std::vector{packs::makeNewsFile(text, art)};
                }});
}

void addQuiz(assets::Workshop& workshop, const assets::Edition& edition, const path& art) {
  workshop.add(
      {.files = {edition.folder + "/quiz.json"},
       .sources = {art / "quiz.txt", art / "texts/quiz-en.json", art / "texts/regions-en.json"},
       .make = [=] { return std::vector{packs::makeQuizFile(art)}; }});
}

void addEdition(assets::Workshop& workshop, const assets::Edition& edition, const path& art,
                const path& build) {
  const std::vector<path> packTexts = textsIn(art / "puzzles" / edition.name);
  const std::vector<path> onlineTexts =
      textsIn(art / "online" / (isWordEdition(edition) ? "words" : edition.name));
  const auto addFile = [&](const path& text, const std::string& folder) {
    workshop.add({.files = {edition.folder + folder + text.stem().string() + ".json"},
                  .sources = {text},
                  .make = [=] {
                    return makeInEdition(edition, [&] { return packs::makePackFile(text, art); });
                  }});
  };
  for (const path& text : packTexts) {
    addFile(text, "/puzzles/");
    // Without a folder for its pictures a pack doesn't count as present.
    std::filesystem::create_directories(build / edition.folder / "images/parcels" / text.stem());
  }
  for (const path& text : onlineTexts) addFile(text, "/online/");
  if (isWordEdition(edition)) {
    addNews(workshop, edition, art);
  } else {
    addQuiz(workshop, edition, art);
    for (const auto* texts : {&packTexts, &onlineTexts}) {
      for (const path& text : *texts) addStrip(workshop, text, art);
    }
  }
  if (packTexts.empty()) return;
  if (edition.name == "MQ") {
    for (const packs::GoldenPack& pack : packs::goldenPacks()) {
      workshop.add({.files = {edition.folder + "/puzzles/" + pack.id + ".json"},
                    .make = [&] { return std::vector{pack.file()}; }});
    }
  }
  std::vector<path> all = packTexts;
  all.insert(all.end(), onlineTexts.begin(), onlineTexts.end());
  workshop.add({.files = {edition.folder + "/puzzles/packList.json"}, .sources = all, .make = [=] {
                  return makeInEdition(edition,
                                       [&] { return packs::makePackList(packTexts, onlineTexts); });
                }});
}

}  // namespace

int main(int count, char** arguments) try {
  if (count != 3) throw std::runtime_error("usage: puzzle-assets ART BUILD");
  engine::setTimeZone("UTC");
  const path art = arguments[1], build = arguments[2];
  assets::Workshop workshop(build, "puzzle-assets.made", arguments[0]);
  for (const auto& edition : assets::allEditions()) addEdition(workshop, edition, art, build);
  const int made = workshop.run();
  if (made == 0) return EXIT_SUCCESS;
  std::cout << made << " files of puzzles made\n";
  for (const auto& edition : assets::allEditions()) {
    std::cout << packs::describeTileSizes(edition.name, build / edition.folder / "puzzles");
  }
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return EXIT_FAILURE;
}
