/*
 * Turns the text of a recipe into notes with times in seconds. linesOf joins continued lines, and
 * Reader takes them one by one: settings are stored, phrases are kept by name, and a line for an
 * instrument goes through readPart and spell to play, which appends notes counted in beats. Only
 * finish turns beats into seconds, so the tempo may stand anywhere, while a phrase must stand
 * above the lines that use it.
 */
#include "tools/assets/sound/Recipe.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <map>
#include <random>
#include <sstream>
#include <stdexcept>

#include "tools/assets/sound/Orchestra.h"

namespace assets {
namespace {

constexpr double SOFT = 0.6;   // of the strength, for notes in small letters
constexpr double LATE = 0.04;  // seconds that the loosest hand may be late

double readNumber(std::istream& words) {
  double value = 0;
  if (!(words >> value)) throw std::runtime_error("a number is missing");
  return value;
}

/// "C4", "Eb4"; A4 has 440 Hz.
double hertzOf(const std::string& name) {
  // The position of a letter is its number of semitones above C, and the spaces are the black
  // keys. An empty name is looked up as a space and so refused below.
  static const std::string STEPS = "C D EF G A B";
  const bool isFlat = name.size() == 3 && name[1] == 'b';
  const std::size_t step = STEPS.find(char(std::toupper(name.empty() ? ' ' : name[0])));
  if (step == std::string::npos || STEPS[step] == ' ' || name.size() != (isFlat ? 3 : 2) ||
      !std::isdigit(name.back()))
    throw std::runtime_error("there is no note " + name);
  const int octave = name.back() - '0';
  // A stands at 9, so C4 gives 440 * 2^(-9/12), about 261.6 Hz, and Eb4 is 6 semitones below A4,
  // about 311.1 Hz. The cast keeps the subtraction signed.
  return 440 * std::pow(2, (int(step) - isFlat - 9) / 12.0 + octave - 4);
}

struct Pitch {
  double hertz;
  double strength;
};

/// "C4+E4+g4"
std::vector<Pitch> readChord(const std::string& word) {
  std::vector<Pitch> chord;
  std::istringstream names(word);
  for (std::string name; std::getline(names, name, '+');)
    chord.push_back({hertzOf(name), std::islower(name[0]) ? SOFT : 1});
  // Keeps a chord about as strong as a single note: each of three notes gets 0.58 of its strength,
  // each of four gets half.
  for (Pitch& pitch : chord) pitch.strength /= std::sqrt(double(chord.size()));
  return chord;
}

class Reader {
 public:
  void readLine(const std::string& line) {
    const std::size_t colon = line.find(':');
    std::istringstream words(line.substr(0, colon));
    std::string first;
    if (!(words >> first)) return;
    if (first == "tempo") {
      // The tempo is in beats a minute: 120 makes a beat of half a second.
      beat_ = 60 / readNumber(words);
    } else if (first == "length" || first == "loop") {
      beats_ = readNumber(words);
      recipe_.loops = first == "loop";
    } else if (first == "room") {
      recipe_.room.level = readNumber(words);
      if (double seconds = 0; words >> seconds) recipe_.room.seconds = seconds;
    } else if (first == "loudness") {
      recipe_.loudness = readNumber(words);
    } else if (first == "hand") {
      looseness_ = readNumber(words);
    } else if (colon == std::string::npos) {
      throw std::runtime_error("a colon is missing");
    } else if (first == "phrase") {
      std::string name;
      words >> name;
      // The phrase is stored spelled out, so it may itself use phrases from above. The same name
      // again replaces the old one.
      phrases_[name] = spell(line.substr(colon + 1));
    } else {
      play(readPart(instrumentCalled(first), words), spell(line.substr(colon + 1)));
    }
  }

  // To be called once, after the last line, since it changes the notes in place and moves the
  // recipe out.
  Recipe finish() {
    if (!(beats_ > 0)) throw std::runtime_error("the length is missing");
    recipe_.seconds = beats_ * beat_;
    // The default seed makes a recipe come out the same each time.
    std::minstd_rand chance;
    const auto chanceUpTo = [&](double most) { return most * chance() / std::minstd_rand::max(); };
    for (Note& note : recipe_.notes) {
      // Notes come late but never early: a looseness of 0.5 delays them by up to 0.02 seconds and
      // takes away up to half their strength. The end is checked after the delay, which can push a
      // late note over it.
      note.start = note.start * beat_ + chanceUpTo(looseness_ * LATE);
      note.stroke.seconds *= beat_;
      note.stroke.strength *= 1 - chanceUpTo(looseness_);
      if (note.start >= recipe_.seconds) throw std::runtime_error("notes go on after the end");
    }
    return std::move(recipe_);
  }

 private:
  /// What one instrument plays, as told before the colon.
  struct Part {
    const Instrument* instrument;
    double at = 0, every = 1;  // beats
    double firstStrength = 1, lastStrength = 1;
    std::string order;  // in which a chord is broken: "1323"
    Stroke stroke;      // the rest of it
  };

