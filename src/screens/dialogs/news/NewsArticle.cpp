#include "screens/dialogs/news/NewsArticle.h"

#include <algorithm>

#include "utils/StringUtils.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

std::string textOf(const Json& object, const char* name) {
  const Json& value = member(object, name);
  return engine::isTruthy(value) ? engine::toText(value) : std::string();
}

std::string readable(std::string text) {
  std::erase(text, '\r');
  return StringUtils::standariseCharacters(text);
}

NewsArticle::Way wayOf(const Json& article, const std::string& label) {
  const Json& extra = member(article, "extra_data");
  const std::string link = textOf(article, "cta_link");
  return {.label = label,
          .action = textOf(extra, "action"),
          .value = member(extra, "value"),
          .link = link == "http://" ? "" : link};
}

std::string secondLabelOf(const Json& article) {
  return textOf(member(article, "extra_data"), "cta2_text");
}

}  // namespace

NewsArticle NewsArticle::choose(const Json& articles) {
  const bool hasCompanion = articles.size() > 1;
  const std::size_t shown = hasCompanion && !secondLabelOf(articles[1]).empty() ? 1 : 0;
  const Json& source = articles[shown];
  NewsArticle article = {.id = textOf(source, "id"),
                         .title = readable(textOf(source, "title")),
                         .body = readable(textOf(source, "body")),
                         .declineLabel = textOf(source, "cancel_text")};
  const Way callToAction = wayOf(source, textOf(source, "cta_text"));
  if (callToAction.leadsSomewhere()) article.callToAction = callToAction;
  if (hasCompanion && !secondLabelOf(source).empty()) {
    article.second = wayOf(articles[1 - shown], secondLabelOf(source));
  }
  if (article.declineLabel.empty()) {
    article.declineLabel = article.callToAction ? "MAYBE LATER" : "OK";
  }
  return article;
}

NewsArticle NewsArticle::failure() {
  return {.title = "OOPS...",
          .body = "There was a problem fetching news.\nPlease check back later.",
          .declineLabel = "OK"};
}

}  // namespace tarso
