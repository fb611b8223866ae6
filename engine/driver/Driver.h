#pragma once

#include <functional>
#include <istream>
#include <map>
#include <ostream>
#include <string>
#include <vector>

#include "engine/geometry/Matrix.h"

namespace engine {

class Application;
class DisplayObject;
struct Sight;
struct WindowEvent;

/// Plays the game without a screen: time moves only by its commands, and a step begins only when
/// every load, decoding and file job started before it has answered, so a run is the same each
/// time. Points are those of the game's stage.
class Driver {
 public:
  Driver(Application& application, std::ostream& out);
  virtual ~Driver() = default;

  /// Moves time, in steps of 1/60 s.
  void wait(double seconds);

  // Fingers have numbers of the caller's choice. Each of these takes one step.
  void press(int finger, Point point);
  void move(int finger, Point point);
  void lift(int finger);
  void drag(Point from, Point to, double seconds);
  void tap(Point point);

  /// The wheel of a mouse, in notches away from the player.
  void wheel(Point point, double turns);

  /// All that `touches` does with fingers happens within one step, as real fingers send their last
  /// movement and their lift.
  void together(const std::function<void()>& touches);

  /// On what can be seen of the topmost object with that text or name; false when there is none.
  bool tapOn(const std::string& textOrName);
  /// Nothing when no object that can be seen has it.
  DisplayObject* find(const std::string& textOrName) const;

  /// Texts for which a word of a script may stand, beside itself: the key of a text in any
  /// language.
  using Translation = std::function<std::vector<std::string>(const std::string&)>;
  void setTranslation(Translation translation) { translation_ = std::move(translation); }

  /// The texts that can be seen but not well read, one a line, each with the reason.
  std::string misfits() const;

  void key(unsigned code);
  void type(const std::string& text);
  void suspend();
  void resume();

  /// A quarter turn of the device: the window's width and height are exchanged.
  void rotate();

  /// As if the player had followed a link to the game.
  void open(const std::string& url);

  /// The display list, one object a line; after the game's layer the one above, if it holds any.
  std::string tree() const;
  /// A picture of the window; false when the file can't be written.
  bool shot(const std::string& file);

  /// Runs a script of one command a line; empty lines and those after # count for nothing. Stops at
  /// the first command that fails, which is printed with its line.
  bool run(std::istream& script);
  bool execute(const std::string& line);
  /// A command and what follows it.
  bool execute(std::vector<std::string> words);
  /// One line for each command.
  static std::string describeCommands();

  /// More commands, for what lies above the engine. They get the words after their name and answer
  /// whether they could be done.
  using Command = std::function<bool(const std::vector<std::string>&)>;
  void add(const std::string& name, Command command);

  /// For commands that print something.
  std::ostream& out() const { return out_; }
  /// Prints why a command can't be done, and answers false as the command shall.
  bool fail(const std::string& reason);

 protected:
  /// One step of the game, for those that measure it.
  virtual void step();

 private:
  void send(WindowEvent event, Point point);
  void visitAll(const std::function<bool(const Sight&, const Matrix& toPoints)>& visit) const;
  Sight lookFor(const std::string& textOrName) const;

  Application& application_;
  std::ostream& out_;
  Translation translation_;
  std::map<int, Point> fingers_;
  std::map<std::string, Command> commands_;
  bool isOneStep_ = false;  // what fingers do is collected for the next step
};

}  // namespace engine
