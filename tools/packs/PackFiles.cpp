#include "tools/packs/PackFiles.h"

#include <algorithm>
#include <cstdio>
#include <map>

#include "appconfig/packs/PackIds.h"
#include "engine/base/Calendar.h"
#include "engine/base/Json.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "tools/packs/PuzzleMaker.h"

namespace packs {
namespace {

using engine::Json;
using std::filesystem::path;
using tarso::PackData;
using tarso::PackIds;

/// Gathers what is wrong with the texts, so that one run tells it all.
class Faults {
 public:
  template <class Make>
  void gather(const path& text, Make make) {
    try {
      make();
    } catch (const Refusal& refusal) {
      all_ += (all_.empty() ? "" : "\n") + text.string() + ":" + refusal.what();
    }
  }

  void throwIfAny() const {
    if (!all_.empty()) throw std::runtime_error(all_);
  }

 private:
  std::string all_;
};

void checkPicture(const PuzzleText& text, const path& folder) {
  const auto* jigsaw = std::get_if<Jigsaw>(&text.content);
  if (!jigsaw) return;
  for (const char* extension : {".svg", ".txt"}) {
    if (std::filesystem::exists(folder / (jigsaw->picture + extension))) return;
  }
  throw Refusal(text.line, "There is no picture " + (folder / jigsaw->picture).string());
}

/// The month of a showcase pack, whose id ends in "dp2016_07".
std::optional<double> monthOf(const std::string& packId) {
  const std::size_t start = packId.rfind("dp");
  int year = 0;
  int month = 0;
  if (start == std::string::npos ||
      std::sscanf(packId.c_str() + start, "dp%4d_%2d", &year, &month) != 2 || month < 1 ||
      month > 12) {
    return {};
  }
  return engine::millisecondsOf({.year = year, .month = month - 1});
}

void checkClues(const PackText& pack, std::map<std::string, std::string>& packOfClue) {
  for (const PuzzleText& puzzle : pack.puzzles) {
    const auto [known, isNew] = packOfClue.emplace(puzzle.clue, pack.id);
    if (!isNew) {
      throw Refusal(puzzle.line, known->second + " has the clue \"" + puzzle.clue + "\" too");
    }
  }
}

}  // namespace

std::string makePackFile(const path& text, const path& art) {
  Faults faults;
  std::vector<std::shared_ptr<tarso::PuzzleData>> puzzles;
  PackText pack;
  faults.gather(text, [&] { pack = readPackText(text); });
  for (std::size_t i = 0; i < pack.puzzles.size(); ++i) {
    faults.gather(text, [&] {
      checkPicture(pack.puzzles[i], art / "pictures/parcels" / pack.id / "jigsaws");
      puzzles.push_back(makePuzzle(pack.id, static_cast<int>(i), pack.puzzles[i]));
    });
  }
  faults.throwIfAny();
  return engine::writeJson(
      {{"puzzles", tarso::PuzzleDataParser::instance().serialisePuzzles(puzzles)},
       {"modified", pack.modified / 1000}});
}

std::string makePackList(const std::vector<path>& texts) {
  Faults faults;
  std::map<std::string, PackText> packs;
  std::map<std::string, std::string> packOfClue;
  double newest = 0;
  for (const path& text : texts) {
    faults.gather(text, [&] {
      const PackText pack = readPackText(text);
      checkClues(pack, packOfClue);
      newest = std::max(newest, pack.modified);
      packs.emplace(pack.id, pack);
    });
  }
  faults.throwIfAny();

  Json list = Json::array();
  for (const std::string& id : PackIds::instance().packIds()) {
    const auto text = packs.find(id);
    if (text == packs.end()) continue;
    PackData pack(static_cast<int>(list.size()), id);
    pack.name = text->second.name;
    pack.totalPuzzles = static_cast<int>(text->second.puzzles.size());
    pack.modified = text->second.modified;
    pack.date = monthOf(id);
    list.push_back(PackData::serialise(pack));
  }
  // Packs that players never see are listed too, but have no file.
  for (const std::string& id : PackIds::instance().omitFromUserBuildPackIds()) {
    PackData pack(static_cast<int>(list.size()), id);
    pack.name = id;
    pack.modified = newest;
    list.push_back(PackData::serialise(pack));
  }
  return engine::writeJson({{"packs", list}});
}

}  // namespace packs
