#pragma once

#include <string>
#include <string_view>

#include "server/KeptFiles.h"
#include "server/ServerMessages.h"

namespace tarso {

/// The pictures of players' photo jigsaws, in the server's folder `pictures/`. Whoever sends them
/// chooses their names: folders and a file, such as "live/user-uploads/7f/1/image_at1.jpg".
class SentPictures {
 public:
  explicit SentPictures(KeptFiles& kept) : kept_(kept) {}

  /// Leads nowhere else.
  static bool isName(std::string_view name);

  /// Never in the place of another one.
  ServerReply keep(const std::string& name, const std::string& content) const;
  ServerReply find(const std::string& name) const;

 private:
  KeptFiles& kept_;
};

}  // namespace tarso
