#pragma once

#include <string>
#include <vector>

#include "engine/data/Files.h"
#include "server/ServerMessages.h"

namespace tarso {

/// Pictures of an edition's package under the addresses at which the game looks for them online.
/// There their names have no capital letters and end in "_at2.jpg", where the package has
/// "_@2.jpg".
class PackagedPictures {
 public:
  explicit PackagedPictures(engine::Files package) : package_(std::move(package)) {}

  /// Behind the address of the assets server: "jigsaw_packs/icon_strips/a_strip_at1.jpg".
  ServerReply find(const std::string& address) const;
  /// The same for a picture whose place in the package is known.
  ServerReply findIn(const std::string& folder, const std::string& onlineName) const;

 private:
  std::vector<std::string> foldersFor(const std::string& onlineFolder,
                                      const std::string& onlineName) const;

  const engine::Files package_;
};

}  // namespace tarso
