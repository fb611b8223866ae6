/*
 * Turns a tab-separated table into a flat list of assets and answers questions about them.
 * readAssetList() splits a row into nine cells, hands the kind, size, registration and frames
 * cells to a parser each, and then stores one copy of the asset for each pairing of a place with
 * an expanded name. The parsers throw without knowing their position; readAssetList() adds file
 * and line. The methods of Asset work out level, stem and edition from the stored text when asked.
 */
#include "tools/assets/list/AssetList.h"

#include <cmath>
#include <fstream>
#include <map>
#include <regex>
#include <sstream>
#include <stdexcept>

namespace assets {
namespace {

/// How far a drawing may leave a size that the list gives as "about".
constexpr double ABOUT_TOLERANCE = 0.3;

// Spaces around a part are removed, and a part of nothing but spaces becomes empty. Empty parts in
// the middle are kept, but a separator at the very end adds none: "a,,b," gives "a", "" and "b".
std::vector<std::string> split(const std::string& text, char separator) {
  std::vector<std::string> parts;
  std::stringstream stream(text);
  for (std::string part; std::getline(stream, part, separator);) {
    part.erase(0, part.find_first_not_of(' '));
    part.erase(part.find_last_not_of(' ') + 1);
    parts.push_back(part);
  }
  return parts;
}

// Resolves the leftmost range and calls itself for the ones that remain, so the leftmost varies
// slowest: "[A-B][1-2]" gives A1, A2, B1, B2. A range that runs backwards adds no name.
void expandRanges(const std::string& name, std::vector<std::string>& result) {
  static const std::regex range(R"(\[(\w+)-(\w+)\])");
  std::smatch match;
  if (!std::regex_search(name, match, range)) {
    result.push_back(name);
    return;
  }
  const std::string before = match.prefix(), after = match.suffix(), first = match[1],
                    last = match[2];
  // The first character of the range decides between letters and numbers. For letters, only the
  // first character of each bound counts.
  if (!std::isdigit(static_cast<unsigned char>(first[0]))) {
    for (char letter = first[0]; letter <= last[0]; ++letter)
      expandRanges(before + letter + after, result);
    return;
  }
  for (int number = std::stoi(first); number <= std::stoi(last); ++number) {
    std::string digits = std::to_string(number);
    // Pads to the width of the first bound, so "[08-10]" gives 08, 09, 10, while "[8-10]" gives 8,
    // 9, 10.
    if (digits.size() < first.size()) digits.insert(0, first.size() - digits.size(), '0');
    expandRanges(before + digits + after, result);
  }
}

Asset::Kind readKind(const std::string& text) {
  static const std::map<std::string, Asset::Kind> kinds{{"atlas-image", Asset::Kind::image},
                                                        {"movie", Asset::Kind::movie},
                                                        {"background", Asset::Kind::background},
                                                        {"picture", Asset::Kind::picture},
                                                        {"font", Asset::Kind::font},
                                                        {"sound", Asset::Kind::sound},
                                                        {"music", Asset::Kind::music}};
  const auto kind = kinds.find(text);
  if (kind == kinds.end()) throw std::runtime_error("no such kind: " + text);
  return kind->second;
}

// "40 x 30" is exact, "~40 x 30" is about, "within 40 x 30" is an upper limit. Other text gives
// Fit::none, with which allows() accepts any size.
ListedSize readSize(const std::string& text) {
  using Fit = ListedSize::Fit;
  if (text == "free") return {Fit::free, 32, 32};
  static const std::regex form(R"((~|within )?([\d.]+) x ([\d.]+))");
  std::smatch match;
  if (!std::regex_match(text, match, form)) return {};
  // The "~" has to be tested first, because the group also counts as matched for it; what then
  // remains matched is "within ".
  const Fit fit = match[1] == "~" ? Fit::about : match[1].matched ? Fit::within : Fit::exact;
  return {fit, std::stod(match[2]), std::stod(match[3])};
}

// "12, 8.5" sets the point itself. Text of no known form is no error: it leaves the point to the
// drawing, and registrationPoint() then returns nothing.
void readRegistration(const std::string& text, Asset& asset) {
  static const std::regex form(R"(([\d.]+), ([\d.]+))");
  std::smatch match;
  if (text == "top-left" || text == "-") {
    asset.registration = Asset::Registration::topLeft;
  } else if (text == "centre") {
    asset.registration = Asset::Registration::centre;
  } else if (std::regex_match(text, match, form)) {
    asset.registration = Asset::Registration::point;
    asset.point = {std::stod(match[1]), std::stod(match[2])};
  } else {
    asset.registration = Asset::Registration::drawn;
  }
}

// The two patterns are independent, and a cell may match both: "~24 frames; layers body, arm"
// gives 24 frames and the layers "body" and "arm". The count has to open the cell, while the
// layers may stand later and end at a semicolon. Without a match, the fields keep 0 and an empty
// list.
void readFrames(const std::string& text, Asset& asset) {
  static const std::regex count(R"(~?(\d+) frames?\b.*)"), layers(R"(\blayers ([^;]*))");
  std::smatch match;
  if (std::regex_match(text, match, count)) asset.frames = std::stoi(match[1]);
  if (std::regex_search(text, match, layers)) asset.layers = split(match[1], ',');
}

}  // namespace

bool ListedSize::allows(double drawnWidth, double drawnHeight) const {
  const auto near = [](double drawn, double listed) {
    // The tolerance is a share of the listed size, not of the drawn one: a listed 50 accepts 40,
    // which is 10 away with 15 allowed, but not 70.
    return std::abs(drawn - listed) <= listed * ABOUT_TOLERANCE;
  };
  switch (fit) {
    case Fit::exact:
      return drawnWidth == width && drawnHeight == height;
    case Fit::about:
      return near(drawnWidth, width) && near(drawnHeight, height);
    case Fit::within:
      return drawnWidth <= width && drawnHeight <= height;
    case Fit::free:
    case Fit::none:
      return true;
  }
  return false;
}

bool Asset::belongsTo(const std::string& edition) const {
  // "all" counts only as the whole cell. Otherwise the names are compared one by one, with the
  // spaces after commas already removed by split().
  if (editions == "all") return true;
  for (const std::string& name : split(editions, ',')) {
    if (name == edition) return true;
  }
  return false;
}

std::optional<Point> Asset::registrationPoint(double width, double height) const {
  switch (registration) {
    case Registration::topLeft:
      return Point{0, 0};
    case Registration::centre:
      return Point{width / 2, height / 2};
    case Registration::point:
      return point;
    case Registration::drawn:
      return std::nullopt;
  }
  return std::nullopt;
}

int Asset::level() const {
  static const std::regex form(R"(.*_(@|at)(\d)\.\w+)");
  std::smatch match;
  return std::regex_match(name, match, form) ? std::stoi(match[2]) : 0;
}

std::string Asset::stem() const {
  static const std::regex ending(R"((_(@|at)\d)?\.\w+$)");
  return std::regex_replace(name, ending, "");
}

bool Asset::isFamily() const {
  return place.find('*') != std::string::npos || name.find('*') != std::string::npos;
}

std::vector<std::string> expandNames(const std::string& names) {
  std::vector<std::string> result;
  for (const std::string& name : split(names, ',')) expandRanges(name, result);
  return result;
}

std::vector<Asset> readAssetList(const std::filesystem::path& file) {
  std::ifstream stream(file);
  if (!stream) throw std::runtime_error("cannot read " + file.string());
  std::vector<Asset> assets;
  std::string line;
  // The first line is dropped unread, which is why the count of lines starts at 2.
  std::getline(stream, line);
  for (int number = 2; std::getline(stream, line); ++number) {
    try {
      const std::vector<std::string> cells = split(line, '\t');
      // An empty last cell counts as missing, because split() adds no part after a final tab.
      if (cells.size() != 9) throw std::runtime_error("9 columns expected");
      Asset asset{.kind = readKind(cells[0]), .size = readSize(cells[3]), .editions = cells[8]};
      readRegistration(cells[4], asset);
      readFrames(cells[5], asset);
      // One Asset is reused for the whole row: only name and place change, and push_back stores a
      // copy each time.
      for (const std::string& place : split(cells[1], ';')) {
        for (const std::string& name : expandNames(cells[2])) {
          asset.name = name;
          asset.place = place;
          if (place.ends_with("/N/"))
            asset.place.replace(place.size() - 2, 1, std::to_string(asset.level()));
          assets.push_back(asset);
        }
      }
    } catch (const std::exception& error) {
      // Failed number conversions from the standard library also arrive here and leave as a
      // runtime_error with the position.
      throw std::runtime_error(file.string() + ":" + std::to_string(number) + ": " + error.what());
    }
  }
  return assets;
}

const std::vector<Edition>& allEditions() {
  static const std::vector<Edition> editions{
      {"KT", "package"}, {"LQX", "package-LQX"}, {"MQ", "package-MQ"}};
  return editions;
}

}  // namespace assets
