#include "app/loading/LoadPuzzleImagesCommand.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "game/LaunchImages.h"
#include "models/packs/ParcelManager.h"
#include "models/puzzles/PuzzleData_Classic.h"

namespace tarso {

std::shared_ptr<LoadPuzzleImagesCommand> LoadPuzzleImagesCommand::instantiate(
    std::shared_ptr<GameInitData> launch) {
  if (AppConfig::APP_TYPE == CommonConfig::MQ)
    return engine::make<LoadPuzzleImagesCommand_MQ>(std::move(launch));
  return engine::make<LoadPuzzleImagesCommand>(std::move(launch));
}

void LoadPuzzleImagesCommand::execute() {
  if (!needsPictures()) return completed.dispatch();
  launch_->assetsLoadedSignal.add(this, &LoadPuzzleImagesCommand::onLoaded);
  launch_->assetsErrorSignal.add(this, &LoadPuzzleImagesCommand::onError);
  const PuzzleData& puzzle = *launch_->puzzleData;
  LaunchImages::load(*launch_, getExtraRequiredEmbeddedImages(hasJigsaw(puzzle)));
}

bool LoadPuzzleImagesCommand::needsPictures() const {
  const PuzzleData& puzzle = *launch_->puzzleData;
  const auto* wordPuzzle = dynamic_cast<const PuzzleData_Classic*>(&puzzle);
  return hasJigsaw(puzzle) || (wordPuzzle && !wordPuzzle->clueTextureName.empty());
}

bool LoadPuzzleImagesCommand::hasJigsaw(const PuzzleData& puzzle) {
  return !puzzle.jigsawTextureName.empty() || puzzle.gameType == GameTypes::JIGSAW;
}

void LoadPuzzleImagesCommand::onLoaded() {
  stopListening();
  completed.dispatch();
}

void LoadPuzzleImagesCommand::onError() {
  stopListening();
  const bool isOfPack = launch_->packData && !LaunchImages::areOnServers(*launch_);
  if (isOfPack) ParcelManager::discardDamagedParcel(*launch_->packData);
  fail("Pictures of a puzzle");
}

void LoadPuzzleImagesCommand::stopListening() {
  launch_->assetsLoadedSignal.remove(this);
  launch_->assetsErrorSignal.remove(this);
}

std::vector<ResourceData> LoadPuzzleImagesCommand::getExtraRequiredEmbeddedImages(
    bool isJigsaw) const {
  if (!isJigsaw) return {};
  return {ResourceData::createExtraImageResourceData("circleBlue", ".jpg")};
}

std::vector<ResourceData> LoadPuzzleImagesCommand_MQ::getExtraRequiredEmbeddedImages(bool) const {
  if (launch().isFirstPuzzle()) return {ResourceData::createExtraImageResourceData("title")};
  if (launch().isEditMode)
    return {ResourceData::createExtraImageResourceData("circleBlue", ".jpg")};
  if (launch().getClueType() != GameTypes::REGION_CLUE) return {};
  return {ResourceData::createExtraImageResourceData("globe", ".jpg")};
}

}  // namespace tarso
