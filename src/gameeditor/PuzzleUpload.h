#pragma once

#include <memory>
#include <string>

#include "engine/base/JsonForward.h"
#include "engine/base/Signal.h"

namespace tarso {

class PuzzleData;

/// Sends a player's puzzle to the makers' servers, and notes the code that it gets there.
class PuzzleUpload : public engine::Object {
 public:
  struct Sent {
    std::string code;
    std::string link;
    bool profane = false;
  };
  engine::Signal<const Sent&> sent;
  /// The puzzle did not arrive. May come within send().
  engine::Signal<> failed;

  /// The record is the upload's from now on. One at a time.
  void send(std::shared_ptr<PuzzleData> puzzle);

 private:
  void onReply(const engine::Json& reply);

  std::shared_ptr<PuzzleData> puzzle_;
};

}  // namespace tarso
