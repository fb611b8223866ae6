#include "server/ServerNews.h"

#include <algorithm>
#include <cmath>

#include "server/DealtPuzzles.h"
#include "server/PackagedLists.h"
#include "utils/DateUtils.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

constexpr double BETWEEN_ARTICLES = 28 * DateUtils::MILLIS_PER_DAY;

/// That of the article that came out last.
int idAt(double now) { return static_cast<int>(std::max(0.0, now) / BETWEEN_ARTICLES); }
double appearance(int id) { return id * BETWEEN_ARTICLES; }

}  // namespace

const Json& ServerNews::articles() {
  if (articles_.is_null()) articles_ = packagedList(package_, "online/news.json", "news_items");
  return articles_;
}

/// The file has the newest first, so it is gone through from its end.
const Json& ServerNews::sourceOf(int id) {
  const auto count = static_cast<int>(articles().size());
  return articles()[count - 1 - id % count];
}

Json ServerNews::article(int id) {
  Json article = sourceOf(id);
  article.erase("picture");
  article["id"] = id;
  article["date_bounds"] = "from " + DateUtils::dateToString(appearance(id));
  article["version_bounds"] = "version: 0 and above";
  const Json& file = member(member(member(article, "extra_data"), "value"), "puzzles");
  if (file.is_string()) {
    const auto puzzles = puzzles_.all(file.get<std::string>(), static_cast<unsigned>(id));
    article["extra_data"]["value"]["puzzles"] = puzzles.value_or(Json::array());
  }
  return article;
}

Json ServerNews::current(double now) {
  const int newest = idAt(now);
  const int count = std::min(static_cast<int>(articles().size()), newest + 1);
  Json news = {{"status", 0}, {"news_items", Json::array()}};
  for (int i = 0; i < count; ++i) news["news_items"].push_back(article(newest - i));
  if (count > 0) {
    news["upcoming"] = article(newest + 1);
    news["upcoming"]["seconds_until_live"] = std::ceil((appearance(newest + 1) - now) / 1000);
  }
  return news;
}

Json ServerNews::browse(int index, double now) {
  Json news = {{"status", 0}, {"news_items", Json::array()}};
  const int newest = idAt(now);
  const auto count = static_cast<int>(articles().size());
  if (count > 0 && index < count && index >= -count && index <= newest) {
    news["news_items"].push_back(article(newest - index));
  }
  return news;
}

std::optional<std::string> ServerNews::pictureOf(const std::string& id) {
  const int number = engine::toWhole(id);
  if (articles().empty() || number < 0 || std::to_string(number) != id) return std::nullopt;
  const Json& picture = member(sourceOf(number), "picture");
  if (!picture.is_string()) return std::nullopt;
  return picture.get<std::string>();
}

}  // namespace tarso
