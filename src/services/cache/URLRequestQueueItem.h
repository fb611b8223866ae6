#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"

namespace engine {
class HttpRequest;
struct HttpReply;
}  // namespace engine

namespace tarso {

/// One download of a URLRequestQueue.
class URLRequestQueueItem : public engine::Object {
 public:
  const std::string url;
  const std::string id;  ///< by which whoever asked for it finds it again

  URLRequestQueueItem(std::string url, std::string id) : url(std::move(url)), id(std::move(id)) {}

  /// Does nothing once it has started. It fails when the server refuses, or is silent for a minute:
  /// others wait for their turn.
  void start();
  void stop();
  engine::Signal<> completeSignal;

  bool isComplete() const { return isComplete_; }
  bool successful() const { return successful_; }
  const std::string& data() const { return data_; }  ///< the bytes that came

 protected:
  virtual std::shared_ptr<engine::HttpRequest> request() const;
  /// Puts what has arrived where it belongs; false when that fails.
  virtual bool keep() const { return true; }

 private:
  void onReply(const engine::HttpReply& reply);

  std::shared_ptr<engine::HttpRequest> request_;
  bool isComplete_ = false;
  bool successful_ = false;
  std::string data_;
};

}  // namespace tarso
