#pragma once

#include <map>
#include <string>

#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"

namespace engine {
class Quad;
}

namespace tarso {

class MainMenuTabButton;

/// The bar from which the player chooses what the jigsaw edition's main menu shows: at the foot of
/// the screen, or at its right edge where that is too low.
class MainMenuTabs : public engine::Sprite {
 public:
  static constexpr char HOME[] = "home";
  static constexpr char FEED[] = "feed";
  static constexpr char PACKS[] = "packs";
  static constexpr char GALLERY[] = "gallery";

  static constexpr double TAB_BAR_HEIGHT = 45;
  static constexpr double SIDE_BAR_WIDTH = 60;
  static constexpr double SIDE_BAR_HEIGHT = 220;

  engine::Signal<std::string> selectSignal;  ///< the player has chosen another tab
  /// Marks it as chosen, without a signal.
  void selectTab(const std::string& tabName);

  static double getHeight();

 protected:
  void init() override;

 private:
  void addTab(const std::string& name, const char* iconName, const char* textKey);
  void onPressed(const std::string& tabName);
  void updateStartbursts();
  void onResize();
  void layOutFooter();
  void layOutSideBar();

  std::shared_ptr<engine::Quad> bg_;
  std::shared_ptr<engine::Sprite> holder_;
  std::map<std::string, std::shared_ptr<MainMenuTabButton>> buttons_;
};

}  // namespace tarso
