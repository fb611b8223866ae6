#pragma once

#include "engine/display/Sprite.h"
#include "models/packs/PackPuzzleReference.h"
#include "screens/mainmenu/IMainMenuScreen.h"

namespace tarso {

class AdminButtonHolder;
class ChallengeTooltip;
class FrameScroller;
class MenuLabel;
struct RegionChoice;

/// The jigsaw edition's gallery: maps of the world whose regions are challenges, opened one by one
/// by the player's level. A region that has just opened is presented once.
class ChallengeGalleryScreen : public engine::Sprite, public IMainMenuScreen {
 public:
  /// The first pictures are there; told once, and perhaps before the screen is on the stage.
  engine::Signal<> readyToShowSingal;
  engine::Signal<PackPuzzleReference> selectChallengeSignal;
  engine::Signal<> refreshPageSignal;  ///< an admin wants to see the gallery anew

  void refreshCoins() override {}
  void destroy() override;

 protected:
  void init() override;

 private:
  void addAdminButtons();
  void layOut();
  void redrawScroller();
  void onReady();
  void presentNewRegion();
  void showTooltip(const RegionChoice& choice);
  void removeTooltip();

  std::shared_ptr<MenuLabel> label_;
  std::shared_ptr<FrameScroller> scroller_;
  std::shared_ptr<ChallengeTooltip> tooltip_;        // or none; above the whole menu
  std::shared_ptr<AdminButtonHolder> adminButtons_;  // or none
  bool isReady_ = false;
};

}  // namespace tarso
