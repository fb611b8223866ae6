#pragma once

#include "gameeditor/EditorUIBase.h"

namespace tarso {

class AdminButton;
class AdminButtonHolder;
class KeyboardView;
class ModeSelector;

/// The makers' tools: a tab for each mode below the header, beside them what can always be done,
/// and a row of tools for the mode at the bottom. Tools act as soon as they are touched.
class EditorUIAdmin : public EditorUIBase {
 public:
  using EditorUIBase::EditorUIBase;

  ScreenPadding getScreenPadding() const override;
  void showInitialView(bool boardIsEmpty) override;
  void showPostPuzzleGeneratedView() override;
  void showUGCBusy() override;
  void hideUGCBusy() override;
  void onSelectedTilesChanged(int numSelected) override;
  bool shouldCheckForAnswers() const override;
  bool shouldSelectTiles() const override;
  bool shouldSelectGroupOnRelease() const override;
  bool shouldUseBigHitAreas() const override;
  void onResize() override;

 protected:
  void initViews() override;

 private:
  static constexpr int hSpacing = 55;
  static constexpr int row2Y = 35;
  static constexpr int BUTTON_WIDTH = 50;

  using Row = std::shared_ptr<AdminButtonHolder>;
  Row addRow();
  /// In that column, from 0, of the row's upper or lower line.
  std::shared_ptr<AdminButton> addTool(const Row& row, const char* label, int column, int line,
                                       bool tinyFont = false);
  /// For selected tiles. It is faded while there are none.
  std::shared_ptr<AdminButton> addSelectionTool(const Row& row, const char* label, int column,
                                                int line);
  void buildTopRow();
  void placeTopTools();
  void buildWordTools();
  void buildJigsawTools();
  void buildAdvancedTools();
  void buildLayoutTools();
  void buildKeyboards();

  void setEditMode(const std::string& mode);
  /// Until that much of it is seen.
  static void slide(const std::shared_ptr<KeyboardView>& keyboard, double height);
  void exitKeyboard();
  void type(const std::string& letter);

  std::string mode_;  // one of EditModes; none at first
  std::shared_ptr<ModeSelector> tabs_;
  Row topRow_;
  // Of the modes.
  Row basicRow_;
  Row advancedRow_;
  Row layoutRow_;
  std::shared_ptr<engine::Sprite> hintGuides_;
  std::vector<std::shared_ptr<AdminButton>> selectionTools_;
  std::vector<std::shared_ptr<KeyboardView>> keyboards_;  // for letters, then for digits
};

}  // namespace tarso
