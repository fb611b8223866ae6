#pragma once

#include <memory>

#include "engine/base/JsonForward.h"
#include "engine/data/HttpRequest.h"
#include "serverapi/requests/IAPIRequest.h"

namespace tarso {

/// The download of a file, which may take as long as it needs while something arrives.
class DownloadAPIRequest : public IAPIRequest {
 public:
  /// The id comes first each time.
  struct Callbacks {
    /// With the file's name among Files::cached().
    engine::Callback<std::string, std::string> complete;
    /// With an object that has an `error`.
    engine::Callback<std::string, engine::Json> error;
    /// With the bytes that have come, and all that will, 0 when that is not known.
    engine::Callback<std::string, double, double> progress;
  };

  DownloadAPIRequest(std::string id, std::string url)
      : IAPIRequest(std::move(id), std::move(url)) {}

  /// Where a download of that id lies when it is complete, until it is deleted or comes anew.
  static std::string fileName(const std::string& id);

  void listen(const Callbacks& callbacks);

  // Told with the same values as the callbacks.
  engine::Signal<std::string, std::string> signalComplete;
  engine::Signal<std::string, engine::Json> signalError;
  engine::Signal<std::string, double, double> signalProgress;

 protected:
  void begin() override;
  void close() override;

 private:
  void onReply(const engine::HttpReply& reply);

  std::shared_ptr<engine::HttpRequest> http_;
};

}  // namespace tarso
