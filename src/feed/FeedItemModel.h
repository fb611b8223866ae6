#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace tarso {

/// One card of the feed, as it is stored and sent.
struct FeedItemModel {
  std::string type;       ///< one of FeedItemTypes
  std::string orderType;  ///< its place in the day; empty: the one named like its type
  double requiredVersion = 0;
  engine::Json data;  ///< what it shows, by its type; null until a server has told it

  /// Of what is no text the names stay empty.
  static std::shared_ptr<FeedItemModel> parse(const engine::Json& object);
  engine::Json toObject() const;

  bool fills(const std::string& place) const {
    return (orderType.empty() ? type : orderType) == place;
  }
};

using FeedItems = std::vector<std::shared_ptr<FeedItemModel>>;

}  // namespace tarso
