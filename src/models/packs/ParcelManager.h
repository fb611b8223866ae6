#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Signal.h"

namespace tarso {

class PackData;

/// Brings packs that don't come with the game: one zip file each, unpacked into the player's
/// storage (see PackFiles, which also deletes them).
class ParcelManager : public engine::Object {
 public:
  static ParcelManager& instance();

  /// The pack comes as a parcel, and that is not there.
  static bool requiresParcelDownload(const PackData& pack);
  static bool hasParcelForPack(const PackData& pack);

  using Complete = engine::Callback<std::string>;               ///< with the id
  using Failure = engine::Callback<std::string, engine::Json>;  ///< and an object with an `error`

  /// One of the two is called: within the call when nothing has to be downloaded, which
  /// `forceDownload` forbids, else once this very pack is in its place or has failed.
  void checkAndDownloadParcelForPack(const PackData& pack, const Complete& complete,
                                     const Failure& error, bool forceDownload = false,
                                     bool forceSecondaryServer = false);

  /// The id, the bytes that have come, and all that will, 0 when that is not known.
  engine::Signal<std::string, double, double> checkAndDownloadParcelForPackProgress;

  /// A picture of the pack can't be read: the next check has its parcel downloaded again. What
  /// comes with the game stays, and so does what an admin has changed and not uploaded yet.
  static void discardDamagedParcel(const PackData& pack);

  /// Every pack of the edition and their list, which counts from the next
  /// PackDataManager::loadPackList() on.
  void downloadAllPacks(const Complete& complete, const Failure& error);

 protected:
  void init() override;

 private:
  struct Request {
    Complete complete;
    Failure error;
  };

  void onDownloaded(const std::string& id, const std::string& file);
  void onUnpacked(const std::string& id, bool well);
  void succeed(const std::string& id);
  void fail(const std::string& id, const engine::Json& error);

  std::map<std::string, std::vector<Request>> requests_;  // by id
  std::set<std::string> unpacking_;
};

}  // namespace tarso
