#include "models/packs/PackFiles.h"

#include <set>

#include "engine/base/Json.h"
#include "engine/data/Files.h"

namespace tarso {

using engine::Files;

namespace {

constexpr const char* PARCELS = "parcels";

std::string olderParcelFile(const std::string& packId) { return "parcels/" + packId + ".txt"; }

void deleteLists() {
  for (const char* list : {PackFiles::PACK_LIST, "packsData.json", "packData.txt"}) {
    Files::stored().remove(list);
  }
}

bool holdsUnsentChanges(const std::string& packId) {
  const auto pack = Files::stored().readJson(PackFiles::parcelFile(packId));
  return pack && pack->contains(PackFiles::NEEDS_UPLOAD);
}

}  // namespace

std::string PackFiles::packagedFile(const std::string& packId) {
  return "puzzles/" + packId + ".json";
}
std::string PackFiles::packagedImages(const std::string& packId) {
  return "images/parcels/" + packId;
}
std::string PackFiles::parcelFile(const std::string& packId) {
  return "parcels/" + packId + ".json";
}
std::string PackFiles::parcelImages(const std::string& packId) { return "parcels/" + packId; }

std::string PackFiles::existingParcelFile(const std::string& packId) {
  const std::string older = olderParcelFile(packId);
  const bool isOlder = !Files::stored().isFile(parcelFile(packId)) && Files::stored().isFile(older);
  return isOlder ? older : parcelFile(packId);
}

bool PackFiles::hasParcel(const std::string& packId) {
  return Files::stored().isFile(existingParcelFile(packId)) &&
         Files::stored().isFolder(parcelImages(packId));
}

void PackFiles::deleteParcel(const std::string& packId) {
  // The file first: without it nothing else counts.
  Files::stored().remove(parcelFile(packId));
  Files::stored().remove(olderParcelFile(packId));
  Files::stored().removeFolder(parcelImages(packId));
}

void PackFiles::deleteAllParcels() {
  Files::stored().removeFolder(PARCELS);
  deleteLists();
}

void PackFiles::deleteDownloadedParcels() {
  std::set<std::string> packs;
  for (const std::string& name : Files::stored().list(PARCELS)) {
    packs.insert(name.substr(0, name.find('.')));
  }
  for (const std::string& pack : packs) {
    if (!holdsUnsentChanges(pack)) deleteParcel(pack);
  }
  if (Files::stored().list(PARCELS).empty()) Files::stored().removeFolder(PARCELS);
  deleteLists();
}

}  // namespace tarso
