#pragma once

#include <deque>
#include <string>

#include "engine/base/Listener.h"

namespace tarso {

/// Sends the pictures of a player's photo jigsaw to where other players' games find them.
class UGCUploader : public engine::Object {
 public:
  static UGCUploader& instance();

  /// The first folder of all pictures that this game sends.
  static constexpr char ENVIRONMENT[] = "staging_mq";

  /// Sends every JPEG of a folder among Files::stored(), one after the other. `success` is told the
  /// folder in which they lie now, as the puzzle is to name it. Neither is called for a folder
  /// without pictures, nor once another upload was asked for, which ends this one.
  void uploadFiles(const std::string& directory, const std::string& uploadId,
                   const engine::Callback<std::string>& success, const engine::Callback<>& error);

  bool uploading() const { return isRunning_; }
  /// Sends no more, and calls nobody.
  void reset();

 private:
  struct Picture {
    std::string file;
    std::string place;  // behind the player's own folder
  };

  void sendNext();
  void identify();
  void send(const Picture& picture);
  void onSent(const std::string& key, bool well);
  void fail();

  /// For the answer to the step that begins: once it is over, nobody is heard any more.
  template <class Answer>
  auto thisStep(Answer answer) {
    return [this, step = step_, answer](const auto&... values) {
      if (step == step_) answer(values...);
    };
  }

  engine::Callback<std::string> success_;
  engine::Callback<> error_;
  std::deque<Picture> waiting_;
  std::string identity_;
  bool isRunning_ = false;
  int step_ = 0;
};

}  // namespace tarso
