#include "engine/data/CurlHttp.h"

#include <curl/curl.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/Error.h"
#include "engine/data/Jobs.h"
#include "engine/data/NetworkWatch.h"
#include "engine/data/WebAddress.h"

namespace engine {
namespace {

constexpr int CLOSED_REQUESTS_ARE_FOUND_WITHIN = 100;  // milliseconds
constexpr int IDLE = 3600000;
constexpr long MOST_REDIRECTIONS = 10;

struct Transfer {
  std::shared_ptr<HttpRequest> request;
  int place = 0;  // among the answers that are waited for
  std::string body = {};
  std::size_t sent = 0;
  std::size_t received = 0;
  bool isUnstored = false;
  std::atomic<double> loaded = 0;
  std::atomic<double> total = 0;
  std::atomic<bool> progressIsPosted = false;
};

HttpReply::Failure failureOf(CURLcode result) {
  switch (result) {
    case CURLE_OK:
      return HttpReply::Failure::None;
    case CURLE_OPERATION_TIMEDOUT:
      return HttpReply::Failure::TimedOut;
    case CURLE_UNSUPPORTED_PROTOCOL:
      return HttpReply::Failure::Refused;
    default:
      return HttpReply::Failure::Unreachable;
  }
}

}  // namespace

class CurlHttp::Transfers {
 public:
  explicit Transfers(CurlHttp* http)
      : jobs_(share(&Jobs::instance())),
        networkChanged_(http, [http] { http->networkChanged.dispatch(); }),
        multi_(curl_multi_init()),
        thread_([this] { run(); }) {}

  ~Transfers() {
    isClosing_ = true;
    curl_multi_wakeup(multi_);
    thread_.join();
    curl_multi_cleanup(multi_);
  }

  void add(std::shared_ptr<HttpRequest> request) {
    auto transfer = std::make_shared<Transfer>(std::move(request), jobs_->expect());
    {
      const std::lock_guard lock(mutex_);
      added_.push_back(std::move(transfer));
    }
    curl_multi_wakeup(multi_);
  }

 private:
  void run() {
    while (!isClosing_) {
      startAdded();
      dropClosed();
      int running = 0;
      curl_multi_perform(multi_, &running);
      reportProgress();
      finishDone();
      curl_waitfd watched = {watch_.descriptor(), CURL_WAIT_POLLIN, 0};
      curl_multi_poll(multi_, &watched, watched.fd < 0 ? 0 : 1,
                      running ? CLOSED_REQUESTS_ARE_FOUND_WITHIN : IDLE, nullptr);
      if (watch_.takeChanges()) jobs_->post(networkChanged_);
    }
    startAdded();
    while (!running_.empty()) end(running_.begin()->first, CURLE_ABORTED_BY_CALLBACK);
  }

  void startAdded() {
    std::vector<std::shared_ptr<Transfer>> added;
    {
      const std::lock_guard lock(mutex_);
      added.swap(added_);
    }
    for (auto& transfer : added) {
      CURL* handle = curl_easy_init();
      configure(handle, *transfer);
      curl_multi_add_handle(multi_, handle);
      running_[handle] = std::move(transfer);
    }
  }

