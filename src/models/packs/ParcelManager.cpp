/*
 * Gathers the callers who wait for a pack under its id, has the archive fetched, and unpacks it in
 * a job before they are answered. A request passes from checkAndDownloadParcelForPack() or
 * downloadAllPacks() through onDownloaded() and onUnpacked() to succeed(), or ends in fail().
 * `requests_` holds those who wait, and `unpacking_` the ids whose archive has come but is not in
 * its place yet.
 */
#include "models/packs/ParcelManager.h"

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/Jobs.h"
#include "external/API.h"
#include "models/packs/PackData.h"
#include "models/packs/PackFiles.h"
#include "models/packs/ParcelUnpacker.h"
#include "serverapi/TarsoAPI.h"
#include "utils/SafeIds.h"

namespace tarso {

using engine::Json;

ParcelManager& ParcelManager::instance() { return engine::service<ParcelManager>(); }

void ParcelManager::init() {
  // Goes before the handlers are added, so that no folder is deleted in which this manager is
  // already unpacking.
  ParcelUnpacker::removeUnfinished();
  TarsoAPI& server = API::tarsoAPI();
  server.downloadParcelForPackComplete.add(this, &ParcelManager::onDownloaded);
  server.downloadParcelForPackError.add(this, &ParcelManager::fail);
  server.downloadParcelForPackProgress.add(
      this, [this](const std::string& id, double loaded, double total) {
        checkAndDownloadParcelForPackProgress.dispatch(id, loaded, total);
      });
}

bool ParcelManager::requiresParcelDownload(const PackData& pack) {
  return pack.source == PackData::SOURCE_PARCEL && !hasParcelForPack(pack);
}

bool ParcelManager::hasParcelForPack(const PackData& pack) { return PackFiles::hasParcel(pack.id); }

void ParcelManager::discardDamagedParcel(const PackData& pack) {
  if (hasParcelForPack(pack) && !pack.needToUploadPuzzles) PackFiles::deleteParcel(pack.id);
}

void ParcelManager::checkAndDownloadParcelForPack(const PackData& pack, const Complete& complete,
                                                  const Failure& error, bool forceDownload,
                                                  bool forceSecondaryServer) {
  const std::string id = pack.id;
  if (!forceDownload && !requiresParcelDownload(pack)) return complete(id);
  // The id becomes part of folder and file names in ParcelUnpacker, so a bad one fails before it
  // is queued.
  if (!isSafeId(id)) return error(id, {{"error", "download failed"}});
  // Queued before the download starts, so that even an early answer finds the request.
  requests_[id].push_back({complete, error});
  // The archive is already here: onUnpacked() will answer this request too, even a forced one.
  if (unpacking_.contains(id)) return;
  if (forceSecondaryServer) {
    API::tarsoAPI().downloadParcelForPackFromSecondaryServer(id);
  } else {
    API::tarsoAPI().downloadParcelForPack(id);
  }
}

void ParcelManager::downloadAllPacks(const Complete& complete, const Failure& error) {
  requests_[TarsoAPI::ALL_PACKS].push_back({complete, error});
  const bool isComing = API::tarsoAPI().isDownloadInProgress(TarsoAPI::ALL_PACKS);
  if (isComing || unpacking_.contains(TarsoAPI::ALL_PACKS)) return;
  API::tarsoAPI().downloadAllPacks(
      {.complete = {this, &ParcelManager::onDownloaded}, .error = {this, &ParcelManager::fail}});
}

void ParcelManager::onDownloaded(const std::string& id, const std::string& file) {
  unpacking_.insert(id);
  // The job gets copies of both strings, as the references may be gone when it runs.
  const auto unpack = [id, file] {
    return id == TarsoAPI::ALL_PACKS ? ParcelUnpacker::unpackAll(file)
                                     : ParcelUnpacker::unpackPack(file, id);
  };
  engine::Jobs::instance().run(unpack, this, &ParcelManager::onUnpacked, id);
}

void ParcelManager::onUnpacked(const std::string& id, bool well) {
  // Taken out before the callbacks run, or a callback that asks for the same id again would wait
  // with no download started.
  unpacking_.erase(id);
  API::tarsoAPI().cleanupDownloadRequest(id);
  if (well) {
    succeed(id);
  } else {
    fail(id, {{"error", "unzip failed"}});
  }
}

void ParcelManager::succeed(const std::string& id) {
  const auto ended = requests_.extract(id);  // whoever asks again waits for another one
  if (ended.empty()) return;
  for (const Request& request : ended.mapped()) {
    engine::guard([&] { request.complete(id); });
  }
}

void ParcelManager::fail(const std::string& id, const Json& error) {
  // As in succeed(), the list leaves the map first, so a retry from within a callback is not
  // failed along with these.
  const auto ended = requests_.extract(id);
  if (ended.empty()) return;
  for (const Request& request : ended.mapped()) {
    engine::guard([&] { request.error(id, error); });
  }
}

}  // namespace tarso
