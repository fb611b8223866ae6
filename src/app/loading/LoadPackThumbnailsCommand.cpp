#include "app/loading/LoadPackThumbnailsCommand.h"

#include "models/packs/PackDataManager.h"
#include "models/packs/ParcelManager.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "resources/ImageLoader.h"

namespace tarso {

LoadPackThumbnailsCommand::LoadPackThumbnailsCommand(Puzzles puzzles,
                                                     std::shared_ptr<PackData> pack,
                                                     bool includePictureClueThumbs,
                                                     bool includeJigsawThumbs,
                                                     std::shared_ptr<ImageLoader> loader)
    : puzzles_(std::move(puzzles)),
      pack_(std::move(pack)),
      includePictureClueThumbs_(includePictureClueThumbs),
      includeJigsawThumbs_(includeJigsawThumbs),
      loader_(std::move(loader)) {}

void LoadPackThumbnailsCommand::execute() {
  std::vector<ResourceData> pictures = thumbnails();
  if (pictures.empty()) return completed.dispatch();
  loader_->assetsLoadedSignal.add(this, [this] { completed.dispatch(); });
  loader_->assetsErrorSignal.add(this, &LoadPackThumbnailsCommand::onError);
  loader_->loadLocalAssets(std::move(pictures));
}

std::vector<ResourceData> LoadPackThumbnailsCommand::thumbnails() const {
  const std::string folder = PackDataManager::getAssetFolderByPack(*pack_);
  std::vector<ResourceData> pictures;
  for (const auto& puzzle : puzzles_) {
    const auto* wordPuzzle = dynamic_cast<const PuzzleData_Classic*>(puzzle.get());
    if (includePictureClueThumbs_ && wordPuzzle && !wordPuzzle->clueTextureName.empty()) {
      pictures.push_back(
          ResourceData::createClueThumbResourceData(wordPuzzle->clueTextureName, folder));
    }
    if (includeJigsawThumbs_ && !puzzle->jigsawTextureName.empty()) {
      pictures.push_back(
          ResourceData::createJigsawThumbResourceData(puzzle->jigsawTextureName, folder));
    }
  }
  return pictures;
}

void LoadPackThumbnailsCommand::onError() {
  ParcelManager::discardDamagedParcel(*pack_);
  fail("Thumbnails of " + pack_->id);
}

}  // namespace tarso
