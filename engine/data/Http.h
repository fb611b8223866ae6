#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/JsonForward.h"
#include "engine/data/HttpRequest.h"

namespace engine {

class Files;

/// Requests to servers.
///
///     request_ = Http::instance().post(url, {{"code", code}, {"rating", 4}});
///     request_->finished.add(this, &Rater::onReply);
///
/// This base reaches nobody; the device's network derives from it, and so does ScriptedHttp.
class Http : public Object {
 public:
  static Http& instance();

  // For short replies: they end by time after a minute, and after four million bytes.
  std::shared_ptr<HttpRequest> get(const std::string& url);
  /// The members of `fields` are sent as a form.
  std::shared_ptr<HttpRequest> post(const std::string& url, const Json& fields);
  /// Sends a file, which is to be found under that address afterwards.
  std::shared_ptr<HttpRequest> put(const std::string& url, std::string content);
  /// Asks for no content: the reply tells whether the address can be reached.
  std::shared_ptr<HttpRequest> probe(const std::string& url);

  /// Takes any time unless the server is silent for a minute, and brings up to 64 million bytes.
  std::shared_ptr<HttpRequest> download(const std::string& url);
  /// The same, of any size, into a file that is there once all of it has arrived, before the reply
  /// is told. A server's refusal leaves the earlier file as it was.
  std::shared_ptr<HttpRequest> download(const std::string& url, const Files& files,
                                        std::string_view name);

  /// The device may have come online, gone offline or changed its network.
  Signal<> networkChanged;

 protected:
  /// Starts the transfer, which ends in finish().
  virtual void send(std::shared_ptr<HttpRequest> request);

  static void finish(HttpRequest& request, HttpReply reply);

  /// For one that stands in front of another and answers some requests itself.
  static void passOn(Http& network, std::shared_ptr<HttpRequest> request);

 private:
  std::shared_ptr<HttpRequest> start(HttpRequest::Method method, const std::string& url,
                                     std::string content = {}, double timeoutMilliseconds = 0,
                                     std::size_t longestReply = 0);
};

/// As a value in an address or a form: all but letters, digits and "-_.~" as %XX.
std::string percentEncode(std::string_view text);
/// The members of an object as "a=1&b=x%20y", for a form or what follows the "?" of an address.
std::string encodeForm(const Json& fields);

// The way back. What is no code stays as it stands.
std::string percentDecode(std::string_view text);
/// The first of several fields of one name counts.
std::map<std::string, std::string> decodeForm(std::string_view form);

}  // namespace engine
