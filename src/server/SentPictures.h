#pragma once

#include <string>
#include <string_view>

#include "engine/data/Files.h"
#include "server/ServerMessages.h"

namespace tarso {

/// The pictures of players' photo jigsaws, in the server's folder `pictures/`. Whoever sends them
/// chooses their names: folders and a file, such as "live/user-uploads/7f/1/image_at1.jpg".
class SentPictures {
 public:
  explicit SentPictures(engine::Files folder) : folder_(std::move(folder)) {}

  /// Leads nowhere else.
  static bool isName(std::string_view name);

  ServerReply keep(const std::string& name, const std::string& content) const;
  ServerReply find(const std::string& name) const;

 private:
  const engine::Files folder_;
};

}  // namespace tarso
