#include "feed/FeedItemModel.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

std::string textOrNothing(const Json& value) {
  return value.is_string() ? value.get<std::string>() : std::string();
}

}  // namespace

std::shared_ptr<FeedItemModel> FeedItemModel::parse(const Json& object) {
  return std::make_shared<FeedItemModel>(
      FeedItemModel{.type = textOrNothing(member(object, "type")),
                    .orderType = textOrNothing(member(object, "orderType")),
                    .requiredVersion = engine::toNumber(member(object, "required_version")),
                    .data = member(object, "data")});
}

Json FeedItemModel::toObject() const {
  return {{"type", type},
          {"orderType", orderType.empty() ? Json() : Json(orderType)},
          {"required_version", requiredVersion},
          {"data", data}};
}

}  // namespace tarso
