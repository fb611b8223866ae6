#pragma once

#include <optional>
#include <vector>

#include "persistance/store/PersistentData.h"

namespace tarso {

class TimestampValue;

/// The jigsaw edition's daily feed as it was last received, and what the player answered in its
/// quizzes. Dates are moments in milliseconds since 1970.
class StoreFeed : public PersistentData {
 public:
  static StoreFeed& instance();

  enum QuizResult { NOT_ANSWERED, RIGHT, WRONG };

  /// The days as objects with a `date` ("2019-05-01"), the newest first.
  std::vector<engine::Json> getFeed() const;
  void setFeed(const std::vector<engine::Json>& days);

  int getQuizResult(double date, int index = 0) const;
  void setQuizResult(double date, int result, int index = 0);

  /// Before 1970 when the feed was never updated; nothing when what is stored is no date.
  std::optional<double> getLastServerUpdate() const;
  void setLastServerUpdate(double date);

  StoreFeed() : PersistentData("feed") {}

 protected:
  void init() override;

 private:
  std::shared_ptr<TimestampValue> days_;
  std::shared_ptr<TimestampValue> quizResults_;
  std::shared_ptr<TimestampValue> lastServerUpdate_;
};

}  // namespace tarso
