#include "engine/driver/Driver.h"

#include <algorithm>
#include <cmath>
#include <fstream>

#include "engine/app/Application.h"
#include "engine/base/Error.h"
#include "engine/base/Time.h"
#include "engine/data/Jobs.h"
#include "engine/device/Device.h"
#include "engine/device/Invocations.h"
#include "engine/driver/ScriptCommand.h"
#include "engine/driver/Sight.h"
#include "engine/driver/TextCheck.h"
#include "engine/driver/TreeWriter.h"
#include "engine/platform/PictureFile.h"

namespace engine {
namespace {

using Kind = WindowEvent::Kind;
using Words = std::vector<std::string>;

/// Split at blanks; text in double quotes is one word, and "\n" in it a new line.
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
    } else if (quoted && c == 'n' && word.ends_with('\\')) {
      word.back() = '\n';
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

}  // namespace

Driver::Driver(Application& application, std::ostream& out) : application_(application), out_(out) {
  if (!Time::instance().isManual()) Time::instance().advance(0);
  for (const ScriptCommand& command : ScriptCommand::all()) {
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

void Driver::send(WindowEvent event, Point point) {
  const Point pixels = application_.stage().toPixels(point);
  event.x = pixels.x;
  event.y = pixels.y;
  application_.handle(event);
  if (!isOneStep_) step();
}

void Driver::wheel(Point point, double turns) {
  WindowEvent event = {Kind::Wheel};
  event.turnsUp = turns;
  send(event, point);
}

void Driver::together(const std::function<void()>& touches) {
  isOneStep_ = true;
  touches();
  isOneStep_ = false;
  step();
}

void Driver::press(int finger, Point point) {
  fingers_[finger] = point;
  send({Kind::TouchBegan, finger}, point);
}

void Driver::move(int finger, Point point) {
  fingers_[finger] = point;
  send({Kind::TouchMoved, finger}, point);
}

void Driver::lift(int finger) {
  const Point point = fingers_[finger];
  fingers_.erase(finger);
  send({Kind::TouchEnded, finger}, point);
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

std::string Driver::describeCommands() {
  std::string help;
  for (const ScriptCommand& command : ScriptCommand::all()) {
    std::string line = std::string("  ") + command.name + " " + command.values;
    line.resize(std::max<std::size_t>(line.size() + 1, 36), ' ');
    help += line + command.help + "\n";
  }
  return help;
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
