#pragma once

#include "engine/base/JsonForward.h"
#include "engine/base/Signal.h"

namespace tarso {

/// The news of the makers: which are the latest, whether the player has read them, and what they
/// bring, the best puzzles of players and a reminder of the next article.
class NewsController : public engine::Object {
 public:
  static NewsController& instance();

  /// Once in each hour of the clock.
  bool shouldCheck() const;

  /// -1 for none.
  int getLatestReceivedArticleId() const;
  /// Also true for who never received one, or has solved a puzzle of the articles.
  bool hasReadLatestReceivedArticle() const;

  /// With `markAsRead` the player sees them now; only then is he reminded of the next one.
  void getNewsAndScheduleNotifications(bool markAsRead = false);
  /// For admins: one article by its place, 0 for the latest. Nothing is recorded.
  void getNewsAdmin(int index);

  // Common to all who ask. Every request ends in one of them.
  engine::Signal<engine::Json> successSignal;  ///< the articles, the latest first
  engine::Signal<> failureSignal;

 private:
  void receive(const engine::Json& reply, bool markAsRead);
};

}  // namespace tarso
