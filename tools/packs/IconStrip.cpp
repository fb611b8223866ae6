#include "tools/packs/IconStrip.h"

#include <algorithm>
#include <regex>
#include <sstream>

#include "tools/ReadFile.h"
#include "tools/packs/PackText.h"
#include "tools/packs/Pictures.h"
#include "tools/scenes/Scene.h"

namespace packs {
namespace {

constexpr std::size_t SQUARES = 6;
constexpr double SQUARE = 45;
constexpr double GAP = 3.4;
constexpr double PICTURE = 576;
constexpr double DETAIL = PICTURE / 3;

/// What a drawing says that it is about, else its middle.
engine::Point focusOf(const std::string& svg) {
  static const std::string KEY = "data-focus=\"";
  const std::size_t found = svg.find(KEY);
  engine::Point focus{PICTURE / 2, PICTURE / 2};
  if (found != std::string::npos)
    std::istringstream(svg.substr(found + KEY.size(), 32)) >> focus.x >> focus.y;
  return focus;
}

/// The nearest place around which the picture fills its square.
engine::Point keepInside(engine::Point middle) {
  const auto inside = [](double at) { return std::clamp(at, DETAIL / 2, PICTURE - DETAIL / 2); };
  return {inside(middle.x), inside(middle.y)};
}

/// What a drawing holds, under names that no other drawing has.
std::string insideOf(const std::string& svg, const std::string& prefix) {
  const std::size_t begin = svg.find('>', svg.find("<svg")) + 1;
  const std::string inside = svg.substr(begin, svg.rfind("</svg>") - begin);
  static const std::regex name("( id=\"|url\\(#|href=\"#)");
  return std::regex_replace(inside, name, "$1" + prefix);
}

}  // namespace

IconStrip::IconStrip(const std::filesystem::path& text, const std::filesystem::path& art)
    : art_(art) {
  const PackText pack = readPackText(text);
  for (const PuzzleText& puzzle : pack.puzzles) {
    const auto* jigsaw = std::get_if<Jigsaw>(&puzzle.content);
    if (!jigsaw || details_.size() == SQUARES) continue;
    details_.push_back(
        {findJigsawPicture(pack.id, art, puzzle.line, jigsaw->picture), jigsaw->detail});
  }
}

std::vector<std::filesystem::path> IconStrip::sources() const {
  std::vector<std::filesystem::path> sources;
  bool hasRecipes = false;
  for (const Detail& detail : details_) {
    sources.push_back(detail.source);
    hasRecipes = hasRecipes || detail.source.extension() != ".svg";
  }
  if (hasRecipes) {
    const auto things = scenes::Things::filesIn(art_);
    sources.insert(sources.end(), things.begin(), things.end());
  }
  return sources;
}

std::string IconStrip::draw() const {
  std::ostringstream svg;
  svg << "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 "
      << SQUARES * (SQUARE + GAP) - GAP << ' ' << SQUARE << "\">\n"
      << "<path fill=\"#FFFDF8\" d=\"M0 0h300v" << SQUARE << "h-300Z\"/>\n";
  std::optional<scenes::Things> things;  // takes a while to read
  const auto read = [&](const std::filesystem::path& source) {
    if (source.extension() == ".svg") return tools::readFile(source);
    if (!things) things = scenes::Things::read(art_);
    return scenes::paintFile(source, *things);
  };
  for (std::size_t i = 0; i < details_.size(); ++i) {
    const std::string drawing = read(details_[i].source);
    const engine::Point middle = keepInside(details_[i].middle.value_or(focusOf(drawing)));
    svg << "<svg x=\"" << static_cast<double>(i) * (SQUARE + GAP) << "\" width=\"" << SQUARE
        << "\" height=\"" << SQUARE << "\" viewBox=\"" << middle.x - DETAIL / 2 << ' '
        << middle.y - DETAIL / 2 << ' ' << DETAIL << ' ' << DETAIL << "\">\n"
        << insideOf(drawing, "part" + std::to_string(i) + "-") << "</svg>\n";
  }
  svg << "</svg>\n";
  return svg.str();
}

}  // namespace packs
