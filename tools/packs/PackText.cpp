#include "tools/packs/PackText.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Calendar.h"
#include "engine/base/Text.h"
#include "utils/StringUtils.h"

namespace packs {
namespace {

using tarso::StringUtils;

int readNumber(const Line& line, const std::string& text) {
  int number = 0;
  const char* end = text.data() + text.size();
  const auto read = std::from_chars(text.data(), end, number);
  if (read.ec != std::errc() || read.ptr != end || number < 0) {
    throw Refusal(line.number, "\"" + text + "\" is no number");
  }
  return number;
}

std::vector<std::string> readList(const std::string& text) {
  std::vector<std::string> list;
  for (const std::string& entry : engine::split(text, ',')) {
    list.push_back(StringUtils::trim(entry));
  }
  return list;
}

double readDay(const Line& line, const std::string& text) {
  const auto parts = engine::split(text, '-');
  if (parts.size() != 3) throw Refusal(line.number, "A day looks like 2026-12-31");
  return engine::millisecondsOf({.year = readNumber(line, parts[0]),
                                 .month = readNumber(line, parts[1]) - 1,
                                 .day = readNumber(line, parts[2])});
}

/// "standard 8, rotation-mirror 5, patience"
std::vector<ModeText> readModes(const Line& line, const std::string& text) {
  std::vector<ModeText> modes;
  for (const std::string& mode : readList(text)) {
    const std::size_t blank = mode.find(' ');
    modes.push_back({mode.substr(0, blank)});
    if (blank != std::string::npos) {
      modes.back().size = readNumber(line, StringUtils::trim(mode.substr(blank)));
    }
  }
  return modes;
}

void readWordDetail(const Line& line, PuzzleText& puzzle) {
  const Pair detail = splitDetail(line);
  if (detail.key == "mystery") {
    puzzle.mystery = detail.value;
  } else if (detail.key == "picture") {
    puzzle.cluePicture = detail.value;
  } else if (detail.key == "results") {
    puzzle.results = detail.value;
  } else {
    throw Refusal(line.number, "A word puzzle has no \"" + detail.key + "\"");
  }
}

void readBlock(const Block& block, PuzzleText& puzzle, Answers&) {
  for (const Line& line : block) {
    if (!line.isBlank()) readWordDetail(line, puzzle);
  }
}

/// The drawings of a puzzle that is cut by hand, and where its groups start.
void readBlock(const Block& block, PuzzleText& puzzle, HandCut& cut) {
  std::vector<std::string>* drawing = &cut.letters;
  for (const Line& line : block) {
    const std::string text = StringUtils::trim(line.text);
    if (text.empty()) {
      if (!cut.letters.empty()) drawing = &cut.groups;
    } else if (text.starts_with("start:")) {
      const Pair start = splitPair({line.number, text.substr(6)}, "=");
      const auto cell = readList(start.value);
      if (readNumber(line, start.key) != static_cast<int>(cut.starts.size()) || cell.size() != 2) {
        throw Refusal(line.number, "Starts are written in order, with a row and a column each");
      }
      cut.starts.emplace_back(readNumber(line, cell[0]), readNumber(line, cell[1]));
    } else if (text.find(':') != std::string::npos) {
      readWordDetail(line, puzzle);
    } else {
      drawing->push_back(text);
    }
  }
}

void readBlock(const Block& block, PuzzleText& puzzle, Jigsaw& jigsaw) {
  for (const Line& line : block) {
    if (line.isBlank()) continue;
    const Pair detail = splitDetail(line);
    if (detail.key == "picture") {
      jigsaw.picture = detail.value;
    } else if (detail.key == "size") {
      jigsaw.size = readNumber(line, detail.value);
    } else if (detail.key == "region") {
      jigsaw.region = detail.value;
    } else if (detail.key == "detail") {
      const auto place = readList(detail.value);
      if (place.size() != 2) throw Refusal(line.number, "A detail is at x, y");
      jigsaw.detail =
          engine::Point{double(readNumber(line, place[0])), double(readNumber(line, place[1]))};
    } else if (detail.key == "modes") {
      jigsaw.modes = readModes(line, detail.value);
    } else if (detail.key == "results") {
      puzzle.results = detail.value;
    } else {
      throw Refusal(line.number, "A jigsaw has no \"" + detail.key + "\"");
    }
  }
}

PuzzleText readPuzzle(const Line& first, const Pair& pair, const Block& block) {
  PuzzleText puzzle{first.number, pair.value};
  if (pair.key == "grid") {
    puzzle.content = HandCut();
  } else if (pair.key == "jigsaw") {
    puzzle.content = Jigsaw();
  } else {
    puzzle.clue = pair.key;
    puzzle.content = Answers{readList(pair.value)};
  }
  std::visit([&](auto& content) { readBlock(block, puzzle, content); }, puzzle.content);
  return puzzle;
}

}  // namespace

PackText readPackText(const std::filesystem::path& file) {
  PackText pack{.id = file.stem().string()};
  const std::vector<Line> lines = readLines(file);
  for (auto line = lines.begin(); line != lines.end(); ++line) {
    if (line->isBlank()) continue;
    if (line->isIndented()) throw Refusal(line->number, "Nothing begins here that could go on");

    const Pair pair = splitPair(*line, ":");
    if (pair.key == "name") {
      pack.name = pair.value;
    } else if (pair.key == "modified") {
      pack.modified = readDay(*line, pair.value);
    } else {
      const Block block = blockBelow(lines, line);
      pack.puzzles.push_back(readPuzzle(*line, pair, block));
      line += static_cast<std::ptrdiff_t>(block.size());
    }
  }
  if (pack.modified == 0) throw Refusal(1, "A pack needs the day on which it was modified");
  return pack;
}

}  // namespace packs
