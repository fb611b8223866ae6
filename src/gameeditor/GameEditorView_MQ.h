#pragma once

#include <memory>
#include <string>

#include "gameeditor/GameEditorView.h"

namespace engine {
class Bitmap;
class Texture;
}  // namespace engine

namespace tarso {

class PuzzleData_MQ;

/// Makes a jigsaw of a player's photo: he picks one, cuts a square out of it, and says what it
/// shows and who may see it. Meanwhile its pictures are on their way to the servers.
///
/// Once they are there the editor starts anew with them, so that its board is cut as others will
/// see it, and sends the puzzle without a further question.
class GameEditorView_MQ : public GameEditorView {
 public:
  using GameEditorView::GameEditorView;

 protected:
  // The further steps.
  static constexpr char IMPORTING_IMAGE[] = "importingImage";
  static constexpr char SELECT_IMAGE[] = "selectImage";
  static constexpr char EDITING_TRANSFORM[] = "editingTransform";
  static constexpr char EDITING_REGION[] = "editingRegion";
  static constexpr char SEARCHING_REGION[] = "searchingRegion";  ///< among all of them

  void showInitialState() override;
  void handleViewReady() override;
  void handleTitlePress() override {}

  /// A puzzle with pictures begins elsewhere, and without them there is no board to show.
  bool aleadyHasWizardPuzzleMeta() const override { return false; }
  void handleEditNameComplete(const std::string& name) override;
  void handlePrivacyFinished(const std::string& privacy) override;
  void destroyEditorPanels() override;
  void handleBackFromEditorWizard() override;
  bool hasMadeAnything() const override;

  void handleFinishedPuzzleDesign() override { handleUGCCreateFinished(); }
  void handleUGCSaveFailure() override;
  std::string getShareHeaderText() const override;

 private:
  PuzzleData_MQ& photoPuzzle() const;

  void setViewImportImage();
  void handleImportImageSelection(const std::string& source);
  void setViewImageSelect();
  void loadPlaceholder();
  void handleImageLoaded(const std::shared_ptr<const engine::Bitmap>& bitmap);
  void setViewEditTranform();
  void showBelowHeader(const std::shared_ptr<engine::Sprite>& page);
  void handleTransformComplete(const std::shared_ptr<const engine::Bitmap>& bitmap);
  void onPicturesWritten(const std::shared_ptr<const engine::Bitmap>& bitmap);
  void setViewEditRegion();
  void setViewAllRegions();
  void handleRegionSelection(const std::string& code);

  void uploadPictures();
  void onPicturesSent(const std::string& folder);
  void onPicturesFailed();
  void waitForImageUrlThenGenerateJigsaw();
  void generateUGCJigsaw();
  void handleUGCCreateFinished();

  std::shared_ptr<engine::Texture> photo_;       // none in an editor that has started anew
  std::shared_ptr<engine::Sprite> belowHeader_;  // with a page that fills the screen, or none
  std::string uploadId_;
  bool isWritingPictures_ = false;
  bool callWaitForImageUrl_ = false;  // the player has answered all, and the pictures aren't there
};

}  // namespace tarso
