#include "tools/packs/NewsFile.h"

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "tools/packs/TextLines.h"

namespace packs {
namespace {

using engine::Json;
using std::filesystem::path;

constexpr std::size_t LONGEST_TITLE = 24;
constexpr std::size_t LONGEST_BODY = 130;  // three lines below the picture
constexpr char SHOW_PUZZLES[] = "show_puzzles";

void checkSource(const Line& line, const path& source) {
  if (!std::filesystem::exists(source)) {
    throw Refusal(line.number, "There is no " + source.string());
  }
}

void checkLongest(const Line& line, const std::string& text, std::size_t longest) {
  if (engine::characterCount(text) <= longest) return;
  throw Refusal(line.number, "This is longer than " + std::to_string(longest) + " characters");
}

/// "create_a_puzzle", or an action with its value behind a blank.
void readAction(const Line& line, const std::string& text, const path& art, Json& article) {
  const std::size_t blank = text.find(' ');
  const std::string action = text.substr(0, blank);
  const std::string value = blank == std::string::npos ? "" : text.substr(blank + 1);
  Json& extra = article["extra_data"];
  extra["action"] = action;
  if (action == SHOW_PUZZLES) {
    checkSource(line, art / "online/words" / (value + ".txt"));
    extra["value"] = {{"title", article["title"]}, {"puzzles", value}};
  } else if (!value.empty()) {
    extra["value"] = value;
  }
}

void readDetail(const Line& line, const path& art, Json& article) {
  const auto [key, value] = splitDetail(line);
  if (key == "picture") {
    checkSource(line, art / "pictures/news" / (value + ".svg"));
    article["picture"] = value;
  } else if (key == "text") {
    checkLongest(line, value, LONGEST_BODY);
    article["body"] = value;
  } else if (key == "button") {
    article["cta_text"] = value;
  } else if (key == "opens") {
    readAction(line, value, art, article);
  } else if (key == "reminder") {
    article["extra_data"]["notification_text"] = value;
  } else {
    throw Refusal(line.number, "An article has no \"" + key + "\"");
  }
}

Json readArticle(const Line& first, const Block& block, const path& art) {
  const auto [key, title] = splitDetail(first);
  if (key != "news") throw Refusal(first.number, "An article begins with \"news:\"");
  checkLongest(first, title, LONGEST_TITLE);
  Json article = {{"title", title}};
  for (const Line& line : block) {
    if (!line.isBlank()) readDetail(line, art, article);
  }
  if (!article.contains("body") || !article.contains("picture")) {
    throw Refusal(first.number, "An article has a text and a picture");
  }
  return article;
}

Json readArticles(const path& text, const path& art) {
  Json articles = Json::array();
  const std::vector<Line> lines = readLines(text);
  for (auto line = lines.begin(); line != lines.end(); ++line) {
    if (line->isBlank()) continue;
    const Block block = blockBelow(lines, line);
    articles.push_back(readArticle(*line, block, art));
    line += static_cast<std::ptrdiff_t>(block.size());
  }
  return articles;
}

}  // namespace

std::string makeNewsFile(const path& text, const path& art) try {
  return engine::writeJson({{"news_items", readArticles(text, art)}});
} catch (const Refusal& refusal) {
  throw std::runtime_error(text.string() + ":" + refusal.what());
}

}  // namespace packs