  static Part readPart(const Instrument& instrument, std::istream& words) {
    Part part{.instrument = &instrument};
    for (std::string word; words >> word;) {
      if (word == "at") {
        part.at = readNumber(words);
      } else if (word == "every") {
        part.every = readNumber(words);
      } else if (word == "strength") {
        // Sets both ends, so "to" has to come after "strength" or it is overwritten.
        part.firstStrength = part.lastStrength = readNumber(words);
      } else if (word == "to") {
        part.lastStrength = readNumber(words);
      } else if (word == "side") {
        part.stroke.side = readNumber(words);
      } else if (word == "ring") {
        part.stroke.ring = readNumber(words);
      } else if (word == "broken") {
        words >> part.order;
      } else {
        throw std::runtime_error("unknown word " + word);
      }
    }
    return part;
  }

  /// The notes of a line, with those of its phrases in place of their names.
  std::vector<std::string> spell(const std::string& text) const {
    std::vector<std::string> notes;
    std::istringstream words(text);
    for (std::string word; words >> word;) {
      if (word == "|") continue;
      const std::size_t star = word.find('*');
      // "C4*3" is three notes, and a star after a phrase repeats all of it. What is no phrase
      // passes as it stands and is checked only when the chord is read.
      const int times = star == std::string::npos ? 1 : std::stoi(word.substr(star + 1));
      const auto phrase = phrases_.find(word.substr(0, star));
      for (int time = 0; time < times; ++time) {
        if (phrase == phrases_.end()) {
          notes.push_back(word.substr(0, star));
        } else {
          notes.insert(notes.end(), phrase->second.begin(), phrase->second.end());
        }
      }
    }
    return notes;
  }

  void play(Part part, const std::vector<std::string>& words) {
    // A broken chord takes one step for each character of its order: with "1323" and a step of
    // half a beat, the next word starts two beats later.
    const std::size_t steps = std::max<std::size_t>(1, part.order.size());
    std::vector<Pitch> chord;
    std::size_t sounding = 0;  // how many of the last notes a "-" prolongs
    for (std::size_t index = 0; index < words.size(); ++index) {
      const std::string& word = words[index];
      const double start = part.at + double(index * steps) * part.every;
      // Strength moves evenly over the words, rests included: from 0.4 to 1 in four words gives
      // 0.4, 0.6, 0.8 and 1. A single word keeps the first strength and avoids a division by zero.
      const double progress = words.size() < 2 ? 0 : double(index) / double(words.size() - 1);
      part.stroke.strength = std::lerp(part.firstStrength, part.lastStrength, progress);
      if (word == ".") {
        sounding = 0;
      } else if (!part.order.empty()) {
        // In a broken part "-" plays the previous chord again instead of prolonging it.
        if (word != "-") chord = readChord(word);
        playBroken(part, chord, start);
      } else if (word == "-") {
        // The last notes in the recipe are those of the latest chord, as nothing else is appended
        // meanwhile. After a rest or at the start of a line the count is 0 and nothing is
        // prolonged.
        for (auto note = recipe_.notes.end() - long(sounding); note != recipe_.notes.end(); ++note)
          note->stroke.seconds += part.every;
      } else {
        chord = readChord(word);
        for (const Pitch& pitch : chord) play(part, pitch, start);
        sounding = chord.size();
      }
    }
  }

  void playBroken(const Part& part, const std::vector<Pitch>& chord, double start) {
    for (const char place : part.order) {
      // A character below '1' wraps round to a huge index and is refused as too high; a dot is a
      // silent step.
      const std::size_t index = std::size_t(place - '1');
      if (place != '.') {
        if (index >= chord.size()) throw std::runtime_error("a chord has too few notes to break");
        play(part, chord[index], start);
      }
      start += part.every;
    }
  }

  void play(const Part& part, const Pitch& pitch, double start) {
    Stroke stroke = part.stroke;
    stroke.hertz = pitch.hertz;
    stroke.strength *= pitch.strength;
    stroke.seconds = part.every;
    recipe_.notes.push_back({part.instrument, start, stroke});
  }

  Recipe recipe_;
  // The whole length in beats; 0 until a line tells it.
  double beats_ = 0;
  double beat_ = 1;  // seconds
  double looseness_ = 0;
  std::map<std::string, std::vector<std::string>> phrases_;
};

/// Lines that begin with a space go on with the one above.
std::vector<std::pair<int, std::string>> linesOf(const std::string& text) {
  std::vector<std::pair<int, std::string>> lines;
  std::istringstream stream(text);
  int number = 0;
  for (std::string line; std::getline(stream, line);) {
    ++number;
    // Comments go before lines are joined, so one does not swallow the continuation below it. A
    // joined line keeps the number of its first.
    line = line.substr(0, line.find('#'));
    if (line.starts_with(' ') && !lines.empty()) {
      lines.back().second += line;
    } else {
      lines.emplace_back(number, line);
    }
  }
  return lines;
}

}  // namespace

Recipe Recipe::parse(const std::string& text) {
  Reader reader;
  for (const auto& [number, line] : linesOf(text)) {
    // Catches every standard exception, so a bad count from std::stoi is also reported with its
    // line.
    try {
      reader.readLine(line);
    } catch (const std::exception& error) {
      throw std::runtime_error("line " + std::to_string(number) + ": " + error.what());
    }
  }
  return reader.finish();
}

}  // namespace assets
