#pragma once

#include <string>
#include <vector>

namespace tarso {

/// Which cards a day of the feed has, from top to bottom, by FeedItemTypes.
struct FeedDaysConfig {
  using Places = std::vector<std::string>;

  /// Sunday is 0.
  static const Places& getFeedItemTypesForDay(int weekday);
  /// For somebody who plays for the first time.
  static const Places& getFeedItemTypesForFirstDay();
};

}  // namespace tarso
