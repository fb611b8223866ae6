#include "engine/driver/Driver.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <sstream>

#include "engine/app/Application.h"
#include "engine/base/Error.h"
#include "engine/base/Time.h"
#include "engine/data/Jobs.h"
#include "engine/device/Device.h"
#include "engine/device/Invocations.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/driver/Sight.h"
#include "engine/driver/TextCheck.h"
#include "engine/driver/TreeWriter.h"
#include "engine/platform/PictureFile.h"
#include "engine/sound/Mixer.h"

namespace engine {
namespace {

using Kind = WindowEvent::Kind;
using Words = std::vector<std::string>;

/// Split at blanks; text in double quotes is one word.
Words wordsOf(const std::string& line) {
  Words words;
  std::string word;
  bool quoted = false, begun = false;
  for (const char c : line) {
    if (c == '"') {
      quoted = !quoted;
      begun = true;
    } else if (!quoted && (c == ' ' || c == '\t' || c == '\r')) {
      if (begun) words.push_back(word);
      word.clear();
      begun = false;
    } else if (!quoted && !begun && c == '#') {
      return words;
    } else {
      word += c;
      begun = true;
    }
  }
  if (begun) words.push_back(word);
  return words;
}

bool readNumbers(const Words& words, std::vector<double>& numbers) {
  for (const std::string& word : words) {
    char* end = nullptr;
    numbers.push_back(std::strtod(word.c_str(), &end));
    if (word.empty() || *end) return false;
  }
  return true;
}

unsigned keyCodeOf(const std::string& name) {
  static const std::map<std::string, unsigned> codes = {
      {"back", KEY_BACK},     {"menu", KEY_MENU},
      {"enter", KEY_ENTER},   {"backspace", KEY_BACKSPACE},
      {"delete", KEY_DELETE}, {"left", KEY_LEFT},
      {"right", KEY_RIGHT},   {"up", KEY_UP},
      {"down", KEY_DOWN},     {"home", KEY_HOME},
      {"end", KEY_END},       {"escape", KEY_ESCAPE},
      {"tab", KEY_TAB},       {"space", KEY_SPACE},
      {"paste", KEY_PASTE}};
  const auto found = codes.find(name);
  if (found != codes.end()) return found->second;
  return name.size() == 1 ? static_cast<unsigned char>(std::toupper(name[0])) : 0;
}

/// For commands that take numbers alone.
template <class Call>
auto withNumbers(std::size_t count, Call call) {
  return [count, call](Driver& driver, const Words& words) {
    std::vector<double> numbers;
    if (words.size() != count || !readNumbers(words, numbers)) return false;
    call(driver, numbers);
    return true;
  };
}

/// What the player does with the open share sheet: "completed mail".
bool endShare(const Words& words) {
  using Sheet = ScriptedShareSheet;
  static const std::map<std::string, Sheet::End> WAYS = {{"completed", Sheet::End::Completed},
                                                         {"cancelled", Sheet::End::Cancelled},
                                                         {"failed", Sheet::End::Failed}};
  const auto way = words.empty() ? WAYS.end() : WAYS.find(words[0]);
  const bool namesProgram = words.size() == 2 && words[0] == "completed";
  if (way == WAYS.end() || (words.size() != 1 && !namesProgram)) return false;
  auto* sheet = dynamic_cast<Sheet*>(&ShareSheet::instance());
  if (!sheet) return false;
  return namesProgram ? sheet->end(way->second, words[1]) : sheet->end(way->second);
}

/// Without a file he picks none.
bool choosePhoto(const Words& words) {
  auto* photos = dynamic_cast<ScriptedPhotoLibrary*>(&PhotoLibrary::instance());
  if (!photos || words.size() > 1) return false;
  photos->photo = words.empty() ? "" : words[0];
  return true;
}

std::string joined(const Words& words) {
  std::string text;
  for (const std::string& word : words) text += (text.empty() ? "" : " ") + word;
  return text;
}

}  // namespace

struct Driver::ScriptCommand {
  const char* name;
  const char* values;  ///< how they look in the help
  const char* help;
  std::function<bool(Driver&, const Words&)> run;
};

Driver::Driver(Application& application, std::ostream& out) : application_(application), out_(out) {
  if (!Time::instance().isManual()) Time::instance().advance(0);
  for (const ScriptCommand& command : scriptCommands()) {
    add(command.name, [this, &run = command.run](const Words& words) { return run(*this, words); });
  }
}

void Driver::step() {
  Jobs::instance().finishAll();
  Time::instance().advance(Application::STEP * 1000);
  application_.step();
  Jobs::instance().finishAll();
}

void Driver::wait(double seconds) {
  const auto steps = static_cast<long>(std::ceil(seconds / Application::STEP - 1e-6));
  for (long i = 0; i < steps; ++i) step();
}

void Driver::send(int kind, int finger, Point point) {
  const Point pixels = application_.stage().toPixels(point);
  application_.handle({static_cast<Kind>(kind), finger, pixels.x, pixels.y, 0, {}});
  if (!isOneStep_) step();
}

void Driver::wheel(Point point, double turns) {
  const Point pixels = application_.stage().toPixels(point);
  WindowEvent event = {Kind::Wheel, 0, pixels.x, pixels.y};
  event.turnsUp = turns;
  application_.handle(event);
  step();
}

void Driver::together(const std::function<void()>& touches) {
  isOneStep_ = true;
  touches();
  isOneStep_ = false;
  step();
}

void Driver::press(int finger, Point point) {
  fingers_[finger] = point;
  send(static_cast<int>(Kind::TouchBegan), finger, point);
}

void Driver::move(int finger, Point point) {
  fingers_[finger] = point;
  send(static_cast<int>(Kind::TouchMoved), finger, point);
}

void Driver::lift(int finger) {
  const Point point = fingers_[finger];
  fingers_.erase(finger);
  send(static_cast<int>(Kind::TouchEnded), finger, point);
}

void Driver::drag(Point from, Point to, double seconds) {
  constexpr int FINGER = 1;
  press(FINGER, from);
  const int steps = std::max(1, static_cast<int>(std::lround(seconds / Application::STEP)));
  for (int i = 1; i <= steps; ++i) {
    move(FINGER, from + (to - from) * (static_cast<double>(i) / steps));
  }
  lift(FINGER);
}

void Driver::tap(Point point) {
  press(1, point);
  lift(1);
}

bool Driver::tapOn(const std::string& textOrName) {
  const Sight sight = lookFor(textOrName);
  if (sight.object) tap(sight.area.centre());
  return sight.object != nullptr;
}

DisplayObject* Driver::find(const std::string& textOrName) const {
  return lookFor(textOrName).object;
}

/// The layer above the game first.
void Driver::visitAll(const std::function<bool(const Sight&, const Matrix&)>& visit) const {
  Stage& overlay = application_.overlay();
  const Matrix pixelsToPoints = application_.stage().pixelMatrix().inverted();
  const Rect window = pixelsToPoints.mapBounds(overlay.viewport());
  const auto visitIn = [&](Stage& stage, const Matrix& toPoints) {
    return visitSights(stage, toPoints, window,
                       [&](const Sight& sight) { return visit(sight, toPoints); });
  };
  if (!visitIn(overlay, pixelsToPoints)) visitIn(application_.stage(), {});
}

Sight Driver::lookFor(const std::string& textOrName) const {
  Words wanted = translation_ ? translation_(textOrName) : Words();
  wanted.push_back(textOrName);
  Sight found;
  visitAll([&](const Sight& sight, const Matrix&) {
    const DisplayObject& object = *sight.object;
    const bool matches =
        object.name() == textOrName ||
        std::find(wanted.begin(), wanted.end(), object.shownText()) != wanted.end();
    if (matches) found = sight;
    return matches;
  });
  return found;
}

std::string Driver::misfits() const {
  std::string list;
  visitAll([&list](const Sight& sight, const Matrix& toPoints) {
    const std::string fault = faultOfText(sight, toPoints);
    if (!fault.empty()) list += fault + ": " + sight.object->shownText() + "\n";
    return false;
  });
  return list;
}

void Driver::key(unsigned code) {
  application_.handle({Kind::KeyDown, 0, 0, 0, code, {}});
  step();
  application_.handle({Kind::KeyUp, 0, 0, 0, code, {}});
  step();
}

void Driver::type(const std::string& text) {
  application_.handle({Kind::Text, 0, 0, 0, 0, text});
  step();
}

void Driver::suspend() {
  application_.handle({Kind::Deactivated});
  step();
}

void Driver::resume() {
  application_.handle({Kind::Activated});
  step();
}

void Driver::rotate() {
  Window& window = Window::instance();
  window.resize(window.height(), window.width());
  Device::instance().setOrientation(window.width() > window.height() ? "rotatedRight" : "default");
  application_.handle({Kind::Resized});
  step();
}

void Driver::open(const std::string& url) {
  Invocations::instance().open(url);
  step();
}

std::string Driver::tree() const {
  const Stage& stage = application_.stage();
  const Stage& overlay = application_.overlay();
  std::string tree = describeTree(stage);
  if (!overlay.children().empty()) tree += describeTree(overlay, stage.pixelMatrix().inverted());
  return tree;
}

bool Driver::shot(const std::string& file) {
  GraphicsDevice& device = GraphicsDevice::instance();
  application_.drawAgain();
  const std::string png = encodePng(device.read(nullptr));
  std::ofstream out(file, std::ios::binary);
  out << png;
  return static_cast<bool>(out.flush());
}

void Driver::add(const std::string& name, Command command) { commands_[name] = std::move(command); }

const std::vector<Driver::ScriptCommand>& Driver::scriptCommands() {
  static const std::
      vector<ScriptCommand>
          commands = {{"wait", "SECONDS", "lets the game go on",
                       withNumbers(1, [](Driver& driver, const auto& n) { driver.wait(n[0]); })},
                      {"tap", "\"TEXT\" | X Y",
                       "on what shows that text or has that name, or on a place",
                       [](Driver& driver, const Words& words) {
                         if (words.size() == 1) {
                           return driver.tapOn(words[0]) ||
                                  driver.fail("nobody sees \"" + words[0] + "\"");
                         }
                         std::vector<double> numbers;
                         if (words.size() != 2 || !readNumbers(words, numbers)) return false;
                         driver.tap({numbers[0], numbers[1]});
                         return true;
                       }},
                      {"drag", "X Y TO-X TO-Y SECONDS", "with finger 1",
                       withNumbers(5,
                                   [](Driver& driver, const auto& n) {
                                     driver.drag({n[0], n[1]}, {n[2], n[3]}, n[4]);
                                   })},
                      {"press", "FINGER X Y", "fingers are numbers of your choice",
                       withNumbers(3,
                                   [](Driver& driver, const auto& n) {
                                     driver.press(static_cast<int>(n[0]), {n[1], n[2]});
                                   })},
                      {"move", "FINGER X Y", "",
                       withNumbers(3,
                                   [](Driver& driver, const auto& n) {
                                     driver.move(static_cast<int>(n[0]), {n[1], n[2]});
                                   })},
                      {"lift", "FINGER", "",
                       withNumbers(1, [](Driver& driver,
                                         const auto& n) { driver.lift(static_cast<int>(n[0])); })},
                      {"together", "move 1 X Y lift 1 ...",
                       "several of the three above within one frame",
                       [](Driver& driver, const Words& words) {
                         return driver.touchTogether(words);
                       }},
                      {"wheel", "X Y NOTCHES",
                       "of a mouse that points there; away from the player, or less than 0",
                       withNumbers(3,
                                   [](Driver& driver, const auto& n) {
                                     driver.wheel({n[0], n[1]}, n[2]);
                                   })},
                      {"type", "TEXT", "into the text that has the focus",
                       [](Driver& driver, const Words& words) {
                         driver.type(joined(words));
                         return true;
                       }},
                      {"key", "back|menu|enter|A...", "down and up",
                       [](Driver& driver, const Words& words) {
                         const unsigned code = words.size() == 1 ? keyCodeOf(words[0]) : 0;
                         if (code) driver.key(code);
                         return code != 0;
                       }},
                      {"suspend", "", "the game goes to the background",
                       withNumbers(0, [](Driver& driver, const auto&) { driver.suspend(); })},
                      {"resume", "", "and comes back",
                       withNumbers(0, [](Driver& driver, const auto&) { driver.resume(); })},
                      {"rotate", "", "a quarter turn of the device",
                       withNumbers(0, [](Driver& driver, const auto&) { driver.rotate(); })},
                      {"open", "ADDRESS", "as a link to the game that the player followed",
                       [](Driver& driver, const Words& words) {
                         if (words.size() == 1) driver.open(words[0]);
                         return words.size() == 1;
                       }},
                      {"share", "END [PROGRAM]",
                       "of the open share sheet: completed, cancelled or failed",
                       [](Driver& driver, const Words& words) {
                         if (!endShare(words))
                           return driver.fail("no such end, or nothing is being shared");
                         driver.step();
                         return true;
                       }},
                      {"photo", "[FILE]",
                       "what the player picks from his photos from now on; at first nothing",
                       [](Driver&, const Words& words) { return choosePhoto(words); }},
                      {"expect", "\"TEXT\"",
                       "stops unless the player sees that text, or what has that name",
                       [](Driver& driver, const Words& words) {
                         if (words.size() != 1) return false;
                         return driver.find(words[0]) ||
                                driver.fail("nobody sees \"" + words[0] + "\"");
                       }},
                      {"sounds", "", "prints what was played since the last time, and how loud",
                       [](Driver& driver, const Words& words) {
                         for (const auto& [file, volume] : Mixer::instance().takePlayed()) {
                           driver.out_ << file << " " << volume << "\n";
                         }
                         return words.empty();
                       }},
                      {"tree", "", "prints the display list",
                       [](Driver& driver, const Words& words) {
                         driver.out_ << driver.tree();
                         return words.empty();
                       }},
                      {"misfits", "",
                       "prints the texts that are cut, broken within a word or shrunk too far",
                       [](Driver& driver, const Words& words) {
                         driver.out_ << driver.misfits();
                         return words.empty();
                       }},
                      {"shot", "FILE", "writes a picture of the window, a PNG",
                       [](Driver& driver, const Words& words) {
                         return words.size() == 1 &&
                                (driver.shot(words[0]) || driver.fail("can't write " + words[0]));
                       }}};
  return commands;
}

std::string Driver::describeCommands() {
  std::string help;
  for (const ScriptCommand& command : scriptCommands()) {
    std::string line = std::string("  ") + command.name + " " + command.values;
    line.resize(std::max<std::size_t>(line.size() + 1, 36), ' ');
    help += line + command.help + "\n";
  }
  return help;
}

bool Driver::touchTogether(const Words& words) {
  std::vector<Words> commands;
  for (const std::string& word : words) {
    const bool isTouch = word == "press" || word == "move" || word == "lift";
    if (isTouch) commands.emplace_back();
    if (commands.empty()) return false;
    commands.back().push_back(word);
  }
  bool done = !commands.empty();
  together([&] {
    for (const Words& command : commands) done = done && execute(command);
  });
  return done;
}

bool Driver::fail(const std::string& reason) {
  out_ << reason << "\n";
  return false;
}

bool Driver::execute(const std::string& line) { return execute(wordsOf(line)); }

bool Driver::execute(Words words) {
  if (words.empty()) return true;
  const auto command = commands_.find(words.front());
  if (command == commands_.end()) return fail("unknown command: " + words.front());
  words.erase(words.begin());
  return command->second(words);
}

bool Driver::run(std::istream& script) {
  std::string line;
  for (int number = 1; std::getline(script, line); ++number) {
    if (!execute(line)) return fail("stopped at line " + std::to_string(number) + ": " + line);
    out_.flush();
  }
  return true;
}

}  // namespace engine
