#include "tools/assets/library/Movie.h"

#include <cmath>
#include <nlohmann/json.hpp>
#include <numbers>
#include <sstream>
#include <stdexcept>

#include "tools/ReadFile.h"

namespace assets {
namespace {

using Pose = Movie::Pose;
using Keyframe = Movie::Keyframe;

double readNumber(std::istream& words) {
  double value = 0;
  if (!(words >> value)) throw std::runtime_error("a number is missing");
  return value;
}

std::string readWord(std::istream& words) {
  std::string word;
  if (!(words >> word)) throw std::runtime_error("a word is missing");
  return word;
}

void readEase(std::istream& words, Keyframe& keyframe) {
  const std::string word = readWord(words);
  if (word == "both") {
    keyframe.easeBoth = true;
  } else if (word == "in" || word == "out") {
    keyframe.ease = word == "in" ? 1 : -1;
  } else {
    std::istringstream number(word);
    keyframe.ease = readNumber(number);
  }
}

void readScale(std::istream& words, Pose& pose) {
  pose.scaleX = pose.scaleY = readNumber(words);
  const std::streampos mark = words.tellg();
  if (double second = 0; words >> second) {
    pose.scaleY = second;
  } else {
    words.clear();
    words.seekg(mark);
  }
}

/// `keyframe` comes with what its forerunner left; the words say what changes.
void readChanges(std::istream& words, Keyframe& keyframe) {
  for (std::string word; words >> word;) {
    Pose& pose = keyframe.pose;
    if (word == "show") {
      keyframe.symbol = readWord(words);
    } else if (word == "hide") {
      keyframe.symbol.clear();
    } else if (word == "at") {
      pose.x = readNumber(words);
      pose.y = readNumber(words);
    } else if (word == "scale") {
      readScale(words, pose);
    } else if (word == "turn") {
      pose.turn = readNumber(words) * std::numbers::pi / 180;
    } else if (word == "alpha") {
      pose.alpha = readNumber(words);
    } else if (word == "ease") {
      readEase(words, keyframe);
    } else if (word == "hold") {
      keyframe.hold = true;
    } else if (word == "label") {
      keyframe.label = readWord(words);
    } else {
      throw std::runtime_error("unknown word " + word);
    }
  }
}

double eased(double part, double ease) {
  const double strength = std::abs(ease);
  const double curve = ease < 0 ? 1 - (1 - part) * (1 - part) : part * part;
  return strength * curve + (1 - strength) * part;
}

Pose between(const Pose& from, const Pose& to, double part) {
  const auto mix = [part](double a, double b) { return a + (b - a) * part; };
  return {mix(from.x, to.x),           mix(from.y, to.y),       mix(from.scaleX, to.scaleX),
          mix(from.scaleY, to.scaleY), mix(from.turn, to.turn), mix(from.alpha, to.alpha)};
}

/// The format eases one way only, so a movement that is soft at both ends becomes two halves.
std::vector<Keyframe> splitSoftMovements(const std::vector<Keyframe>& keyframes) {
  std::vector<Keyframe> result;
  for (std::size_t index = 0; index < keyframes.size(); ++index) {
    Keyframe first = keyframes[index];
    const bool last = index + 1 == keyframes.size();
    if (!first.easeBoth || last || keyframes[index + 1].frame - first.frame < 2) {
      result.push_back(first);
      continue;
    }
    const Keyframe& next = keyframes[index + 1];
    Keyframe second = first;
    second.frame = (first.frame + next.frame) / 2;
    // With an odd number of frames the halves differ by one; the turning point shifts so that the
    // speed stays the same on both sides of it.
    const double turningPoint = double(second.frame - first.frame) / (next.frame - first.frame);
    second.pose = between(first.pose, next.pose, turningPoint);
    second.label.clear();
    first.ease = 1;
    second.ease = -1;
    result.push_back(first);
    result.push_back(second);
  }
  return result;
}

/// A keyframe at the end of the movie is never shown: its movement ends on the last frame instead,
/// one step short of it, and with the same speed all the way.
void closeAtEnd(std::vector<Keyframe>& keyframes, int length) {
  if (keyframes.size() < 2 || keyframes.back().frame < length) return;
  const Keyframe goal = keyframes.back();
  keyframes.pop_back();
  Keyframe& start = keyframes.back();
  const int duration = length - start.frame;
  if (start.hold || duration < 2) return;
  const double part = double(duration - 1) / duration;
  const double reached = eased(part, start.ease);
  Keyframe end = start;
  end.frame = length - 1;
  end.pose = between(start.pose, goal.pose, reached);
  end.ease = 0;
  end.label.clear();
  // The same curve, cut off at `part` and stretched to a whole one.
  start.ease *= part * part / reached;
  keyframes.push_back(end);
}

nlohmann::ordered_json describeKeyframe(const Keyframe& keyframe, int duration,
                                        const std::map<std::string, Point>& origins) {
  const auto tidy = [](double value) { return std::round(value * 1e4) / 1e4; };
  nlohmann::ordered_json entry{{"index", keyframe.frame}, {"duration", duration}};
  if (!keyframe.label.empty()) entry["label"] = keyframe.label;
  if (keyframe.symbol.empty()) return entry;
  const Pose& pose = keyframe.pose;
  entry["ref"] = keyframe.symbol;
  if (const auto origin = origins.find(keyframe.symbol); origin != origins.end()) {
    if (origin->second.x != 0 || origin->second.y != 0)
      entry["pivot"] = {origin->second.x, origin->second.y};
  }
  if (pose.x != 0 || pose.y != 0) entry["loc"] = {tidy(pose.x), tidy(pose.y)};
  if (pose.scaleX != 1 || pose.scaleY != 1) entry["scale"] = {tidy(pose.scaleX), tidy(pose.scaleY)};
  if (pose.turn != 0) entry["skew"] = {tidy(pose.turn), tidy(pose.turn)};
  if (pose.alpha != 1) entry["alpha"] = tidy(pose.alpha);
  if (keyframe.hold) entry["tweened"] = false;
  if (keyframe.ease != 0) entry["ease"] = tidy(keyframe.ease);
  return entry;
}

}  // namespace

Movie Movie::parse(const std::string& text) {
  Movie movie;
  int stretch = 1;  // library frames for each frame of the text
  int number = 0;
  std::istringstream lines(text);
  for (std::string line; std::getline(lines, line);) {
    ++number;
    std::istringstream words(line.substr(0, line.find('#')));
    std::string first;
    if (!(words >> first)) continue;
    try {
      if (first == "length") {
        movie.length_ = int(readNumber(words)) * stretch;
      } else if (first == "rate") {
        const int rate = int(readNumber(words));
        if (rate < 1 || FRAME_RATE % rate != 0 || movie.length_ != 0) {
          throw std::runtime_error("rate must divide 60 and stand first");
        }
        stretch = FRAME_RATE / rate;
      } else if (first == "layer") {
        movie.layers_.push_back({readWord(words), {}});
      } else {
        if (movie.layers_.empty()) throw std::runtime_error("a keyframe needs a layer");
        std::vector<Keyframe>& keyframes = movie.layers_.back().keyframes;
        Keyframe keyframe;
        if (!keyframes.empty()) {
          keyframe.symbol = keyframes.back().symbol;
          keyframe.pose = keyframes.back().pose;
        }
        std::istringstream frame(first);
        keyframe.frame = int(readNumber(frame)) * stretch;
        if (keyframe.frame > movie.length_ ||
            (!keyframes.empty() && keyframe.frame <= keyframes.back().frame)) {
          throw std::runtime_error("keyframes rise up to the length of the movie");
        }
        readChanges(words, keyframe);
        keyframes.push_back(keyframe);
      }
    } catch (const std::exception& error) {
      throw std::runtime_error("line " + std::to_string(number) + ": " + error.what());
    }
  }
  if (movie.length_ < 1) throw std::runtime_error("a movie needs a length");
  for (Layer& layer : movie.layers_) {
    if (layer.keyframes.empty()) throw std::runtime_error("layer " + layer.name + " is empty");
    if (layer.keyframes.front().frame > 0)
      layer.keyframes.insert(layer.keyframes.begin(), Keyframe{});
    layer.keyframes = splitSoftMovements(layer.keyframes);
    closeAtEnd(layer.keyframes, movie.length_);
  }
  return movie;
}

Movie Movie::read(const std::filesystem::path& file) {
  const std::string text = tools::readFile(file);
  try {
    return parse(text);
  } catch (const std::exception& error) {
    throw std::runtime_error(file.string() + ": " + error.what());
  }
}

std::set<std::string> Movie::symbols() const {
  std::set<std::string> names;
  for (const Layer& layer : layers_) {
    for (const Keyframe& keyframe : layer.keyframes) {
      if (!keyframe.symbol.empty()) names.insert(keyframe.symbol);
    }
  }
  return names;
}

nlohmann::ordered_json Movie::describe(const std::string& id,
                                       const std::map<std::string, Point>& origins) const {
  nlohmann::ordered_json layers = nlohmann::ordered_json::array();
  for (const Layer& layer : layers_) {
    nlohmann::ordered_json keyframes = nlohmann::ordered_json::array();
    for (std::size_t index = 0; index < layer.keyframes.size(); ++index) {
      const int end =
          index + 1 < layer.keyframes.size() ? layer.keyframes[index + 1].frame : length_;
      keyframes.push_back(
          describeKeyframe(layer.keyframes[index], end - layer.keyframes[index].frame, origins));
    }
    layers.push_back({{"name", layer.name}, {"keyframes", std::move(keyframes)}});
  }
  return {{"id", id}, {"layers", std::move(layers)}};
}

}  // namespace assets
