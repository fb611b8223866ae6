#pragma once

#include "gameeditor/GameEditorView.h"

namespace tarso {

/// The editor for jigsaws of the word editions. Admins open those of packs in it: the name of the
/// picture stands in the place of answers.
class GameEditorViewJigsaw_KT : public GameEditorView {
 public:
  using GameEditorView::GameEditorView;

 protected:
  void addEditorUIListeners() override;
  void autoGeneratePuzzleIfNeeded() override;
  void showEditorWizard() override;
  bool aleadyHasWizardPuzzleMeta() const override;
  void setViewEditAnswers() override { setViewEditJigsawFilename(); }
  void handleBackFromEditorWizard() override;
  std::shared_ptr<PuzzleData_Classic> createPuzzleDataForSaving() override;

 private:
  void setViewEditJigsawFilename();
  void handleJigsawFilename(const std::string& typed);
  void handleSlicingInfo();
  void handleExportSlicing(const std::string& caption) const;
};

}  // namespace tarso
