#include "main/Options.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <map>

#include "debug/Debug.h"
#include "engine/base/Calendar.h"
#include "engine/base/Text.h"
#include "engine/data/WebAddress.h"
#include "game/JigsawSizes.h"
#include "gamemodes/GameModeTypes.h"
#include "locaisation/Languages.h"

namespace tarso {
namespace {

struct Option {
  const char* value;  ///< how its value looks in the help; none: a switch
  const char* help;
  bool scripted;
  bool (*read)(Options& options, const std::string& value);
  int words = 1;  ///< of its value
};

bool readEdition(Options& options, const std::string& value) {
  options.edition = value;
  return value == "KT" || value == "LQX" || value == "MQ";
}

/// Those that the settings offer: Japanese has few texts yet.
bool readLanguage(Options& options, const std::string& value) {
  options.language = value;
  const auto& offered = Languages::ALL_LANGUAGES;
  return std::find(offered.begin(), offered.end(), value) != offered.end();
}

bool readSize(Options& options, const std::string& value) {
  int end = 0;
  const int read = std::sscanf(value.c_str(), "%dx%d%n", &options.width, &options.height, &end);
  return read == 2 && end == static_cast<int>(value.size()) && options.width > 0 &&
         options.height > 0 && options.width <= 8192 && options.height <= 8192;
}

bool readData(Options& options, const std::string& value) {
  options.data = value;
  return !value.empty();
}

/// By the name under which requests ask it, since it tells by that name where pictures lie.
bool readServer(Options& options, const std::string& value) {
  options.server =
      engine::WebAddress::withoutUsualPort(value.substr(0, value.find_last_not_of('/') + 1));
  return engine::WebAddress::parse(value).has_value();
}

bool readPuzzle(Options& options, const std::string& value) {
  const std::size_t blank = value.find(' ');
  options.packId = value.substr(0, blank);
  const std::string index = blank == std::string::npos ? "" : value.substr(blank + 1);
  char* end = nullptr;
  options.puzzleIndex = static_cast<int>(std::strtoul(index.c_str(), &end, 10));
  return !options.packId.empty() && !index.empty() && *end == '\0' && options.puzzleIndex >= 0;
}

/// Such as "rotation 5", "blitz-mirror" or "patience".
bool readJigsaw(Options& options, const std::string& value) {
  const std::vector<std::string> words = engine::split(value, ' ');
  if (words.size() < 2 || words.size() > 3) return false;
  options.edition = "MQ";
  options.jigsawPicture = words[0];
  options.jigsawMode = words[1];
  const auto isKnown = [](const std::string& type) {
    if (type == GameModeTypes::GOLDEN) return false;  // its pieces have no way out of their shells
    const auto& types = GameModeTypes::ALL_TYPES;
    return std::find(types.begin(), types.end(), type) != types.end();
  };
  const std::vector<std::string> types = engine::split(words[1], '-');
  if (!std::all_of(types.begin(), types.end(), isKnown)) return false;
  if (words.size() == 2) return true;
  options.jigsawSize = std::atoi(words[2].c_str());
  return hasJigsawTemplates(options.jigsawSize);
}

bool readTestMode(Options& options, const std::string& value) {
  char* end = nullptr;
  options.testMode = static_cast<int>(std::strtoul(value.c_str(), &end, 10));
  return *end == '\0' && options.testMode > Debug::NO_TESTING &&
         options.testMode <= Debug::TESTING_REGION_TOOLTIP_PARSING;
}

bool readSeed(Options& options, const std::string& value) {
  char* end = nullptr;
  options.seed = std::strtoul(value.c_str(), &end, 10);
  return !value.empty() && *end == '\0';
}

bool readTime(Options& options, const std::string& value) {
  engine::LocalTime time;
  int end = 0;
  const int read = std::sscanf(value.c_str(), "%d-%d-%d %d:%d%n", &time.year, &time.month,
                               &time.day, &time.hour, &time.minute, &end);
  --time.month;
  options.wallMilliseconds = engine::millisecondsOf(time);
  return read == 5 && end == static_cast<int>(value.size());
}

const std::map<std::string, Option>& allOptions() {
  static const std::map<std::string, Option> options = {
      {"--edition", {"KT|LQX|MQ", "the edition to play", false, readEdition}},
      {"--language",
       {"English|French|German|Spanish|Chinese|Brazilian|Italian", "with --edition MQ alone", false,
        readLanguage}},
      {"--size", {"WIDTHxHEIGHT", "the window's size in pixels", false, readSize}},
      {"--data", {"FOLDER", "where the player's data lies", false, readData}},
      {"--server",
       {"ADDRESS", "shares players' puzzles with others, through their tarso-server", false,
        readServer}},
      {"--puzzle",
       {"PACK PLACE", "opens a puzzle of a pack, counted from 0", false, readPuzzle, 2}},
      {"--jigsaw",
       {"PICTURE \"MODE [SIZE]\"",
        "cuts a picture of the jigsaw edition's starter pack: australia \"rotation 5\"", false,
        readJigsaw, 2}},
      {"--test",
       {"1..24", "begins in one of the screens or puzzles for developers", false, readTestMode}},
      {"--gallery",
       {nullptr, "widgets and effects to look at and try", false,
        [](Options& options, const std::string&) { return options.gallery = true; }}},
      {"--author",
       {nullptr, "to write the puzzles of packs, once admin mode is on", false,
        [](Options& options, const std::string&) { return options.author = true; }}},
      {"--adverts",
       {nullptr, "adverts too, as plain cards", false,
        [](Options& options, const std::string&) { return options.adverts = true; }}},
      {"--help",
       {nullptr, "this list", false,
        [](Options& options, const std::string&) { return options.help = true; }}},
      {"--seed", {"NUMBER", "makes chance repeat itself", true, readSeed}},
      {"--at", {"\"2026-12-31 12:00\"", "the time at which the run begins", true, readTime}}};
  return options;
}

}  // namespace

std::optional<Options> parseOptions(const std::vector<std::string>& words, bool scripted,
                                    std::string& error) {
  Options options;
  for (std::size_t i = 0; i < words.size(); ++i) {
    const auto found = allOptions().find(words[i]);
    if (found == allOptions().end()) {
      if (words[i].find("://") != std::string::npos) {
        options.link = words[i];
        continue;
      }
      if (scripted && options.script.empty() && !words[i].starts_with("--")) {
        options.script = words[i];
        continue;
      }
      error = "unknown option: " + words[i];
      return std::nullopt;
    }
    const Option& option = found->second;
    if (option.scripted && !scripted) {
      error = words[i] + " is for scripted runs";
      return std::nullopt;
    }
    std::string value;
    for (int word = 0; option.value && word < option.words && i + 1 < words.size(); ++word) {
      value += (word > 0 ? " " : "") + words[++i];
    }
    if (!option.read(options, value)) {
      error = found->first + " takes " + (option.value ? option.value : "nothing");
      return std::nullopt;
    }
  }
  if (!options.language.empty() && options.edition != "MQ") {
    error = "the other editions speak English alone: --language needs --edition MQ";
    return std::nullopt;
  }
  if (options.author && options.edition == "MQ") {
    error = "--author is for the word editions";
    return std::nullopt;
  }
  return options;
}

std::string describeOptions(bool scripted) {
  std::string help;
  for (const auto& [name, option] : allOptions()) {
    if (option.scripted && !scripted) continue;
    std::string line = "  " + name + (option.value ? std::string(" ") + option.value : "");
    line.resize(std::max<std::size_t>(line.size() + 1, 36), ' ');
    help += line + option.help + "\n";
  }
  return help;
}

}  // namespace tarso
