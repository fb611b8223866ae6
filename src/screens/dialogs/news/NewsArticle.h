#pragma once

#include <optional>
#include <string>

#include "engine/base/Json.h"

namespace tarso {

/// One article of the makers' news, as the popup shows it.
struct NewsArticle {
  /// Where a button leads: into the game, or else to a web page.
  struct Way {
    std::string label;
    std::string action;  ///< one that the shell knows; empty: none
    engine::Json value;  ///< of the action
    std::string link;    ///< empty: none

    bool leadsSomewhere() const { return !action.empty() || !link.empty(); }
  };

  std::string id;  ///< names its picture; empty: it has none
  std::string title;
  std::string body;
  std::optional<Way> callToAction;
  std::optional<Way> second;  ///< only of an article that speaks for two
  std::string declineLabel;

  /// The one to be shown of a list that begins with the newest, and is not empty. Of the first two
  /// one may speak for the other as well.
  static NewsArticle choose(const engine::Json& articles);
  /// In place of news that can't be fetched.
  static NewsArticle failure();
};

}  // namespace tarso
