#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Object.h"

namespace tarso {

/// A family of packs: those whose ids begin with its prefix.
struct PackFamily {
  std::string prefix;
  bool startsUnlocked = false;  ///< also packs that the table doesn't list
  bool levelLocked = false;     ///< opens as the player's level rises
  bool golden = false;          ///< challenge packs
  bool archive = false;         ///< one pack a month, with its daily puzzles
  bool bonusArchive = false;
  bool secret = false;
  bool usesLargeBgs = false;
  bool jigsawsOnly = false;
  int coinTier = 0;  ///< price group when unlocked with coins; 0 when it can't be
};

/// A named group of packs; or, with `bundlesList`, of such groups.
struct BundleRecord {
  std::string id;
  std::string headerText;
  std::string iconName;
  std::vector<std::string> packsList;
  std::vector<std::string> bundlesList;
};

/// The edition's table of pack ids, and the rules that read an id. Dates are moments in
/// milliseconds since 1970, read in the device's time zone.
class PackIds : public engine::Object {
 public:
  static PackIds& instance();

  /// The prefix of the id's family, or an empty text.
  static const std::string& getPrefix(std::string_view packId) {
    return instance().familyOf(packId).prefix;
  }

  /// All packs in the order of the menus; each family stands together.
  const std::vector<std::string>& packIds() const { return table_.packIds; }
  std::vector<std::string> prefixes() const;
  std::vector<std::string> getAllPacksWithPrefix(std::string_view prefix) const;
  /// Counted from 0. An id that is not listed counts to the end of the list.
  int getIndexWithinPacksOfSamePrefix(std::string_view packId) const;

  const std::string& starterPackId() const { return table_.starterPackId; }
  const std::string& getFirstPackAfterStarter() const { return table_.firstPackAfterStarter; }
  const std::string& getSecondPackAfterStarter() const { return table_.secondPackAfterStarter; }

  bool shouldStartUnlocked(std::string_view packId) const;
  const std::vector<std::string>& startUnlockedPackIds() const { return table_.startUnlocked; }

  // Packs that are held back: from players, on this platform, from being featured.
  const std::vector<std::string>& omitFromUserBuildPackIds() const {
    return table_.omitFromUserBuild;
  }
  const std::vector<std::string>& omitFromDroidPackIds() const { return table_.omitFromDroid; }
  const std::vector<std::string>& omitFromPromoPackIds() const { return table_.omitFromPromo; }

  bool isGoldenPrefix(std::string_view prefix) const;
  bool isArchivePrefix(std::string_view prefix) const;
  bool isBonusArchivePrefix(std::string_view prefix) const;
  bool isSecretPrefix(std::string_view prefix) const;
  bool isLevelLockedPrefix(std::string_view prefix) const;
  bool isPremiumPackPrefix(std::string_view prefix) const;

  bool isGoldenPack(std::string_view packId) const { return familyOf(packId).golden; }
  bool isArchive(std::string_view packId) const { return familyOf(packId).archive; }
  bool isSecret(std::string_view packId) const { return familyOf(packId).secret; }
  bool isPremimPack(std::string_view packId) const {
    return isPremiumPackPrefix(familyOf(packId).prefix);
  }
  bool isEligibleToBeRecentPack(std::string_view packId) const { return !isGoldenPack(packId); }
  bool packUsesLargeBgs(std::string_view packId) const;
  bool packSupportsJigsawPuzzles(std::string_view packId) const;
  bool packSupportsWordPuzzles(std::string_view packId) const;

  /// The family from which the featured pack of a day is taken.
  const std::string& getPremiumPackPrefix() const { return table_.premiumPrefix; }

  /// Those that players can see, in the order in which they open.
  std::vector<std::string> getGoldenPackIds() const;

  /// The price group in which the pack can be unlocked with coins; 0 when it can't be.
  int getCoinTier(std::string_view packId) const;

  const std::vector<BundleRecord>& bundleData() const { return table_.bundles; }
  const std::vector<BundleRecord>& megaBundleData() const { return table_.megaBundles; }

  /// The first day of the month that an archive pack's id names; nothing for other ids.
  virtual std::optional<double> getDateFromArchiveId(std::string_view) const { return {}; }
  /// The archive pack of a date's month, listed or not; empty in editions without them.
  virtual std::string getArchivePackId(double /*date*/, bool /*isBonus*/ = false) const {
    return {};
  }

 protected:
  struct Table {
    std::vector<PackFamily> families;
    std::vector<std::string> packIds;
    std::string starterPackId;
    std::string firstPackAfterStarter;
    std::string secondPackAfterStarter;
    std::string premiumPrefix;
    std::vector<std::string> startUnlocked;
    std::vector<std::string> goldenPackIds;
    std::vector<std::string> omitFromUserBuild;
    std::vector<std::string> omitFromDroid;
    std::vector<std::string> omitFromPromo;
    std::vector<BundleRecord> bundles;
    std::vector<BundleRecord> megaBundles;
    bool supportsJigsaws = true;
    bool supportsWords = true;
  };

  explicit PackIds(Table table) : table_(std::move(table)) {}

  /// When several prefixes fit, the last one of the table counts, so a longer one stands after the
  /// shorter one that it extends. Ids of no family belong to one without prefix and properties.
  const PackFamily& familyOf(std::string_view packId) const;

 private:
  const PackFamily& family(std::string_view prefix) const;

  const Table table_;
};

}  // namespace tarso
