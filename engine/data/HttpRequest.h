#pragma once

#include <atomic>
#include <memory>
#include <string>

#include "engine/base/Signal.h"
#include "engine/data/UnfinishedFile.h"

namespace engine {

struct HttpReply {
  enum class Failure {
    None,         ///< the server answered, with whatever status
    Unreachable,  ///< or the connection broke, or the reply is too long
    TimedOut,
    Refused,   ///< only http and https are asked, also after a redirection
    Unstored,  ///< the file in which it was to be can't be written
  };
  Failure failure = Failure::None;
  int status = 0;
  std::string body;  ///< text or bytes

  bool arrived() const { return failure == Failure::None; }
};

/// One request to a server, made by Http, which keeps it until it has ended.
class HttpRequest : public Object {
 public:
  enum class Method { Get, Post, Put, Head };

  const Method method;
  const std::string url;
  const std::string content;         ///< what is sent: a form, encoded, or a file
  const double timeoutMilliseconds;  ///< 0 for none
  const std::size_t longestReply;    ///< in bytes, 0 for any

  /// Where the content goes, if not into the reply. Handed over before the transfer begins.
  std::unique_ptr<UnfinishedFile> file;

  /// Bytes received so far, and all that will come, 0 when that is not known.
  Signal<double, double> progress;
  /// Once, and never within the call that made the request.
  Signal<const HttpReply&> finished;

  /// Breaks the connection soon; nothing is told from now on.
  void close() { isOpen_ = false; }
  bool isOpen() const { return isOpen_; }

  HttpRequest(Method method, std::string url, std::string content, double timeoutMilliseconds,
              std::size_t longestReply = 0)
      : method(method),
        url(std::move(url)),
        content(std::move(content)),
        timeoutMilliseconds(timeoutMilliseconds),
        longestReply(longestReply) {}

 private:
  std::atomic<bool> isOpen_ = true;  // also read by the thread that transfers
};

}  // namespace engine
