#pragma once

#include "gameeditor/EditorUIBase.h"

namespace tarso {

class UIButtonBase;

/// The player's panel under the board, or beside it on a lying screen: another layout, or on to the
/// next step.
class EditorUIUser : public EditorUIBase {
 public:
  using EditorUIBase::EditorUIBase;

  ScreenPadding getScreenPadding() const override;
  void showInitialView(bool boardIsEmpty) override;
  void showPostPuzzleGeneratedView() override;
  void showUGCBusy() override;
  void hideUGCBusy() override;
  void onResize() override;

 protected:
  void initViews() override;

 private:
  static constexpr double BUTTONS_BOTTOM_OFFSET = 125;
  static constexpr double BUTTONS_BOTTOM_OFFSET_WITH_HOMEBAR = 140;
  static constexpr double BUTTONS_RIGHT_OFFSET = 180;
  static constexpr double BUTTON_WIDTH_PORTRAIT = 280;
  static constexpr double BUTTON_WIDTH_LANDSCAPE = 160;
  static constexpr double PANEL_PAD = 5;

  static double bottomOffset();
  /// The live one. Below it lies a faded copy, which is seen while this one is hidden.
  std::shared_ptr<UIButtonBase> addButton(const char* label, const char* icon, double y);
  void setLive(bool isLive);
  void regenerate();

  std::shared_ptr<engine::Sprite> panel_;  // hidden until the board is there
  std::vector<std::shared_ptr<UIButtonBase>> liveButtons_;
  bool isLive_ = true;
};

}  // namespace tarso
