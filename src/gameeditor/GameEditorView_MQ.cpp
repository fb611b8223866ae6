#include "gameeditor/GameEditorView_MQ.h"

#include <utility>

#include "engine/base/Time.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/display/Texture.h"
#include "engine/motion/AnimationClock.h"
#include "engine/platform/PictureFile.h"
#include "external/UGCUploader.h"
#include "game/GameInitData.h"
#include "game/play/PlayTable.h"
#include "gameeditor/EditorUIBase.h"
#include "gameeditor/HeaderGround.h"
#include "gameeditor/ImageUtils.h"
#include "gameeditor/PuzzleFacts.h"
#include "gameeditor/wizard/EditorWizardImportImagePage.h"
#include "gameeditor/wizard/EditorWizardRegionListPage.h"
#include "gameeditor/wizard/EditorWizardSelectImagePage.h"
#include "gameeditor/wizard/EditorWizardSelectRegionPage.h"
#include "gameeditor/wizard/EditorWizzardEditTransformView.h"
#include "locaisation/Lang.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "ports/BusyOverlay.h"
#include "resources/ResourceData.h"
#include "screens/dialogs/PopupManager_MQ.h"
#include "sound/Sounds.h"
#include "ui/header/HeaderViewGame.h"

namespace tarso {

using engine::make;
using Picture = std::shared_ptr<const engine::Bitmap>;

namespace {

constexpr int PHOTO_JIGSAW_SIZE = 10;        // tiles a side
constexpr double SECONDS_OF_PATIENCE = 0.5;  // so that the busy display is seen to turn

/// Only those of the latest cut are kept.
constexpr char PICTURES[] = "images/user/generated/";

}  // namespace

PuzzleData_MQ& GameEditorView_MQ::photoPuzzle() const {
  return static_cast<PuzzleData_MQ&>(*gameInitData().puzzleData);
}

void GameEditorView_MQ::showInitialState() {
  if (photoPuzzle().createdImagesUrl.empty()) GameEditorView::showInitialState();
}

/// Not earlier: the end of the change of screens hides the busy display.
void GameEditorView_MQ::handleViewReady() {
  GameEditorView::handleViewReady();
  if (photoPuzzle().createdImagesUrl.empty()) return;
  BusyOverlay::instance().show();
  engine::delay(SECONDS_OF_PATIENCE, this, [this] {
    showBoard(true);
    editorUI().showInitialView(false);
    handleUGCCreateFinished();
  });
}

// From page to page

void GameEditorView_MQ::destroyEditorPanels() {
  GameEditorView::destroyEditorPanels();
  if (belowHeader_) std::exchange(belowHeader_, nullptr)->destroy();
}

void GameEditorView_MQ::handleBackFromEditorWizard() {
  const std::string step = editorStep();
  if (step == SELECT_IMAGE || isWritingPictures_) return;
  Sounds::playSound(Sounds::BACK);
  if (step == EDITING_NAME) return leave();
  if (step == IMPORTING_IMAGE) return setViewEditName();
  if (step == EDITING_TRANSFORM) return setViewImportImage();
  if (step == EDITING_REGION) return photo_ ? setViewEditTranform() : setViewImportImage();
  if (step == EDITING_PUZZLE) return setViewEditPrivacy();
  setViewEditRegion();  // from the privacy, or the list of all regions
}

bool GameEditorView_MQ::hasMadeAnything() const { return gameInitData().createdPicture != nullptr; }

void GameEditorView_MQ::handleEditNameComplete(const std::string& name) {
  Sounds::playSound(Sounds::FORWARD);
  PuzzleFacts::setName(photoPuzzle(), name);
  setViewImportImage();
}

void GameEditorView_MQ::setViewImportImage() {
  beginStep(IMPORTING_IMAGE);
  const auto page = overScreenHolder().addChild(make<EditorWizardImportImagePage>());
  page->finished.add(this, &GameEditorView_MQ::handleImportImageSelection);
}

void GameEditorView_MQ::handleImportImageSelection(const std::string& source) {
  Sounds::playSound(Sounds::FORWARD);
  if (source == EditorWizardImportImagePage::PHOTOS) return setViewImageSelect();
  if (source == EditorWizardImportImagePage::SIMULATOR) return loadPlaceholder();
  setViewImportImage();  // there is no camera
}

void GameEditorView_MQ::setViewImageSelect() {
  beginStep(SELECT_IMAGE);
  const auto page = make<EditorWizardSelectImagePage>();
  page->doneSignal.add(this, [this](const Picture& bitmap) {
    Sounds::playSound(Sounds::FORWARD);
    handleImageLoaded(bitmap);
  });
  page->deniedSignal.add(this, [this] {
    setViewImportImage();
    if (auto* popups = dynamic_cast<PopupManager_MQ*>(&PopupManager::instance())) {
      popups->showPhotoReelPermissionsDialog();
    }
  });
  page->cancelSignal.add(this, &GameEditorView_MQ::setViewImportImage);
  overScreenHolder().addChild(page);
}

void GameEditorView_MQ::loadPlaceholder() {
  beginStep(SELECT_IMAGE);
  const auto read = [] {
    const auto file =
        ResourceData::createLocalJigsawResourceData("australia", "parcels/mq_classic_00/")
            .getPuzzleFileReference();
    auto bitmap = engine::decodePicture(file.files->readText(file.name).value_or(""));
    return bitmap ? std::make_shared<const engine::Bitmap>(std::move(*bitmap)) : nullptr;
  };
  engine::Jobs::instance().run(read, this, [this](const Picture& bitmap) {
    bitmap ? handleImageLoaded(bitmap) : setViewImportImage();
  });
}

void GameEditorView_MQ::handleImageLoaded(const Picture& bitmap) {
  photo_ = engine::Texture::create(*bitmap);
  setViewEditTranform();
}

void GameEditorView_MQ::setViewEditTranform() {
  beginStep(EDITING_TRANSFORM);
  const auto page = make<EditorWizzardEditTransformView>(photo_);
  page->continueSignal.add(this, &GameEditorView_MQ::handleTransformComplete);
  showBelowHeader(page);
}

void GameEditorView_MQ::showBelowHeader(const std::shared_ptr<engine::Sprite>& page) {
  belowHeader_ = gameHud().addChild(make<engine::Sprite>());
  belowHeader_->addChild(page);
  belowHeader_->addChild(make<HeaderGround>());
}

/// Until its files are written the page is dead: they would be sent twice.
void GameEditorView_MQ::handleTransformComplete(const Picture& bitmap) {
  isWritingPictures_ = true;
  belowHeader_->setTouchable(false);
  photoPuzzle().createdImagesUrl.clear();  // of an earlier cut
  UGCUploader::instance().reset();
  engine::Files::stored().removeFolder(PICTURES);
  uploadId_ = std::to_string(static_cast<long long>(engine::Time::instance().wallMilliseconds()));
  ImageUtils::instance().generateJPGs(
      bitmap, {128, 256, 384, EditorWizzardEditTransformView::PICTURE_SIZE}, PICTURES + uploadId_,
      {"thumb_at1.jpg", "thumb_at2.jpg", "image_at1.jpg", "image_at2.jpg"},
      {this, [this, bitmap] { onPicturesWritten(bitmap); }}, {this, [this] {
                                                                isWritingPictures_ = false;
                                                                belowHeader_->setTouchable(true);
                                                              }});
}

void GameEditorView_MQ::onPicturesWritten(const Picture& bitmap) {
  isWritingPictures_ = false;
  gameInitData().createdPicture = bitmap;
  uploadPictures();
  Sounds::playSound(Sounds::FORWARD);
  setViewEditRegion();
}

void GameEditorView_MQ::setViewEditRegion() {
  beginStep(EDITING_REGION);
  const auto page = overScreenHolder().addChild(make<EditorWizardSelectRegionPage>());
  page->finished.add(this, [this](const std::string& code) {
    code == EditorWizardSelectRegionPage::MORE ? setViewAllRegions() : handleRegionSelection(code);
  });
}

void GameEditorView_MQ::setViewAllRegions() {
  Sounds::playSound(Sounds::FORWARD);
  beginStep(SEARCHING_REGION);
  const auto page = make<EditorWizardRegionListPage>();
  page->selectRegionSignal.add(this, &GameEditorView_MQ::handleRegionSelection);
  showBelowHeader(page);
}

void GameEditorView_MQ::handleRegionSelection(const std::string& code) {
  Sounds::playSound(Sounds::CONFIRM);
  photoPuzzle().regionCode = code;
  setViewEditPrivacy();
}

void GameEditorView_MQ::handlePrivacyFinished(const std::string& privacy) {
  Sounds::playSound(Sounds::FORWARD);
  destroyEditorPanels();
  photoPuzzle().privacy = privacy;
  waitForImageUrlThenGenerateJigsaw();
}

// The pictures

void GameEditorView_MQ::uploadPictures() {
  UGCUploader::instance().uploadFiles(PICTURES + uploadId_, uploadId_,
                                      {this, &GameEditorView_MQ::onPicturesSent},
                                      {this, &GameEditorView_MQ::onPicturesFailed});
}

void GameEditorView_MQ::onPicturesSent(const std::string& folder) {
  photoPuzzle().createdImagesUrl = (folder.starts_with('/') ? "" : "/") + folder;
  if (std::exchange(callWaitForImageUrl_, false)) generateUGCJigsaw();
}

/// Who isn't waiting for them hears nothing: they are sent once more when he is.
void GameEditorView_MQ::onPicturesFailed() {
  if (!std::exchange(callWaitForImageUrl_, false)) return;
  hideUGCBusy();
  setViewEditPrivacy();
  PopupManager::instance().showDialog(Lang::OOPS(), Lang::t("ERROR_UGC_CREATE_BODY"),
                                      ButtonData::OK());
}

void GameEditorView_MQ::waitForImageUrlThenGenerateJigsaw() {
  if (!photoPuzzle().createdImagesUrl.empty()) return generateUGCJigsaw();
  BusyOverlay::instance().show();
  showUGCBusy(Busy::Uploading);
  callWaitForImageUrl_ = true;
  UGCUploader& uploader = UGCUploader::instance();
  if (uploader.uploading()) return;
  uploadPictures();
  if (!uploader.uploading()) onPicturesFailed();  // the files are gone
}

// The puzzle

void GameEditorView_MQ::generateUGCJigsaw() {
  BusyOverlay::instance().show();
  showUGCBusy(Busy::Uploading);
  GameMode& mode = gameInitData().activeGameMode;
  mode = GameMode::getStandardModeData();
  mode.size = PHOTO_JIGSAW_SIZE;
  engine::delay(SECONDS_OF_PATIENCE, this, [this] { restartSignal.dispatch(); });
}

/// Without pieces: each game cuts the picture itself.
void GameEditorView_MQ::handleUGCCreateFinished() {
  const auto copy = photoPuzzle().clone();
  copy->imagesUrl = photoPuzzle().createdImagesUrl;
  send(copy);
}

void GameEditorView_MQ::handleUGCSaveFailure() {
  GameEditorView::handleUGCSaveFailure();
  headerView().setTitleSign("");  // there is no clue to change
  showSolution();
}

std::string GameEditorView_MQ::getShareHeaderText() const {
  return Lang::instance().getCountryName(photoPuzzle().regionCode);
}

}  // namespace tarso
