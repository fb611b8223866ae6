#include "tools/scenes/things/Step.h"

#include <algorithm>
#include <map>
#include <sstream>
#include <stdexcept>

#include "tools/scenes/LookUp.h"
#include "tools/scenes/Numbers.h"
#include "tools/scenes/things/Paints.h"

namespace scenes {
namespace {

const std::map<std::string, double> TONES = {{"dim", -0.24}, {"pale", 0.45}};

void readPlace(Step& step, std::istringstream& words) {
  double x = 0, y = 0;
  if (!(words >> step.thing >> x >> y))
    throw std::runtime_error("THING X Y [SCALE [TURN [COLOUR,COLOUR... [TONE]]]] expected");
  for (Shift& place : step.places) place = {place.x + x, place.y + y, place.turn};
  std::string scale = "1", turn = "0", colours, tone;
  words >> scale >> turn >> colours >> tone;
  step.scale = readNumber(scale);
  step.turn = readNumber(turn);
  std::istringstream names(colours);
  for (std::string name; std::getline(names, name, ',');) {
    checkPaint(name);
    step.colours.push_back(name);
  }
  if (!tone.empty()) step.tone = lookUp(TONES, tone, "no tone is called ");
}

/// False for a word that doesn't tell how a line's shapes look.
bool readManner(Step& step, const std::string& word, std::istringstream& words) {
  static const std::map<std::string, Step::Way> PAPERS = {
      {"flat", Step::flat}, {"faint", Step::faint}, {"hole", Step::hole}, {"edged", Step::edged}};
  static const std::map<std::string, bool Step::*> NOTES = {
      {"mottled", &Step::isMottled}, {"printed", &Step::isPrinted}, {"both", &Step::isMirrored}};
  if (PAPERS.contains(word)) {
    step.way = PAPERS.at(word);
  } else if (TONES.contains(word)) {
    step.tone = TONES.at(word);
  } else if (NOTES.contains(word)) {
    step.*NOTES.at(word) = true;
  } else if (word == "panes") {
    if (!(words >> step.paneWidth >> step.paneHeight) ||
        std::min(step.paneWidth, step.paneHeight) < 1)
      throw std::runtime_error("panes WIDTH HEIGHT expected");
  } else if (word == "fan") {
    if (!(words >> step.times >> step.spread >> step.hub.x >> step.hub.y) || step.times < 1)
      throw std::runtime_error("fan COUNT DEGREES X Y expected");
    step.first = -step.spread * (step.times - 1) / 2;
  } else if (word == "ring") {
    if (!(words >> step.times >> step.hub.x >> step.hub.y) || step.times < 1)
      throw std::runtime_error("ring COUNT X Y expected");
    step.spread = 360.0 / step.times;
  } else if (isRepeat(word)) {
    step.places = readRepeats(word, words, step.places);
  } else {
    return false;
  }
  return true;
}

}  // namespace

Step readStep(const std::string& line, const Atlas& atlas) {
  static const std::map<std::string, Step::Way> WAYS = {
      {"window", Step::window}, {"use", Step::use}, {"join", Step::join}, {"stand", Step::stand}};
  std::istringstream words(line);
  Step step;
  words >> step.colour;
  if (WAYS.contains(step.colour)) {
    step.way = WAYS.at(step.colour);
  } else {
    checkPaint(step.colour);
  }
  std::streampos start = words.tellg();
  for (std::string word; words >> word && readManner(step, word, words);) start = words.tellg();
  words.clear();
  words.seekg(start);
  if (step.way == Step::use || step.way == Step::join || step.way == Step::stand) {
    readPlace(step, words);
  } else {
    step.path = readShapes(words, step.isMirrored, step.places, atlas);
    if (step.paneWidth > 0) step.around = boundsOf(line.substr(std::size_t(start)));
  }
  return step;
}

}  // namespace scenes
