#pragma once

#include <string>

#include "engine/base/Signal.h"

namespace tarso {

/// One request to the makers' servers, waiting in the APIRequestQueue or running.
class IAPIRequest : public engine::Object {
 public:
  enum class State {
    Initialisation,  ///< not started yet
    Downloading,
    // The rest are final.
    Complete,
    Error,
    Stopped,
    Timeout,
  };

  /// Only downloads have one.
  const std::string& id() const { return id_; }
  /// May hold the admin's password: neither to be logged nor shown.
  const std::string& url() const { return url_; }
  State state() const { return state_; }
  bool isFinal() const { return state_ > State::Downloading; }

  /// Does nothing once it has started.
  void start() {
    if (state_ != State::Initialisation) return;
    state_ = State::Downloading;
    begin();
  }
  /// Nothing is told from now on. An outcome that it already has stays.
  void stop() {
    close();
    if (!isFinal()) state_ = State::Stopped;
  }

  /// Once its outcome is known and whoever asked has been told.
  engine::Signal<> finished;

 protected:
  IAPIRequest(std::string id, std::string url) : id_(std::move(id)), url_(std::move(url)) {}

  virtual void begin() = 0;
  /// Also called when it never began or has ended.
  virtual void close() = 0;
  void setState(State state) { state_ = state; }

 private:
  const std::string id_;
  const std::string url_;
  State state_ = State::Initialisation;
};

}  // namespace tarso
