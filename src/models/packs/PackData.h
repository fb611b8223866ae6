#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/JsonForward.h"

namespace tarso {

/// One pack of the catalogue, as an entry of the pack list describes it. Its puzzles are not held
/// here but loaded when needed. Times are milliseconds since 1970; in files they are whole seconds.
class PackData {
 public:
  static constexpr char SOURCE_PARCEL[] = "parcel";      ///< downloaded, or still to be downloaded
  static constexpr char SOURCE_PACKAGED[] = "packaged";  ///< delivered with the game

  /// More are not taken from a list: progress holds a status for each.
  static constexpr int MAX_PUZZLES = 10000;

  PackData(int index, std::string id);
  virtual ~PackData();

  /// Null when the entry has no id that can name a file.
  static std::shared_ptr<PackData> parse(const engine::Json& entry, int index);
  static engine::Json serialise(const PackData& pack);

  std::string id;
  int index;  ///< place in the pack list when the record was made; -1 for one made from its id
  std::string name;
  int totalPuzzles = 0;
  std::optional<double> date;           ///< first day of a monthly pack's month
  std::optional<double> modified;       ///< last change on the server
  std::optional<double> localModified;  ///< of the pack file that was loaded last
  bool needToUploadPuzzles = false;     ///< that file holds edits that the server lacks
  bool embeddedIcons = false;           ///< the icons need no download
  std::string source = SOURCE_PACKAGED;

  bool unlockableWithCoins = false;
  int coinCost = 0;

  // One entry a puzzle; empty when the pack list gives none.
  std::vector<std::string> puzzleRegions;
  std::vector<std::string> puzzleTypes;
  std::vector<std::string> imageTextures;
  std::vector<engine::Json> puzzleSizes;

  bool isArchive() const;  ///< of daily or of bonus puzzles
  bool isGolden() const;   ///< and not held back from players
  bool shouldStartUnlocked() const;
  int getNumModes() const;

  std::string getCategoryName() const;
  std::string getPackName() const;
  std::string getDefaultBgName(bool isJigsaw = false, bool large = false, bool tiled = false) const;
  std::string getPuzzleRegion(int puzzleIndex) const;  ///< empty when unknown

  /// Takes over what a newer list may change of a pack.
  void updateFromPackData(const PackData& newer);
};

/// An archive pack that is not listed (yet), made from its id alone: a puzzle for each day of its
/// month.
class PackDataDailyGenerated : public PackData {
 public:
  explicit PackDataDailyGenerated(std::string archivePackId);
};

}  // namespace tarso
