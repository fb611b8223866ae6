/*
 * Splits an address with libcurl's own URL parser and answers questions about the parts. parse()
 * puts scheme and host in small letters, which isPrivate() relies on for its exact comparisons.
 */
#include "engine/data/WebAddress.h"

#include <curl/curl.h>

#include <memory>

#include "engine/base/Text.h"

namespace engine {
namespace {

using Parts = std::unique_ptr<CURLU, decltype(&curl_url_cleanup)>;

std::string part(const Parts& parts, CURLUPart which) {
  char* text = nullptr;
  // A part that is absent, such as the query, becomes an empty string.
  if (curl_url_get(parts.get(), which, &text, 0) != CURLUE_OK) return {};
  // libcurl allocated the text, so curl_free() must release it; the returned string is copied
  // before that happens.
  const std::unique_ptr<char, decltype(&curl_free)> owner(text, curl_free);
  return text;
}

}  // namespace

std::optional<WebAddress> WebAddress::parse(std::string_view text) {
  const Parts parts(curl_url(), curl_url_cleanup);
  const std::string whole(text);
  // c_str() would end at a zero byte, and libcurl would judge a shorter address than the one
  // given.
  if (whole.find('\0') != std::string::npos) return std::nullopt;
  if (curl_url_set(parts.get(), CURLUPART_URL, whole.c_str(), 0) != CURLUE_OK) return std::nullopt;
  WebAddress address = {toLower(part(parts, CURLUPART_SCHEME)),
                        toLower(part(parts, CURLUPART_HOST)), part(parts, CURLUPART_PATH),
                        part(parts, CURLUPART_QUERY)};
  const bool isWeb = address.scheme == "http" || address.scheme == "https";
  return isWeb && !address.host.empty() ? std::optional(address) : std::nullopt;
}

std::string WebAddress::withoutUsualPort(std::string_view server) {
  // The colon belongs to the comparison, so an http server on :8080 keeps its port, as does an
  // https server on :80.
  const std::string_view port = server.starts_with("https") ? ":443" : ":80";
  if (server.ends_with(port)) server.remove_suffix(port.size());
  return std::string(server);
}

bool WebAddress::isPrivate() const {
  return scheme == "https" || host == "localhost" || host == "127.0.0.1" || host == "[::1]";
}

}  // namespace engine
