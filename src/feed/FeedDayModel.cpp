#include "feed/FeedDayModel.h"

#include <algorithm>

#include "engine/base/Calendar.h"
#include "feed/FeedItemTypes.h"
#include "utils/DateUtils.h"

namespace tarso {

using engine::Json;
using engine::member;

std::shared_ptr<FeedDayModel> FeedDayModel::parse(const Json& object) {
  const Json& text = member(object, "date");
  const auto date =
      text.is_string() ? DateUtils::stringToDate(text.get<std::string>()) : std::optional<double>();
  if (!date) return nullptr;
  const auto day = std::make_shared<FeedDayModel>(*date);
  day->appVersion = engine::toWhole(member(object, "appVersion"));
  const Json& items = member(object, "feed_items");
  if (items.is_array()) {
    for (const Json& item : items) day->feedItems.push_back(FeedItemModel::parse(item));
  }
  day->order();
  return day;
}

Json FeedDayModel::toObject() const {
  Json items = Json::array();
  for (const auto& item : feedItems) items.push_back(item->toObject());
  return {{"date", DateUtils::dateToString(date)},
          {"appVersion", appVersion},
          {"feed_items", std::move(items)}};
}

std::shared_ptr<FeedItemModel> FeedDayModel::getFeedItemWithType(const std::string& type) const {
  const FeedItems items = getFeedItemsWithType(type);
  return items.empty() ? nullptr : items.front();
}

FeedItems FeedDayModel::getFeedItemsWithType(const std::string& type) const {
  FeedItems items;
  std::copy_if(feedItems.begin(), feedItems.end(), std::back_inserter(items),
               [&type](const auto& item) { return item->type == type; });
  return items;
}

void FeedDayModel::replaceFeedItem(const FeedItemModel& oldItem,
                                   std::shared_ptr<FeedItemModel> newItem) {
  for (auto& item : feedItems) {
    if (item.get() == &oldItem) item = newItem;
  }
  order();
}

const FeedDaysConfig::Places& FeedDayModel::places() const {
  return getFeedItemWithType(FeedItemTypes::DAILY_QUIZ_FIRST)
             ? FeedDaysConfig::getFeedItemTypesForFirstDay()
             : FeedDaysConfig::getFeedItemTypesForDay(engine::localTime(date).weekday);
}

void FeedDayModel::order() {
  FeedItems ordered;
  for (const std::string& place : places()) {
    const auto item = std::find_if(feedItems.begin(), feedItems.end(), [&place](const auto& item) {
      return item && item->fills(place);
    });
    if (item != feedItems.end()) ordered.push_back(std::exchange(*item, nullptr));
  }
  feedItems = std::move(ordered);
}

}  // namespace tarso
