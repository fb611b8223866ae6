#pragma once

#include <optional>
#include <random>
#include <string>

#include "engine/base/Json.h"
#include "server/KeptFiles.h"
#include "server/ServerMessages.h"

namespace tarso {

/// What players made, and what they think of each other's puzzles: a file `puzzles/<code>.json`
/// each, and `opinions/<code>.json` with its ratings and reports. Nobody looks at them before
/// others do, so a puzzle opens by its code alone.
class PlayersPuzzles {
 public:
  PlayersPuzzles(KeptFiles& kept, unsigned seed) : kept_(kept), chance_(seed) {}

  /// Keeps the puzzle that was sent, and answers with its code.
  ServerReply create(const ServerRequest& request, const std::string& sharePage);

  /// With the whole address of its pictures, if it has any.
  std::optional<engine::Json> find(const std::string& code, const std::string& pictures) const;

  /// Only an admin's rating counts more than once.
  ServerReply rate(const ServerRequest& request, bool isAdmin);
  ServerReply report(const ServerRequest& request);

 private:
  std::string newCode(bool isPhotoJigsaw);
  ServerReply keepOpinion(const ServerRequest& request, const char* kind, engine::Json opinion);

  KeptFiles& kept_;
  std::mt19937 chance_;
};

}  // namespace tarso