  void configure(CURL* handle, Transfer& transfer) {
    const HttpRequest& request = *transfer.request;
    curl_easy_setopt(handle, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    // What was meant to stay secret isn't sent on in the open.
    const auto address = WebAddress::parse(request.url);
    const bool isSecure = address && address->scheme == "https";
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, isSecure ? "https" : "http,https");
    // What players and the admin send is for this server alone.
    const bool isSending =
        request.method == HttpRequest::Method::Post || request.method == HttpRequest::Method::Put;
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, isSending ? 0L : 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, MOST_REDIRECTIONS);
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);  // the program closes while a name is sought
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeoutMilliseconds));
    if (request.method == HttpRequest::Method::Head) curl_easy_setopt(handle, CURLOPT_NOBODY, 1L);
    if (request.method == HttpRequest::Method::Post) {
      curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE, static_cast<long>(request.content.size()));
      curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request.content.c_str());
    }
    if (request.method == HttpRequest::Method::Put) {
      curl_easy_setopt(handle, CURLOPT_UPLOAD, 1L);
      curl_easy_setopt(handle, CURLOPT_INFILESIZE_LARGE,
                       static_cast<curl_off_t>(request.content.size()));
      curl_easy_setopt(handle, CURLOPT_READFUNCTION, &Transfers::sendContent);
      curl_easy_setopt(handle, CURLOPT_READDATA, &transfer);
      curl_easy_setopt(handle, CURLOPT_SEEKFUNCTION, &Transfers::sendAgainFrom);
      curl_easy_setopt(handle, CURLOPT_SEEKDATA, &transfer);
    }
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &Transfers::onContent);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, &transfer);
  }

  static std::size_t sendContent(char* part, std::size_t, std::size_t size, Transfer* transfer) {
    const std::size_t count = transfer->request->content.copy(part, size, transfer->sent);
    transfer->sent += count;
    return count;
  }

  /// When a connection that was kept from an earlier request turns out to be closed.
  static int sendAgainFrom(Transfer* transfer, curl_off_t place, int origin) {
    if (origin != SEEK_SET) return CURL_SEEKFUNC_CANTSEEK;
    transfer->sent = static_cast<std::size_t>(place);
    return CURL_SEEKFUNC_OK;
  }

  static std::size_t onContent(const char* content, std::size_t, std::size_t size,
                               Transfer* transfer) {
    constexpr std::size_t END = 0;
    const HttpRequest& request = *transfer->request;
    transfer->received += size;
    if (request.longestReply > 0 && transfer->received > request.longestReply) return END;
    if (!request.file) {
      transfer->body.append(content, size);
      return size;
    }
    transfer->isUnstored = !request.file->write({content, size});
    return transfer->isUnstored ? END : size;
  }

  void dropClosed() {
    for (auto next = running_.begin(); next != running_.end();) {
      const auto here = next++;
      if (!here->second->request->isOpen()) end(here->first, CURLE_ABORTED_BY_CALLBACK);
    }
  }

  /// One report waits at a time, and tells what is there when it is read.
  void reportProgress() {
    for (const auto& [handle, transfer] : running_) {
      const auto loaded = static_cast<double>(transfer->received);
      if (loaded == transfer->loaded) continue;
      curl_off_t total = 0;
      curl_easy_getinfo(handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
      transfer->total = std::max(0.0, static_cast<double>(total));
      transfer->loaded = loaded;
      if (transfer->progressIsPosted.exchange(true)) continue;
      jobs_->post([transfer = transfer] {
        transfer->progressIsPosted = false;
        HttpRequest& request = *transfer->request;
        if (request.isOpen()) request.progress.dispatch(transfer->loaded, transfer->total);
      });
    }
  }

  void finishDone() {
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi_, &left)) {
      if (message->msg == CURLMSG_DONE) end(message->easy_handle, message->data.result);
    }
  }

  /// Hands the request back to the main thread, where its listeners must be destroyed: nothing of
  /// it stays here.
  void end(CURL* handle, CURLcode result) {
    auto transfer = std::move(running_.extract(handle).mapped());
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    curl_multi_remove_handle(multi_, handle);
    curl_easy_cleanup(handle);
    const auto failure = transfer->isUnstored ? HttpReply::Failure::Unstored : failureOf(result);
    HttpReply reply = {failure, static_cast<int>(status), std::move(transfer->body)};
    const int place = transfer->place;
    jobs_->answer(place, [transfer = std::move(transfer), reply = std::move(reply)]() mutable {
      finish(*transfer->request, std::move(reply));
    });
  }

  const std::shared_ptr<Jobs> jobs_;
  const Callback<> networkChanged_;
  NetworkWatch watch_;
  CURLM* const multi_;
  std::map<CURL*, std::shared_ptr<Transfer>> running_;
  std::mutex mutex_;
  std::vector<std::shared_ptr<Transfer>> added_;
  std::atomic<bool> isClosing_ = false;
  std::thread thread_;  // last: it uses all of the above
};

CurlHttp::CurlHttp() = default;
CurlHttp::~CurlHttp() = default;

void CurlHttp::init() {
  Http::init();
  static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
  if (ready != CURLE_OK) throw Error("The network library doesn't start");
  transfers_ = std::make_unique<Transfers>(this);
}

void CurlHttp::send(std::shared_ptr<HttpRequest> request) { transfers_->add(std::move(request)); }

}  // namespace engine
