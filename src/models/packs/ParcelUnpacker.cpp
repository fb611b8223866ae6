/*
 * Unpacks an archive into a temporary folder under "parcels/" and moves each pack from there to
 * the place that PackFiles names. UnpackedArchive owns that folder during one call and removes it
 * when the call returns, whatever the result. removeUnfinished() clears such folders when an
 * earlier run ended too soon for that.
 */
#include "models/packs/ParcelUnpacker.h"

#include "engine/data/DiskSync.h"
#include "engine/data/Files.h"
#include "engine/data/Zip.h"
#include "models/packs/PackFiles.h"
#include "utils/SafeIds.h"

namespace tarso {

using engine::Files;

namespace {

constexpr std::string_view PACK_FILE_END = ".json";
constexpr const char* FOLDER_END = ".new";

/// Beside the parcels, so that moving takes no time, and under a name that no pack can have.
class UnpackedArchive {
 public:
  explicit UnpackedArchive(const std::string& name) : folder_("parcels/" + name + FOLDER_END) {}
  ~UnpackedArchive() { Files::stored().removeFolder(folder_); }

  bool unpack(const std::string& archive) {
    const auto zip = engine::Zip::open(Files::cached(), archive);
    if (!zip || !zip->unpack(Files::stored(), folder_)) return false;
    engine::DiskSync::finish();  // which knows the files by their present names only
    return true;
  }

  std::vector<std::string> names() const { return Files::stored().list(folder_); }

  /// The file goes last: it is what tells that the pack is there.
  bool movePack(const std::string& id) const {
    // For the id "abc" the file is "parcels/abc.new/abc.json" and the pictures lie in
    // "parcels/abc.new/abc".
    const std::string file = folder_ + "/" + id + ".json";
    // Tested before anything is removed, so an archive without the pack leaves the earlier parcel
    // alone.
    if (!Files::stored().isFile(file)) return false;
    const std::string images = PackFiles::parcelImages(id);
    const std::string newImages = folder_ + "/" + id;
    const bool hasImages = Files::stored().isFolder(newImages);
    // The chain stops at the first step that fails. Old pictures are removed first to make room
    // for the new folder; a pack without pictures gets an empty one.
    return Files::stored().removeFolder(images) &&
           (hasImages ? Files::stored().move(newImages, images)
                      : Files::stored().makeFolder(images)) &&
           Files::stored().move(file, PackFiles::parcelFile(id));
  }

  bool moveFile(const char* name, const char* to) const {
    return Files::stored().move(folder_ + "/" + name, to);
  }

 private:
  const std::string folder_;
};

}  // namespace

void ParcelUnpacker::removeUnfinished() {
  for (const std::string& name : Files::stored().list("parcels")) {
    if (name.ends_with(FOLDER_END)) Files::stored().removeFolder("parcels/" + name);
  }
}

bool ParcelUnpacker::unpackPack(const std::string& archive, const std::string& packId) {
  UnpackedArchive unpacked(packId);
  return unpacked.unpack(archive) && unpacked.movePack(packId);
}

bool ParcelUnpacker::unpackAll(const std::string& archive) {
  UnpackedArchive unpacked("all");
  if (!unpacked.unpack(archive)) return false;
  // Older archives name their list differently.
  const bool hasList = unpacked.moveFile("packList.json", PackFiles::PACK_LIST) ||
                       unpacked.moveFile("packsData.json", PackFiles::PACK_LIST);
  bool isWhole = true;
  int packs = 0;
  // names() returns a list of its own, so moving files out of the folder does not disturb the
  // loop.
  for (const std::string& name : unpacked.names()) {
    if (!name.ends_with(PACK_FILE_END)) continue;
    const std::string id = name.substr(0, name.size() - PACK_FILE_END.size());
    // Passed over without making the result false.
    if (!isSafeId(id)) continue;
    ++packs;
    // movePack() stands first, so the remaining packs are still moved after one has failed.
    isWhole = unpacked.movePack(id) && isWhole;
  }
  // A list alone is enough, but an archive with neither list nor pack counts as failed.
  return isWhole && (hasList || packs > 0);
}

}  // namespace tarso
