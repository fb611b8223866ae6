#include "services/userdata/CloudCopy.h"

#include "engine/base/Json.h"

namespace tarso {

using engine::Json;

CloudCopy CloudCopy::parse(const std::string& data) {
  CloudCopy copy;
  Json object = engine::parseJson(data).value_or(nullptr);
  if (!object.is_object()) return copy;
  for (auto& [name, value] : object.items()) copy.set(name, std::move(value));
  return copy;
}

std::string CloudCopy::write() const {
  std::string text = "{";
  for (const auto& [name, value] : members_) {
    if (text.size() > 1) text += ',';
    text += engine::writeJson(name) + ':' + engine::writeJson(*value);
  }
  return text + '}';
}

const std::string* CloudCopy::text(const std::string& name) const {
  const auto member = members_.find(name);
  return member == members_.end() ? nullptr : member->second->get_ptr<const std::string*>();
}

Json CloudCopy::get(const std::string& name) const {
  const auto member = members_.find(name);
  return member == members_.end() ? Json() : *member->second;
}

void CloudCopy::set(const std::string& name, Json value) {
  members_[name] = std::make_shared<const Json>(std::move(value));
}

void CloudCopy::take(const std::string& name, const CloudCopy& other) {
  const auto member = other.members_.find(name);
  if (member == other.members_.end()) {
    members_.erase(name);
  } else {
    members_[name] = member->second;
  }
}

bool CloudCopy::agrees(const std::string& name, const CloudCopy& other) const {
  const auto mine = members_.find(name);
  const auto theirs = other.members_.find(name);
  if (mine == members_.end() || theirs == other.members_.end()) {
    return mine == members_.end() && theirs == other.members_.end();
  }
  return mine->second == theirs->second || *mine->second == *theirs->second;
}

std::vector<std::string> CloudCopy::namesUnlike(const CloudCopy& other) const {
  std::vector<std::string> names;
  for (const auto& [name, value] : members_) {
    if (!agrees(name, other)) names.push_back(name);
  }
  for (const auto& [name, value] : other.members_) {
    if (!contains(name)) names.push_back(name);
  }
  return names;
}

CloudEntries CloudCopy::entries() const {
  CloudEntries entries;
  for (const auto& [name, value] : members_) entries.emplace_back(name, *value);
  return entries;
}

}  // namespace tarso
