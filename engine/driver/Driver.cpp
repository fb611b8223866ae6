#include "engine/driver/Driver.h"

#include <cmath>
#include <fstream>
#include <sstream>

#include "engine/app/Application.h"
#include "engine/base/Error.h"
#include "engine/base/Time.h"
#include "engine/data/Jobs.h"
#include "engine/device/Device.h"
#include "engine/device/Invocations.h"
#include "engine/driver/Sight.h"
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

/// A command of numbers alone.
template <class Call>
Driver::Command withNumbers(std::size_t count, Call call) {
  return [count, call](const Words& words) {
    std::vector<double> numbers;
    if (words.size() != count || !readNumbers(words, numbers)) return false;
    call(numbers);
    return true;
  };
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

}  // namespace

Driver::Driver(Application& application, std::ostream& out) : application_(application), out_(out) {
  if (!Time::instance().isManual()) Time::instance().advance(0);
  addCommands();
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

Sight Driver::lookFor(const std::string& textOrName) const {
  Stage& overlay = application_.overlay();
  const Matrix pixelsToPoints = application_.stage().pixelMatrix().inverted();
  const Rect window = pixelsToPoints.mapBounds(overlay.viewport());
  const Sight above = look(overlay, textOrName, pixelsToPoints, window);
  return above.object ? above : look(application_.stage(), textOrName, {}, window);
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

void Driver::addCommands() {
  add("wait", withNumbers(1, [this](const auto& n) { wait(n[0]); }));
  add("press", withNumbers(3, [this](const auto& n) { press(int(n[0]), {n[1], n[2]}); }));
  add("move", withNumbers(3, [this](const auto& n) { move(int(n[0]), {n[1], n[2]}); }));
  add("lift", withNumbers(1, [this](const auto& n) { lift(int(n[0])); }));
  add("drag", withNumbers(5, [this](const auto& n) { drag({n[0], n[1]}, {n[2], n[3]}, n[4]); }));
  add("tap", [this](const Words& words) {
    std::vector<double> numbers;
    if (words.size() == 1) return tapOn(words[0]) || fail("nobody sees \"" + words[0] + "\"");
    if (words.size() != 2 || !readNumbers(words, numbers)) return false;
    tap(Point{numbers[0], numbers[1]});
    return true;
  });
  add("type", [this](const Words& words) {
    std::string text;
    for (const std::string& word : words) text += (text.empty() ? "" : " ") + word;
    type(text);
    return true;
  });
  add("key", [this](const Words& words) {
    const unsigned code = words.size() == 1 ? keyCodeOf(words[0]) : 0;
    if (code) key(code);
    return code != 0;
  });
  add("suspend", withNumbers(0, [this](const auto&) { suspend(); }));
  add("resume", withNumbers(0, [this](const auto&) { resume(); }));
  add("rotate", withNumbers(0, [this](const auto&) { rotate(); }));
  add("open", [this](const Words& words) {
    if (words.size() != 1) return false;
    open(words[0]);
    return true;
  });
  add("sounds", withNumbers(0, [this](const auto&) {
        for (const auto& [file, volume] : Mixer::instance().takePlayed()) {
          out_ << file << " " << volume << "\n";
        }
      }));
  add("tree", withNumbers(0, [this](const auto&) { out_ << tree(); }));
  add("shot", [this](const Words& words) {
    return words.size() == 1 && (shot(words[0]) || fail("can't write " + words[0]));
  });
  add("expect", [this](const Words& words) {
    if (words.size() != 1) return false;
    return find(words[0]) != nullptr || fail("nobody sees \"" + words[0] + "\"");
  });
}

bool Driver::fail(const std::string& reason) {
  out_ << reason << "\n";
  return false;
}

bool Driver::execute(const std::string& line) {
  Words words = wordsOf(line);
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
