// How long it takes to read and to save what the player owns.

#include <cstdio>
#include <cstdlib>
#include <unordered_map>
#include <vector>

#include "appconfig/AppConfig.h"
#include "appconfig/packs/PackIds.h"
#include "bench/GameData.h"
#include "bench/Measure.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "services/userdata/CloudDataStore.h"

namespace tarso {
namespace {

// Keeps what is written in memory, so the timings contain no slower storage on the cloud's side.
// Its count of reads tells measureStatuses() how often the progress was compared with the cloud.
class MemoryCloud : public CloudDataStore {
 public:
  bool shouldSync() const override { return true; }
  // The pointer leads into `objects`. It stays valid while other keys are added, but writing the
  // same key changes the text behind it.
  const std::string* readObject(const std::string& key) const override {
    ++reads;
    const auto found = objects.find(key);
    return found == objects.end() ? nullptr : &found->second;
  }
  void writeObject(const std::string& key, const std::string& json) override {
    objects[key] = json;
  }

  engine::Json readPackProgressData() const override { return progress; }
  void writePackProgressData(const std::string& json) override {
    progress = *engine::parseJson(json);
  }

  std::unordered_map<std::string, std::string> objects;
  engine::Json progress;
  mutable long reads = 0;
};

/// The middle of several runs.
template <class Work>
double median(Work work) {
  // An odd number of runs has one in the middle, the 26th. The work runs 51 times, which matters
  // when it changes something, as in measureSave().
  std::vector<double> runs(51);
  for (double& run : runs) run = bench::milliseconds(work);
  return bench::percentile(runs, 50);
}

// Starts over with a fresh set of services for one edition. The edition is set before the pack ids
// are read, and the list is written before loadPackList() is called.
void start(const char* edition, int puzzlesPerPack) {
  engine::Services::dropAll();
  AppConfig::setEdition(edition);
  engine::provide<CloudDataStore, MemoryCloud>();
  engine::Json packs = engine::Json::array();
  for (const std::string& id : PackIds::instance().packIds()) {
    const int days = PackDataDailyGenerated(id).totalPuzzles;  // of an archive pack's month
    packs.push_back({{"id", id}, {"totalPuzzles", days > 0 ? days : puzzlesPerPack}});
  }
  engine::Files::stored().write("packList.json", engine::writeJson({{"packs", packs}}));
  PackDataManager::instance().loadPackList();
  UserData::gameProgress().load();
}

// Asks for each puzzle in each mode: a pack of 20 puzzles with 2 modes adds 40. An unknown status
// aborts, so no time is printed for progress that wasn't there.
long readAllStatuses() {
  long statuses = 0;
  for (const auto& pack : PackDataManager::instance().getPackList()) {
    const auto progress = UserData::gameProgress().getPackProgress(pack->id);
    for (int puzzle = 0; puzzle < pack->totalPuzzles; ++puzzle) {
      for (int mode = 0; mode < pack->getNumModes(); ++mode) {
        if (progress->getPuzzleCompleteStatus(puzzle, mode) == PuzzleCompleteStatus::UNKNOWN) {
          std::abort();
        }
        ++statuses;
      }
    }
  }
  return statuses;
}

void measureStatuses() {
  start("MQ", 20);
  const auto& cloud = static_cast<MemoryCloud&>(CloudDataStore::instance());
  // The first pass after start() is timed by itself, before later passes can profit from it. The
  // second is untimed and only counted, so the reads of start() and of the first pass stay out of
  // the difference.
  const double first = bench::milliseconds(readAllStatuses);
  const long readsBefore = cloud.reads;
  const long statuses = readAllStatuses();
  const long comparisons = cloud.reads - readsBefore;
  std::printf("first_statuses_ms: %.2f\n", first);
  std::printf("all_statuses_ms: %.2f\n", median(readAllStatuses));
  std::printf("statuses: %ld\ncomparisons_with_cloud: %ld\n", statuses, comparisons);
}

void measureSave() {
  start("KT", 30);
  int solved = 0;
  std::printf("progress_save_ms: %.2f\n", median([&] {
                // Each run solves another puzzle, so there is something new to save: runs 0 to 49
                // take puzzle 0 of packs 0 to 49, run 50 takes puzzle 1 of pack 0. The list must
                // hold at least 50 packs.
                const auto& pack = PackDataManager::instance().getPackList()[solved % 50];
                UserData::gameProgress().getPackProgress(pack->id)->completePuzzle(solved++ / 50,
                                                                                   -1);
                if (!UserData::gameProgress().save()) std::abort();
              }));
}

}  // namespace
}  // namespace tarso

int main() {
  const bench::GameData data;
  const std::string folder = data.folder();
  // Must come before the measurements, because start() writes the pack list through Files.
  engine::Files::setRoots({folder, folder, folder, folder});
  tarso::measureStatuses();
  tarso::measureSave();
}
