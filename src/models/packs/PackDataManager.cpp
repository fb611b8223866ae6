#include "models/packs/PackDataManager.h"

#include <algorithm>
#include <cmath>

#include "appconfig/AppConfig.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "external/API.h"
#include "models/packs/PackFiles.h"
#include "models/puzzles/PuzzleData.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "serverapi/TarsoAPI.h"
#include "utils/SafeIds.h"

namespace tarso {

using engine::Files;
using engine::Json;
using engine::member;

namespace {

const Json NO_PACKS = Json::array();

/// The entries of a pack list's file; nothing when it names no pack.
std::optional<Json> readPacks(const Files& files, const char* name) {
  const auto list = files.readJson(name);
  const Json& packs = list ? member(*list, "packs") : NO_PACKS;
  const bool namesOne =
      packs.is_array() && std::any_of(packs.begin(), packs.end(), [](const Json& entry) {
        return PackData::parse(entry, 0) != nullptr;
      });
  return namesOne ? std::optional(packs) : std::nullopt;
}

double newestChange(const Json& packs) {
  double newest = 0;
  for (const Json& entry : packs) {
    newest = std::max(newest, engine::toNumber(member(entry, "modified")));
  }
  return newest;
}

/// The downloaded list, unless the game has been delivered with a newer one since.
Json chooseList() {
  auto packaged = readPacks(Files::packaged(), PackFiles::PACKAGED_PACK_LIST);
  auto stored = readPacks(Files::stored(), PackFiles::PACK_LIST);
  if (stored && packaged && newestChange(*packaged) > newestChange(*stored)) stored.reset();
  if (stored) return *stored;
  Files::stored().remove(PackFiles::PACK_LIST);
  return packaged.value_or(NO_PACKS);
}

/// The server fills the archive pack of the current month day by day; it is listed once complete.
bool isFull(const PackData& pack) {
  return !pack.isArchive() || pack.totalPuzzles == PackDataDailyGenerated(pack.id).totalPuzzles;
}

bool writeList(const Json& packs) {
  return Files::stored().write(PackFiles::PACK_LIST, engine::writeJson({{"packs", packs}}));
}

bool isPackagedSource(const PackData& pack) { return pack.source == PackData::SOURCE_PACKAGED; }

/// Nothing when it can't be read; a damaged parcel is then gone.
std::optional<Json> readPackFile(const PackData& pack) {
  const engine::FileReading reading =
      isPackagedSource(pack) ? Files::packaged().look(PackFiles::packagedFile(pack.id))
                             : Files::stored().look(PackFiles::existingParcelFile(pack.id));
  if (reading.found != engine::FileReading::Content) return std::nullopt;
  auto file = engine::parseJson(reading.text);
  if (file && member(*file, "puzzles").is_array()) return file;
  if (!isPackagedSource(pack)) PackFiles::deleteParcel(pack.id);
  return std::nullopt;
}

}  // namespace

PackDataManager& PackDataManager::instance() { return engine::service<PackDataManager>(); }

void PackDataManager::loadPackList() {
  const Json list = chooseList();
  for (std::size_t i = 0; i < list.size(); ++i) take(list[i], static_cast<int>(i));
  for (const auto& pack : packs_) dropParcelIfOutdated(*pack);
  isLoaded_ = true;
  updatedPackList.dispatch("");
}

void PackDataManager::take(const Json& entry, int index) {
  const auto pack = PackData::parse(entry, index);
  if (!pack || !isFull(*pack)) return;
  const auto [listed, isNew] = byId_.try_emplace(pack->id, pack);
  if (isNew) {
    packs_.push_back(pack);
  } else {
    listed->second->updateFromPackData(*pack);
  }
}

std::shared_ptr<PackData> PackDataManager::getPackById(const std::string& id,
                                                       bool generateIfNeeded) const {
  if (const auto found = byId_.find(id); found != byId_.end()) return found->second;
  if (!generateIfNeeded || !isSafeId(id)) return nullptr;
  if (!PackIds::instance().getDateFromArchiveId(id)) return nullptr;
  return std::make_shared<PackDataDailyGenerated>(id);
}

void PackDataManager::updatePackTotalPuzzles(const std::string& packId, int totalPuzzles) {
  const auto pack = getPackById(packId);
  if (!pack) return;
  pack->totalPuzzles = totalPuzzles;
  updatedPackList.dispatch(packId);
}

bool PackDataManager::savePackListToFile() const {
  Json entries = Json::array();
  for (const auto& pack : packs_) entries.push_back(PackData::serialise(*pack));
  return writeList(entries);
}

void PackDataManager::downloadPackList(const engine::Callback<>& complete,
                                       const engine::Callback<Json>& error) {
  const auto store = [complete, error](const Json& reply) {
    const Json& packs = member(member(reply, "res"), "packs");
    if (!packs.is_array() || packs.empty()) {
      error({{"error", "The reply holds no packs"}});
    } else if (!writeList(packs)) {
      error({{"error", "The pack list can't be stored"}});
    } else {
      complete();
    }
  };
  API::tarsoAPI().getPackList(store, error);
}

void PackDataManager::updatePackSource(PackData& pack, bool alsoCheckForImagesFolder) {
  const bool isPackaged =
      !PackFiles::hasParcel(pack.id) && isPackagedPack(pack, alsoCheckForImagesFolder);
  pack.source = isPackaged ? PackData::SOURCE_PACKAGED : PackData::SOURCE_PARCEL;
}

void PackDataManager::resetSources() {
  for (const auto& pack : packs_) pack->source = PackData::SOURCE_PACKAGED;
}

bool PackDataManager::isPackagedPack(const PackData& pack, bool alsoCheckForImagesFolder) {
  const bool needsImages = alsoCheckForImagesFolder && AppConfig::CHECK_FOR_PACKS_IMAGES_FOLDER;
  return Files::packaged().isFile(PackFiles::packagedFile(pack.id)) &&
         (!needsImages || Files::packaged().isFolder(PackFiles::packagedImages(pack.id)));
}

void PackDataManager::dropParcelIfOutdated(const PackData& pack) {
  if (!PackFiles::hasParcel(pack.id) || !isPackagedPack(pack)) return;
  const auto parcel = Files::stored().readJson(PackFiles::existingParcelFile(pack.id));
  const auto packaged = Files::packaged().readJson(PackFiles::packagedFile(pack.id));
  if (!parcel || !packaged || parcel->contains(PackFiles::NEEDS_UPLOAD)) return;
  const auto modifiedOf = [](const Json& file) {
    return engine::toNumber(member(file, "modified"));
  };
  if (modifiedOf(*packaged) > modifiedOf(*parcel)) PackFiles::deleteParcel(pack.id);
}

bool PackDataManager::isPackagedOrDownloaded(const PackData& pack) {
  if (isPackagedPack(pack)) return true;
  return Files::stored().isFile(PackFiles::parcelFile(pack.id)) &&
         (!AppConfig::CHECK_FOR_PACKS_IMAGES_FOLDER ||
          Files::stored().isFolder(PackFiles::parcelImages(pack.id)));
}

std::string PackDataManager::getAssetFolderByPack(const PackData& pack) {
  return PackFiles::parcelImages(pack.id) + "/";
}

PackDataManager::Puzzles PackDataManager::loadPuzzlesFromPack(PackData& pack) {
  updatePackSource(pack, false);
  std::optional<Json> file = readPackFile(pack);
  if (!file && !isPackagedSource(pack)) {
    updatePackSource(pack, false);
    if (isPackagedSource(pack)) file = readPackFile(pack);
  }
  if (!file) throw engine::Error("ERROR LOADING PACK There is no sound file of " + pack.id);

  Puzzles puzzles;
  const Json& entries = member(*file, "puzzles");
  for (std::size_t i = 0; i < entries.size(); ++i) {
    auto puzzle = PuzzleDataParser::instance().parse(entries[i]);
    if (!puzzle) continue;
    puzzle->index = static_cast<int>(i);
    puzzles.push_back(std::move(puzzle));
  }
  const Json& modified = member(*file, "modified");
  if (!modified.is_null()) pack.localModified = engine::toNumber(modified) * 1000;
  pack.needToUploadPuzzles = file->contains(PackFiles::NEEDS_UPLOAD);
  return puzzles;
}

std::shared_ptr<PuzzleData> PackDataManager::getPuzzleData(const std::string& packId,
                                                           int puzzleIndex) const {
  if (const auto pack = getPackById(packId)) {
    const Puzzles puzzles = loadPuzzlesFromPack(*pack);
    if (puzzleIndex >= 0 && puzzleIndex < static_cast<int>(puzzles.size())) {
      return puzzles[puzzleIndex];
    }
  }
  throw engine::Error("Unable to fetch Puzzle: " + packId + " " + std::to_string(puzzleIndex));
}

bool PackDataManager::savePuzzlesToPack(PackData& pack, const Puzzles& puzzles,
                                        double modifiedEpoc) {
  const bool isLocalEdit = modifiedEpoc == -1;
  Json file = {{"puzzles", PuzzleDataParser::instance().serialisePuzzles(puzzles)}};
  if (isLocalEdit) {
    file[PackFiles::NEEDS_UPLOAD] = 1;
    if (pack.localModified) file["modified"] = std::trunc(*pack.localModified / 1000);
  } else {
    file["modified"] = modifiedEpoc;
    pack.modified = modifiedEpoc * 1000;
  }
  pack.needToUploadPuzzles = isLocalEdit;
  // Without its folder of pictures, empty or not, a parcel counts for nothing.
  const bool isWritten =
      Files::stored().makeFolder(PackFiles::parcelImages(pack.id)) &&
      Files::stored().write(PackFiles::parcelFile(pack.id), engine::writeJson(file));
  if (!isWritten) return false;
  pack.source = PackData::SOURCE_PARCEL;
  return true;
}

}  // namespace tarso
