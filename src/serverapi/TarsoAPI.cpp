#include "serverapi/TarsoAPI.h"

#include "engine/base/Calendar.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/data/Http.h"
#include "engine/data/Jobs.h"
#include "engine/data/WebAddress.h"
#include "serverapi/requests/APIRequest.h"
#include "serverapi/requests/APIRequestQueue.h"
#include "serverapi/utils/CacheBuster.h"

namespace tarso {

using engine::encodeForm;
using engine::Json;

namespace {

constexpr int CACHE_KEYS = 10;
constexpr int BROAD_CACHE_KEYS = 50;

/// 2021-5-3 is the third of May.
std::string formatDay(double date) {
  const engine::LocalTime day = engine::localTime(date);
  return std::to_string(day.year) + "-" + std::to_string(day.month + 1) + "-" +
         std::to_string(day.day);
}

}  // namespace

TarsoAPI& TarsoAPI::instance() { return engine::service<TarsoAPI>(); }

void TarsoAPI::init() {
  configuration = TarsoAPIConfig::ofServers(true);
  queue_ = engine::make<APIRequestQueue>();
  queue_->complete.add(this, [this] { requestQueueComplete.dispatch(); });
}

void TarsoAPI::getPackList(const Answer& success, const Answer& failure) {
  getRequest(configuration.data_endpoint + "/packs/list", success, failure);
}

void TarsoAPI::getPackPuzzle(const std::string& packId, int puzzleIndex, const Answer& success,
                             const Answer& failure) {
  const std::string query = encodeForm({{"id", packId}, {"index", puzzleIndex}});
  getRequest(configuration.data_endpoint + "/packs/puzzle.json?" + query, success, failure);
}

void TarsoAPI::getFeed(double date, const Answer& success, const Answer& failure,
                       bool dateOverride) {
  getDated("/puzzlefeed.json", date, success, failure, dateOverride);
}

void TarsoAPI::getDailyPuzzle(double date, const Answer& success, const Answer& failure,
                              bool dateOverride) {
  getDated("/dailypuzzle.json", date, success, failure, dateOverride);
}

void TarsoAPI::getDated(const std::string& page, double date, const Answer& success,
                        const Answer& failure, bool dateOverride) {
  Json query = {{"date", formatDay(date)}};
  if (dateOverride) {
    query["password"] = passwordFor(configuration.data_endpoint);
    if (query["password"] == "") return refuse(failure);
  }
  getRequest(configuration.data_endpoint + page + "?" + encodeForm(query), success, failure);
}

void TarsoAPI::getNewsArticles(const std::string& platform, const std::string& version,
                               const Answer& success, const Answer& failure) {
  const std::string query = encodeForm({{"platform", platform}, {"version", version}});
  getNews(configuration.data_endpoint + "/news.json?" + query, success, failure);
}

void TarsoAPI::getNewsArticlesAdmin(int index, const Answer& success, const Answer& failure) {
  const std::string password = passwordFor(configuration.data_endpoint);
  if (password.empty()) return refuse(failure);
  const std::string query = encodeForm({{"index", index}, {"password", password}});
  getNews(configuration.data_endpoint + "/news.json?" + query, success, failure);
}

void TarsoAPI::getUGCPuzzle(const std::string& code, const Answer& success, const Answer& failure) {
  getRequest(configuration.ugc_data_endpoint + "/puzzle.json?" + encodeForm({{"code", code}}),
             success, failure);
}

void TarsoAPI::getRandomUGCPuzzles(const std::string& userGroup, int appVersion,
                                   bool useBroadCacheBuster, const Answer& success,
                                   const Answer& failure) {
  const std::string query = encodeForm({
      {"group", userGroup},
      {"calling_app", configuration.callingApp},
      {"app_version", appVersion},
      {"cache_key", useBroadCacheBuster
                        ? "_" + std::to_string(increment(broadCacheKey_, BROAD_CACHE_KEYS))
                        : std::to_string(increment(cacheKey_, CACHE_KEYS))},
  });
  getRequest(configuration.ugc_data_endpoint + "/random.json?" + query, success, failure);
}

/// Begins anywhere, so that not everybody is dealt the same.
int TarsoAPI::increment(int& key, int count) {
  const bool isFirst = key < 0;
  key = isFirst ? static_cast<int>(engine::Random::instance().index(count)) : (key + 1) % count;
  return key;
}

void TarsoAPI::rateUGCPuzzle(const std::string& code, int ratingScore, int weighting,
                             const std::string& privacy, const Answer& success,
                             const Answer& failure) {
  const bool isAdmins = weighting > 1 || !privacy.empty();
  const std::string password = isAdmins ? passwordFor(configuration.users_endpoint) : "";
  Json form = {{"code", code}};
  if (ratingScore > 0) form["rating"] = ratingScore;
  if (!privacy.empty()) form["privacy"] = privacy;
  form["weighting"] = password.empty() ? 1 : weighting;
  if (!password.empty()) form["password"] = password;
  postRequest(configuration.users_endpoint + "/ugc/rate", form, success, failure);
}

void TarsoAPI::reportUGCPuzzle(const std::string& code, const Answer& success,
                               const Answer& failure) {
  postRequest(configuration.users_endpoint + "/ugc/report", {{"code", code}}, success, failure);
}

void TarsoAPI::saveUGCPuzzle(const std::string& puzzleDataJson, const Answer& success,
                             const Answer& failure) {
  postRequest(configuration.users_endpoint + "/ugc/create", {{"puzzle", puzzleDataJson}}, success,
              failure);
}

void TarsoAPI::uploadPack(const std::string& packId, int startIndex, const Json& puzzles,
                          const Answer& success, const Answer& failure, bool generateParcel,
                          bool generateDownloadAll) {
  const std::string password = passwordFor(configuration.admin_endpoint);
  if (password.empty()) return refuse(failure);
  const Json form = {{"startIndex", startIndex},
                     {"packId", packId},
                     {"password", password},
                     {"puzzles", engine::writeJson(puzzles)},
                     {"refreshPackParcel", generateParcel},
                     {"refreshAllPacks", generateDownloadAll}};
  const std::string page = "/puzzles/pack/create/remote/remove_extras";
  postRequest(bustCache(configuration.admin_endpoint + page), form, success, failure);
}

void TarsoAPI::getRequest(const std::string& address, const Answer& success,
                          const Answer& failure) {
  queue_->add(engine::make<APIRequest>(bustCache(address), std::nullopt, APIRequest::Kind::Call,
                                       APIRequest::Callbacks{success, failure}));
}

void TarsoAPI::getNews(const std::string& address, const Answer& success, const Answer& failure) {
  queue_->add(engine::make<APIRequest>(bustCache(address), std::nullopt, APIRequest::Kind::News,
                                       APIRequest::Callbacks{success, failure}));
}

void TarsoAPI::postRequest(const std::string& address, const Json& form, const Answer& success,
                           const Answer& failure) {
  queue_->add(engine::make<APIRequest>(address, form, APIRequest::Kind::Call,
                                       APIRequest::Callbacks{success, failure}));
}

std::string TarsoAPI::bustCache(const std::string& address) const {
  return configuration.useCacheBuster ? CacheBuster::applyCacheBuster(address) : address;
}

/// Empty also where others could read it on its way.
std::string TarsoAPI::passwordFor(const std::string& endpoint) const {
  const auto address = engine::WebAddress::parse(endpoint);
  return address && address->isPrivate() ? configuration.admin_password : std::string();
}

void TarsoAPI::refuse(const Answer& failure) {
  engine::Jobs::instance().post([failure] { failure(Json::object()); });
}

void TarsoAPI::downloadParcelForPack(const std::string& packId,
                                     const DownloadCallbacks& callbacks) {
  downloadParcel(configuration.assets_endpoint, packId, callbacks);
}

void TarsoAPI::downloadParcelForPackFromSecondaryServer(const std::string& packId,
                                                        const DownloadCallbacks& callbacks) {
  downloadParcel(configuration.assets_secondary_endpoint, packId, callbacks);
}

void TarsoAPI::downloadParcel(const std::string& endpoint, const std::string& packId,
                              const DownloadCallbacks& callbacks) {
  if (isDownloadInProgress(packId)) return;
  const std::string page = "/packs/parcels/" + engine::percentEncode(packId) + ".zip";
  const auto request = engine::make<DownloadAPIRequest>(packId, bustCache(endpoint + page));
  request->listen(callbacks);
  request->signalComplete.add(this, [this](const std::string& id, const std::string& file) {
    downloadParcelForPackComplete.dispatch(id, file);
  });
  request->signalError.add(this, [this](const std::string& id, const Json& error) {
    downloadParcelForPackError.dispatch(id, error);
  });
  request->signalProgress.add(this, [this](const std::string& id, double loaded, double total) {
    downloadParcelForPackProgress.dispatch(id, loaded, total);
  });
  queue_->add(request);
}

void TarsoAPI::downloadAllPacks(const DownloadCallbacks& callbacks) {
  const std::string address = configuration.assets_endpoint + "/packs/all_packs.zip";
  const auto request = engine::make<DownloadAPIRequest>(ALL_PACKS, bustCache(address));
  request->listen(callbacks);
  queue_->add(request);
}

bool TarsoAPI::isDownloadInProgress(const std::string& id) const {
  return queue_->isDownloadInProgress(id);
}

void TarsoAPI::giveUpReplies() { queue_->giveUpReplies(); }

void TarsoAPI::stopAllDownloads() { queue_->stopAllDownloads(); }

void TarsoAPI::cleanupDownloadRequest(const std::string& id) {
  queue_->removeDownload(id);
  engine::Files::cached().remove(DownloadAPIRequest::fileName(id));
}

}  // namespace tarso
