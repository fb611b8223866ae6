#include "tools/scenes/things/Things.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <memory>
#include <sstream>
#include <stdexcept>

#include "tools/scenes/Light.h"
#include "tools/scenes/LookUp.h"
#include "tools/scenes/shapes/Shapes.h"
#include "tools/scenes/things/Panes.h"
#include "tools/scenes/things/Prints.h"
#include "tools/scenes/things/Stencil.h"

namespace scenes {
namespace {

bool isPale(const std::string& colour) {
  return std::stoi(colour.substr(3, 2), nullptr, 16) > 195;  // its green
}

std::vector<std::filesystem::path> drawingsIn(const std::filesystem::path& art) {
  std::vector<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(art / "things")) {
    if (entry.is_regular_file()) files.push_back(entry);
  }
  std::sort(files.begin(), files.end());
  return files;
}

}  // namespace

std::vector<std::filesystem::path> Things::filesIn(const std::filesystem::path& art) {
  std::vector<std::filesystem::path> files = drawingsIn(art);
  for (const std::filesystem::path& file : Atlas::filesIn(art)) files.push_back(file);
  return files;
}

Things Things::read(const std::filesystem::path& art) {
  Things result(art);
  for (const std::filesystem::path& file : drawingsIn(art)) result.addFile(file);
  for (const auto& [name, one] : result.things_) {
    try {
      result.check(one, {name});
    } catch (const std::exception& error) {
      throw std::runtime_error(one.place + ": " + error.what());
    }
  }
  return result;
}

void Things::check(const Thing& thing, const std::set<std::string>& within) const {
  if (thing.steps.empty()) throw std::runtime_error("a thing without a line");
  for (const Step& step : thing.steps) {
    if (step.thing.empty()) continue;
    std::set<std::string> deeper = within;
    if (!deeper.insert(step.thing).second) throw std::runtime_error(step.thing + " uses itself");
    check(called(step.thing), deeper);
  }
}

void Things::addFile(const std::filesystem::path& file) {
  std::ifstream stream(file);
  if (!stream) throw std::runtime_error("cannot read " + file.string());
  Thing* thing = nullptr;
  int number = 0;
  for (std::string line; std::getline(stream, line);) {
    ++number;
    if (line.empty() || line[0] == '#') continue;
    const std::string place = file.string() + ":" + std::to_string(number);
    try {
      if (line[0] != ' ') {
        std::istringstream words(line);
        std::string name;
        words >> name;
        thing = &things_[name];
        if (!(words >> thing->size) || thing->size <= 0 || !thing->place.empty())
          throw std::runtime_error("a new NAME SIZE expected");
        thing->place = place;
        std::string note;
        words >> note;
        thing->swims = note == "sea";
        if (!note.empty() && !thing->swims) checkPaint(thing->fur = note);
      } else {
        if (!thing) throw std::runtime_error("a NAME SIZE expected before");
        thing->steps.push_back(readStep(line, atlas_));
        thing->hasWhite |= thing->steps.back().colour == "white";
      }
    } catch (const std::exception& error) {
      throw std::runtime_error(place + ": " + error.what());
    }
  }
}

const Things::Thing& Things::called(const std::string& name) const {
  return lookUp(things_, name, "nothing is called ");
}

void Things::draw(Sheet& sheet, Chance& chance, const std::string& name, const std::string& tint,
                  double part) const {
  draw(sheet, chance, name, Paints::choose(chance, called(name).fur, tint, part));
}

void Things::draw(Sheet& sheet, Chance& chance, const std::string& name, const Light& light,
                  double haze) const {
  draw(sheet, chance, name, light.night ? light.sky : light.haze,
       (light.night ? 0.17 : 0.07) + haze);
}

void Things::draw(Sheet& sheet, Chance& chance, const std::string& name, Paints paints) const {
  const Thing& thing = called(name);
  paints.hasWhite = thing.hasWhite;
  std::unique_ptr<Sheet::Frame> window;
  const auto draw = [&](const Step& step, int turn) {
    if (step.thing.empty()) {
      lay(sheet, chance, step, paints);
    } else {
      put(sheet, chance, step, paints, std::size_t(turn));
    }
  };
  for (const Step& step : thing.steps) {
    if (step.way == Step::window) {
      window.reset();  // the one before
      window.reset(new Sheet::Frame(sheet.within(step.path)));
    } else if (step.times == 1) {
      draw(step, 0);
    } else {
      for (int turn = 0; turn < step.times; ++turn) {
        const auto frame = sheet.around(step.hub, step.first + step.spread * turn);
        draw(step, turn);
      }
    }
  }
}

void Things::lay(Sheet& sheet, Chance& chance, const Step& step, const Paints& paints) {
  constexpr double HEIGHT = 1.2, EDGE = 2;
  const double tone = step.tone + (step.isMottled ? chance.between(-0.16, 0.3) : 0);
  const std::string colour = paints.of(step.colour, tone);
  if (step.way == Step::hole) {  // the paper lies deeper, so that the rim throws its shade on it
    sheet.print(step.path, toned(colour, -0.4));
    const auto rim = sheet.within(step.path);
    const auto below = sheet.at(3.5, 2.8);
    sheet.print(step.path, colour);
  } else if (step.way == Step::edged) {
    const std::string gold = paints.of("gold");
    sheet.cut(step.path, gold, HEIGHT);
    sheet.trace(step.path, gold, EDGE);
    sheet.print(step.path, colour);
  } else if (step.way == Step::cut) {
    sheet.cut(step.path, colour, HEIGHT);
  } else {
    sheet.print(step.path, colour, step.way == Step::faint ? 0.35 : 1);
  }
  if (step.paneWidth > 0) {
    const auto inside = sheet.within(step.path);
    for (const Line& pane : panesOf(chance, step.around, step.paneWidth, step.paneHeight))
      sheet.cut(polygon(pane), toned(colour, chance.between(-0.14, 0.22)), HEIGHT);
  }
  if (step.isPrinted) {
    const std::string ink = paints.of(isPale(colour) ? "any2" : "white");
    sheet.dye(step.path, ink, chance.upTo(countPrints() - 1));
  }
}

void Things::put(Sheet& sheet, Chance& chance, const Step& step, const Paints& paints,
                 std::size_t turn) const {
  constexpr double LOOSE = 1.0 / 6;  // of the turn of leaves
  const double scale = std::abs(step.scale),
               rise = step.way == Step::stand ? called(step.thing).size * scale : 0;
  for (const auto& [x, y, loose] : step.places) {
    const auto frame = sheet.at(x, y - rise, scale, step.turn + LOOSE * std::remainder(loose, 360),
                                step.scale < 0 ? -1 : 1);
    Paints own = step.way == Step::join
                     ? paints
                     : Paints::choose(chance, called(step.thing).fur, paints.tint, paints.part);
    if (!step.colours.empty())
      own.own = paints.of(step.colours[turn++ % step.colours.size()], step.tone);
    draw(sheet, chance, step.thing, own);
  }
}

}  // namespace scenes
