#pragma once

#include "persistance/store/PersistentDataValue.h"

namespace tarso {

/// What happened with which puzzle or support code: {nestedKey: [{code, timestamp, ...}, ...]},
/// oldest first. Merged copies hold the entries of both.
class CodeListValue : public PersistentDataValue {
 public:
  /// When both copies have an entry of a code, the cloud's is taken if its `favoured` member is
  /// larger. Merged lists keep the newest `limit` entries, all without a limit.
  explicit CodeListValue(std::string nestedKey, std::size_t limit = 0,
                         std::string favoured = "timestamp");

  /// Entries of both lists, each code once: the first list's in their order, then what only the
  /// second has, its last entry first.
  static engine::Json getCombinedArrayWithUniqueValues(const engine::Json& first,
                                                       const engine::Json& second,
                                                       const std::string& favoured);

  static bool holdsCode(const engine::Json& list, const std::string& code);

 protected:
  const engine::Json& listOf(const engine::Json& copy) const;

  bool isUpToDate(const engine::Json& local, const engine::Json& cloud) const override;
  std::optional<engine::Json> choose(const engine::Json& local,
                                     const engine::Json& cloud) const override;

 private:
  const std::string nestedKey_;
  const std::size_t limit_;
  const std::string favoured_;
};

}  // namespace tarso
