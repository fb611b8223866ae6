#pragma once

#include <string>
#include <vector>

#include "screens/ScrollingScreen.h"

namespace tarso {

/// All that can be earned, with a tick at what was.
class AchievementsScreen : public ScrollingScreen {
 public:
  struct Achievement {
    std::string text;
    bool isEarned;
  };
  explicit AchievementsScreen(std::vector<Achievement> achievements)
      : achievements_(std::move(achievements)) {}

  engine::Signal<> backSignal;

 protected:
  void draw() override;
  void addItems() override;
  void initHeader() override;
  void handleBackGesture() override { goBack(); }

 private:
  void goBack();

  const std::vector<Achievement> achievements_;
};

}  // namespace tarso
