#pragma once

#include <gtest/gtest.h>

#include "persistance/store/PersistentDataValue.h"

namespace tarso {

/// What becomes of a device's copy when it meets the cloud's, all as JSON texts; "" for none.
struct Meeting {
  std::string local;
  std::string cloud;
  bool isUpToDate;
  std::string merged;  ///< "" when both are left as they are
};

inline void expectMeetings(PersistentDataValue& value, const std::vector<Meeting>& meetings) {
  const auto parse = [](const std::string& text) {
    return text.empty() ? engine::Json() : engine::parseJson(text).value();
  };
  for (const Meeting& meeting : meetings) {
    SCOPED_TRACE("device " + meeting.local + ", cloud " + meeting.cloud);
    const engine::Json local = parse(meeting.local);
    const engine::Json cloud = parse(meeting.cloud);
    EXPECT_EQ(meeting.isUpToDate, value.localValueIsUpToDate(local, cloud));
    const auto merged = value.merge(local, cloud);
    EXPECT_EQ(meeting.merged, merged ? engine::writeJson(*merged) : "");
  }
}

}  // namespace tarso
