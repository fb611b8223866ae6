#include "engine/data/Http.h"

#include <utility>

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/CurlHttp.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"

namespace engine {
namespace {

constexpr double REPLY_TIMEOUT = 60000;
constexpr std::size_t LONGEST_REPLY = 4'000'000;

/// What a real network brought is in the file already; a scripted one has it in the reply.
void store(HttpReply& reply, UnfinishedFile& file) {
  const std::string rest = std::exchange(reply.body, {});
  const bool isContent = reply.arrived() && reply.status / 100 == 2;
  if (isContent && !(file.write(rest) && file.finish())) {
    reply.failure = HttpReply::Failure::Unstored;
  }
}

}  // namespace

Http& Http::instance() {
  return service<Http>([]() -> std::shared_ptr<Http> { return constructService<CurlHttp>(); });
}

std::shared_ptr<HttpRequest> Http::get(const std::string& url) {
  return start(HttpRequest::Method::Get, url, {}, REPLY_TIMEOUT, LONGEST_REPLY);
}

std::shared_ptr<HttpRequest> Http::post(const std::string& url, const Json& fields) {
  return start(HttpRequest::Method::Post, url, encodeForm(fields), REPLY_TIMEOUT, LONGEST_REPLY);
}

std::shared_ptr<HttpRequest> Http::probe(const std::string& url) {
  return start(HttpRequest::Method::Head, url, {}, REPLY_TIMEOUT);
}

std::shared_ptr<HttpRequest> Http::download(const std::string& url) {
  return start(HttpRequest::Method::Get, url);
}

std::shared_ptr<HttpRequest> Http::download(const std::string& url, const Files& files,
                                            std::string_view name) {
  auto request = make<HttpRequest>(HttpRequest::Method::Get, url, "", 0);
  request->file = files.begin(name);
  send(request);
  return request;
}

std::shared_ptr<HttpRequest> Http::start(HttpRequest::Method method, const std::string& url,
                                         std::string form, double timeoutMilliseconds,
                                         std::size_t longestReply) {
  auto request = make<HttpRequest>(method, url, std::move(form), timeoutMilliseconds, longestReply);
  send(request);
  return request;
}

void Http::send(std::shared_ptr<HttpRequest> request) {
  Jobs::instance().post([request] { finish(*request, {HttpReply::Failure::Unreachable, 0, {}}); });
}

void Http::finish(HttpRequest& request, HttpReply reply) {
  const auto file = std::move(request.file);
  if (!request.isOpen()) return;
  request.close();
  if (file) store(reply, *file);
  request.finished.dispatch(reply);
}

std::string percentEncode(std::string_view text) {
  constexpr std::string_view DIGITS = "0123456789ABCDEF";
  std::string encoded;
  for (const char c : text) {
    const auto byte = static_cast<unsigned char>(c);
    const bool isPlain = (byte >= 'a' && byte <= 'z') || (byte >= 'A' && byte <= 'Z') ||
                         (byte >= '0' && byte <= '9') ||
                         std::string_view("-_.~").find(c) != std::string_view::npos;
    if (isPlain)
      encoded += c;
    else
      (encoded += '%') += {DIGITS[byte >> 4], DIGITS[byte & 15]};
  }
  return encoded;
}

std::string encodeForm(const Json& fields) {
  std::string form;
  for (const auto& [name, value] : fields.items()) {
    if (!form.empty()) form += '&';
    form += percentEncode(name) + "=" + percentEncode(toText(value));
  }
  return form;
}

}  // namespace engine
