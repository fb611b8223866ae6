#include <gtest/gtest.h>

#include "screens/dialogs/news/NewsArticle.h"

namespace tarso {

using engine::Json;

/// Labels and where they lead, one button after the other.
std::string buttonsOf(const std::vector<Json>& articles) {
  const NewsArticle article = NewsArticle::choose(articles);
  std::string text = article.title + ":";
  for (const auto& way : {article.callToAction, article.second}) {
    if (way) text += " " + way->label + ">" + way->action + way->link;
  }
  return text + " " + article.declineLabel;
}

TEST(NewsArticle, HasAButtonForEachWay) {
  const Json plain = {{"title", "PLAIN"}, {"cta_link", "http://"}, {"cta_text", "Go"}};
  const Json link = {{"title", "LINK"}, {"cta_link", "http://a.b"}, {"cta_text", "Look"}};
  const Json both = {{"title", "BOTH"},
                     {"cta_text", "Play"},
                     {"extra_data", {{"action", "create_a_puzzle"}, {"cta2_text", "More"}}}};
  Json polite = plain;
  polite["cancel_text"] = "Thanks";
  EXPECT_EQ(buttonsOf({plain}), "PLAIN: OK");
  EXPECT_EQ(buttonsOf({polite}), "PLAIN: Thanks");
  EXPECT_EQ(buttonsOf({link}), "LINK: Look>http://a.b MAYBE LATER");
  EXPECT_EQ(buttonsOf({both}), "BOTH: Play>create_a_puzzle MAYBE LATER") << "nothing to lead to";
  EXPECT_EQ(buttonsOf({link, both}), "BOTH: Play>create_a_puzzle More>http://a.b MAYBE LATER");
  EXPECT_EQ(buttonsOf({link, plain, both}), "LINK: Look>http://a.b MAYBE LATER");
}

}  // namespace tarso
