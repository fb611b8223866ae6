#pragma once

#include "screens/mainmenu/packmenu/PackMenuScreen.h"

namespace engine {
class Movie;
}

namespace tarso {

class TitleHeader;

/// Where the word editions' menus begin: the name of the game, and below it the way to everything.
class TitleScreen : public PackMenuScreen {
 public:
  using PackMenuScreen::PackMenuScreen;

 protected:
  void init() override;
  void initList() override;
  std::shared_ptr<HeaderView> createHeader() override;
  void onResize() override;
  double getListOffsetFromEdge() const override;
  double getBottomPadding() const override { return 60; }
  void optimizeScrolling() override;
  void handleSelectItem(ScrollerButton& row) override;

 private:
  void showNews();
  void onNewsReceived();

  std::shared_ptr<engine::Movie> art_;
  std::shared_ptr<TitleHeader> titleHeader_;
  bool hasUnread_ = false;
};

}  // namespace tarso
