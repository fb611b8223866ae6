#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {

class Bitmap;

/// Something that reached the window from outside. Places are in pixels.
struct WindowEvent {
  enum class Kind {
    TouchBegan,
    TouchMoved,
    TouchEnded,
    TouchCancelled,
    Wheel,  ///< of a mouse that points there
    KeyDown,
    KeyUp,
    Text,  ///< typed characters, finished
    Resized,
    Exposed,      ///< what lay over it is gone, and may have left something behind
    Activated,    ///< the game is in front again
    Deactivated,  ///< the game went to the background
    Closed,
  };
  Kind kind;
  int finger = 0;  ///< the same from began to ended
  double x = 0;
  double y = 0;
  unsigned key = 0;  ///< see KeyCodes.h
  std::string text;
  double turnsAcross = 0;  ///< of the wheel, in notches to the right
  double turnsUp = 0;      ///< and away from the player
};

/// What a text asks of a keyboard on the screen. Devices give as much of it as they can.
struct KeyboardStyle {
  std::string returnKey = "next";  ///< what its return key says: "next", "done", "go"
  bool corrects = false;           ///< whether it mends words while they are typed
};

/// The one window of the process, with the graphics context that all drawing shares.
class Window {
 public:
  struct Options {
    std::string title;
    int width = 640;  ///< smaller in the same shape where the display has no room for it
    int height = 1136;
    bool hidden = true;  ///< drawn in memory, on a machine without a screen
  };

  /// To be called before the first instance(), which otherwise opens a hidden window.
  static void setOptions(const Options& options);
  /// Throws an Error when it is to be seen and there is no display.
  static Window& instance();

  int width() const;
  int height() const;
  void resize(int width, int height);
  /// Where a desktop lists its windows.
  void setIcon(const Bitmap& icon);
  /// Before those of other programs, also when it was minimised.
  void bringToFront();

  /// What happened since the last call; waits up to `milliseconds` for something to happen.
  std::vector<WindowEvent> events(int milliseconds = 0);

  /// Shows what was drawn since the last call.
  void present();

  /// The keyboard of a device that has one on its screen.
  void showKeyboard(const KeyboardStyle& style);
  void hideKeyboard();

  std::string clipboardText() const;
  void setClipboardText(const std::string& text);

  Window();
  ~Window();

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace engine
