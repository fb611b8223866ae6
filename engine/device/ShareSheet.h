#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"
#include "engine/geometry/Rect.h"
#include "engine/platform/Bitmap.h"

namespace engine {

struct ShareContent {
  std::string text;
  std::shared_ptr<const Bitmap> picture;  ///< may be none
  std::string link;
  Rect anchor;  ///< what the player pressed, in pixels of the screen
};

/// Hands a message to another program that the player chooses. A desktop has no such sheet: there
/// it opens a new mail.
class ShareSheet : public Object {
 public:
  static ShareSheet& instance();

  /// Answered by one of the first three signals, then by the last.
  virtual void share(const ShareContent& content);

  Signal<const std::string&> completed;  ///< with the kind of program that was chosen
  Signal<> cancelled;
  Signal<> failed;
  Signal<> closed;
};

}  // namespace engine
