/*
 * Makes requests, hands them to send(), which the device's network overrides, and ends them in
 * finish() or, for silent downloads, in giveUp(). Both do nothing more to a request that is closed
 * and close it before they dispatch, so listeners hear of one end, whichever comes first. A
 * download into a file is stored before its listeners are told. The functions at the end write and
 * read form fields.
 */
#include "engine/data/Http.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/base/Text.h"
#include "engine/data/CurlHttp.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/data/Timers.h"

namespace engine {
namespace {

constexpr double REPLY_TIMEOUT = 60000;
constexpr std::size_t LONGEST_REPLY = 4'000'000;
constexpr double LONGEST_SILENCE = 60000;
constexpr std::size_t LONGEST_DOWNLOAD = 64'000'000;

/// What a real network brought is in the file already; a scripted one has it in the reply.
void store(HttpReply& reply, UnfinishedFile& file) {
  // The body is taken out in any case, so listeners of a download into a file find it empty, even
  // after a refusal.
  const std::string rest = std::exchange(reply.body, {});
  // Any status from 200 to 299 counts: 206 / 100 is 2, but 304 / 100 is 3. Otherwise finish()
  // isn't called on the file and the earlier one stays.
  const bool isContent = reply.arrived() && reply.status / 100 == 2;
  if (isContent && !(file.write(rest) && file.finish())) {
    reply.failure = HttpReply::Failure::Unstored;
  }
}

/// Leaves the request's file to the transfer, which may still be writing to it.
void giveUp(HttpRequest& request) {
  if (!request.isOpen()) return;
  request.close();
  request.finished.dispatch({HttpReply::Failure::TimedOut, 0, {}});
}

/// A download may be slow, but others wait for its end: it has to come.
void endWhenSilent(HttpRequest& request) {
  // The lambda is copied into `progress` and called here as well. The timer's number is shared
  // between the copies, so that each call cancels the timer that the last one set.
  const auto waitAnew = [&request, timer = std::make_shared<int>(0)] {
    Timers::instance().cancel(*timer);
    *timer = Timers::instance().after(LONGEST_SILENCE, &request, [&request] { giveUp(request); });
  };
  request.progress.add(&request, waitAnew);
  // Starts the wait before any progress, for a server that never answers at all.
  waitAnew();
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

std::shared_ptr<HttpRequest> Http::put(const std::string& url, std::string content) {
  return start(HttpRequest::Method::Put, url, std::move(content), REPLY_TIMEOUT, LONGEST_REPLY);
}

std::shared_ptr<HttpRequest> Http::probe(const std::string& url) {
  return start(HttpRequest::Method::Head, url, {}, REPLY_TIMEOUT);
}

std::shared_ptr<HttpRequest> Http::download(const std::string& url) {
  // No time limit is given, as a large file may take long; silence ends it instead.
  auto request = start(HttpRequest::Method::Get, url, {}, 0, LONGEST_DOWNLOAD);
  endWhenSilent(*request);
  return request;
}

std::shared_ptr<HttpRequest> Http::download(const std::string& url, const Files& files,
                                            std::string_view name) {
  // Not made by start(), which sends at once: the file has to be in the request before the
  // transfer begins. No longest reply is given either.
  auto request = make<HttpRequest>(HttpRequest::Method::Get, url, "", 0);
  request->file = files.begin(name);
  send(request);
  endWhenSilent(*request);
  return request;
}

std::shared_ptr<HttpRequest> Http::start(HttpRequest::Method method, const std::string& url,
                                         std::string content, double timeoutMilliseconds,
                                         std::size_t longestReply) {
  auto request =
      make<HttpRequest>(method, url, std::move(content), timeoutMilliseconds, longestReply);
  send(request);
  return request;
}

void Http::send(std::shared_ptr<HttpRequest> request) {
  // Posted, not called here, since the caller can add its listener only once it has the request.
  // The job shares ownership, so the request lives until then.
  Jobs::instance().post([request] { finish(*request, {HttpReply::Failure::Unreachable, 0, {}}); });
}

// C++ lets a derived class call the protected send() only on objects of its own type; from here it
// can be called on any Http.
void Http::passOn(Http& network, std::shared_ptr<HttpRequest> request) {
  network.send(std::move(request));
}

void Http::finish(HttpRequest& request, HttpReply reply) {
  // Taken out even when the request is closed already: a transfer that ends after giveUp() lets go
  // of its file here.
  const auto file = std::move(request.file);
  if (!request.isOpen()) return;
  request.close();
  // Comes before the dispatch, because it may still turn the reply into a failure.
  if (file) store(reply, *file);
  request.finished.dispatch(reply);
}

std::string percentEncode(std::string_view text) {
  constexpr std::string_view DIGITS = "0123456789ABCDEF";
  std::string encoded;
  for (const char c : text) {
    // A char may be negative, which would give a wrong index into DIGITS. The two bytes of "é" in
    // UTF-8 become %C3%A9.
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

std::string percentDecode(std::string_view text) {
  std::string decoded;
  for (std::size_t i = 0; i < text.size(); ++i) {
    unsigned byte = 0;
    const char* code = text.data() + i + 1;
    // Both characters must be hexadecimal digits: "%41" gives "A", while "%4g" and the end of
    // "100%" stay as they are. A "+" is left alone here.
    const bool isCode = text[i] == '%' && i + 2 < text.size() &&
                        std::from_chars(code, code + 2, byte, 16).ptr == code + 2;
    decoded += isCode ? static_cast<char>(byte) : text[i];
    if (isCode) i += 2;
  }
  return decoded;
}

std::map<std::string, std::string> decodeForm(std::string_view form) {
  std::map<std::string, std::string> fields;
  for (std::string& field : split(form, '&')) {
    // Done before decoding, so that an encoded plus survives: "a%2Bb+c" becomes "a+b c".
    std::replace(field.begin(), field.end(), '+', ' ');
    const std::size_t sign = std::min(field.find('='), field.size());
    const std::string name = percentDecode(std::string_view(field).substr(0, sign));
    // A field without "=" is dropped, while "a=" is kept with an empty value. Only the first "="
    // divides: "a=b=c" gives "b=c" for "a".
    if (sign == field.size()) continue;
    fields.emplace(name, percentDecode(std::string_view(field).substr(sign + 1)));
  }
  return fields;
}

}  // namespace engine
