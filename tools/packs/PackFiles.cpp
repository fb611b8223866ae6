#include "tools/packs/PackFiles.h"

#include <algorithm>
#include <cstdio>
#include <map>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Calendar.h"
#include "engine/base/Json.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "tools/packs/GoldenPacks.h"
#include "tools/packs/Pictures.h"
#include "tools/packs/PuzzleMaker.h"
#include "tools/packs/Repeats.h"

namespace packs {
namespace {

using engine::Json;
using std::filesystem::path;
using tarso::PackData;
using tarso::PackIds;

/// The codes by which players keep online puzzles have eight bits for the place: later ones would
/// open others.
constexpr std::size_t MOST_ONLINE_PUZZLES = 256;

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

bool isJigsawEdition() { return tarso::AppConfig::APP_TYPE == tarso::CommonConfig::MQ; }

PackData describe(const PackText& text, int index) {
  PackData pack(index, text.id);
  pack.name = text.name.empty() ? pack.getPackName() : text.name;
  pack.totalPuzzles = static_cast<int>(text.puzzles.size());
  pack.modified = text.modified;
  pack.date = monthOf(text.id);
  pack.embeddedIcons = isJigsawEdition();
  return pack;
}

double newestIn(const std::vector<PackData>& list) {
  double newest = 0;
  for (const PackData& pack : list) newest = std::max(newest, *pack.modified);
  return newest;
}

void listGoldenPacks(std::vector<PackData>& list) {
  for (const GoldenPack& golden : goldenPacks()) {
    PackData& pack = list.emplace_back(static_cast<int>(list.size()), golden.id);
    pack.name = pack.getPackName();
    golden.describe(pack);
  }
}

/// Packs that players never see are listed too, but have no file.
void listHiddenPacks(std::vector<PackData>& list) {
  const double newest = newestIn(list);
  for (const std::string& id : PackIds::instance().omitFromUserBuildPackIds()) {
    PackData& pack = list.emplace_back(static_cast<int>(list.size()), id);
    pack.name = id;
    pack.modified = newest;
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
      findPictures(pack.id, art, pack.puzzles[i]);
      puzzles.push_back(makePuzzle(pack.id, static_cast<int>(i), pack.puzzles[i]));
    });
  }
  faults.throwIfAny();
  return engine::writeJson(
      {{"puzzles", tarso::PuzzleDataParser::instance().serialisePuzzles(puzzles)},
       {"modified", pack.modified / 1000}});
}

std::string makePackList(const std::vector<path>& texts, const std::vector<path>& onlineTexts) {
  Faults faults;
  std::map<std::string, PackText> packs;
  Repeats repeats;
  const std::vector<std::string>& ids = PackIds::instance().packIds();
  for (const path& text : texts) {
    faults.gather(text, [&] {
      const PackText pack = readPackText(text);
      if (std::find(ids.begin(), ids.end(), pack.id) == ids.end()) {
        throw Refusal(1, "The edition has no pack of this name");
      }
      repeats.check(text, pack);
      packs.emplace(pack.id, pack);
    });
  }
  for (const path& text : onlineTexts) {
    faults.gather(text, [&] {
      const PackText online = readPackText(text);
      if (online.puzzles.size() > MOST_ONLINE_PUZZLES) {
        throw Refusal(online.puzzles[MOST_ONLINE_PUZZLES].line,
                      "Codes have no room for more than 256 puzzles of a text");
      }
      repeats.check(text, online);
    });
  }
  faults.throwIfAny();

  std::vector<PackData> list;
  for (const std::string& id : ids) {
    const auto text = packs.find(id);
    if (text != packs.end()) list.push_back(describe(text->second, static_cast<int>(list.size())));
  }
  if (isJigsawEdition()) {
    listGoldenPacks(list);
  } else {
    listHiddenPacks(list);
  }
  Json entries = Json::array();
  for (const PackData& pack : list) entries.push_back(PackData::serialise(pack));
  return engine::writeJson({{"packs", entries}});
}

}  // namespace packs
