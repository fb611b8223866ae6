#pragma once

#include <memory>
#include <string>

#include "engine/base/Object.h"

namespace engine {
class Quad;
class Sprite;
class TextField;
}  // namespace engine

namespace tarso {

/// Text over everything else on the screen, for developers and for players whom we ask to send a
/// picture of it.
class Console : public engine::Object {
 public:
  static constexpr int MAX_LINES = 100;  ///< more than a screen holds

  static Console& instance();

  /// Adds a message and shows the console over whatever else there is. Beyond forty messages the
  /// oldest line goes with each new one, and so do lines beyond MAX_LINES.
  void debug(const std::string& text);
  /// The same for a report, which doesn't count as a message.
  void report(const std::string& text);
  /// Hides the console, which keeps its text.
  void clearDebugMessage();

  /// Its lines end with "\r", which tells them from those of a text that quotes them.
  const std::string& text() const { return text_; }

 private:
  void append(std::string text);
  void eraseOldestLine();
  void show();

  std::string text_;
  int messages_ = 0;
  std::shared_ptr<engine::Sprite> view_;
  std::shared_ptr<engine::Quad> paper_;
  std::shared_ptr<engine::TextField> field_;
};

}  // namespace tarso
