#pragma once

#include <string>

namespace tarso {

/// Where the files of packs lie: in the package, or as a parcel that was downloaded. Names are
/// relative to the package or to the player's storage.
struct PackFiles {
  static constexpr char PACK_LIST[] = "packList.json";  ///< in storage: the downloaded one
  static constexpr char PACKAGED_PACK_LIST[] = "puzzles/packList.json";
  /// In a pack's file: an author has changed it since the server had it.
  static constexpr char NEEDS_UPLOAD[] = "needToUploadPuzzles";

  static std::string packagedFile(const std::string& packId);
  static std::string packagedImages(const std::string& packId);

  static std::string parcelFile(const std::string& packId);
  static std::string parcelImages(const std::string& packId);
  /// The parcel's file, or the one in which older versions kept it.
  static std::string existingParcelFile(const std::string& packId);

  static bool hasParcel(const std::string& packId);
  static void deleteParcel(const std::string& packId);

  /// Every parcel, and the downloaded pack list.
  static void deleteAllParcels();
  /// The same but for packs that hold changes of an author which no server has.
  static void deleteDownloadedParcels();
};

}  // namespace tarso
