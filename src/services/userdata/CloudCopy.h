#pragma once

#include <map>
#include <memory>
#include <string>

#include "services/userdata/ICloudDataStore.h"

namespace tarso {

/// What a saved game holds: whole records as objects, and the JSON texts of store keys.
///
/// Its members are shared and never changed in place, so handing a copy to a job costs little.
class CloudCopy {
 public:
  static constexpr const char* USER_RECORD = "userData";
  static constexpr const char* PACK_RECORD = "progressData";
  static constexpr const char* OLD_PACK_RECORD = "packData";  ///< read when the other is missing

  /// Empty for what isn't the text of an object. Both take some milliseconds for a long game.
  static CloudCopy parse(const std::string& data);
  std::string write() const;

  bool contains(const std::string& name) const { return members_.contains(name); }
  /// Null for what is missing or no text.
  const std::string* text(const std::string& name) const;
  engine::Json get(const std::string& name) const;
  void set(const std::string& name, engine::Json value);

  /// Another's member in place of this one's, which it may lack as well.
  void take(const std::string& name, const CloudCopy& other);

  /// Whether both have an equal member of this name, or neither has one. Compares whole records.
  bool agrees(const std::string& name, const CloudCopy& other) const;

  /// The names of all members that aren't as in the other, those that only one of them has
  /// included.
  std::vector<std::string> namesUnlike(const CloudCopy& other) const;

  CloudEntries entries() const;

 private:
  std::map<std::string, std::shared_ptr<const engine::Json>> members_;
};

}  // namespace tarso
