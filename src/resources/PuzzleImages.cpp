/*
 * Gathers a puzzle's clue, clue thumbnail and jigsaw and makes textures of them in two stages.
 * loadPictures sends the remote ones to a PictureDownloads and adds the local ones straight to the
 * TextureLoader; when the downloads have ended, onDownloaded adds their files and loads everything
 * together. onLoaded then reports success, or runs a second round before it reports an error. A
 * jigsaw imported from the editor is kept apart from these textures and takes precedence over
 * them.
 */
#include "resources/PuzzleImages.h"

#include "appconfig/URLs.h"
#include "appearance/Dimentions.h"
#include "engine/loading/TextureLoader.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "resources/PictureDownloads.h"

namespace tarso {

using engine::Texture;

namespace {

// Empty for a puzzle that isn't a PuzzleData_Classic; cluePictures then asks for nothing.
std::string clueName(const PuzzleData& puzzle) {
  const auto* wordPuzzle = dynamic_cast<const PuzzleData_Classic*>(&puzzle);
  return wordPuzzle ? wordPuzzle->clueTextureName : std::string();
}

std::string dailyAssets() {
  const bool staging = StoreSpecialCodes::instance().getUseStagingServer();
  return URLs::instance().getServerURL("TARSO_DAILY_ASSETS_LOCATION", staging);
}

}  // namespace

void PuzzleImages::loadPuzzleAssets(std::vector<ResourceData> extras) {
  isRepeated_ = false;
  std::vector<ResourceData> all = pictures();
  all.insert(all.end(), extras.begin(), extras.end());
  loadPictures(all);
}

std::vector<ResourceData> PuzzleImages::pictures() {
  const std::string serverRoot = dailyAssets();
  std::vector<ResourceData> pictures = cluePictures(serverRoot);
  if (auto jigsaw = jigsawPicture(serverRoot)) pictures.push_back(*jigsaw);
  return pictures;
}

std::vector<ResourceData> PuzzleImages::cluePictures(const std::string& serverRoot) {
  const std::string name = clueName(*puzzle_);
  if (name.empty()) return {};
  std::vector<ResourceData> pictures = {
      ResourceData::createClueResourceData(name, assetBundleFolder),
      ResourceData::createClueThumbResourceData(name, assetBundleFolder)};
  for (ResourceData& picture : pictures) {
    picture.remote = remote;
    picture.serverRoot = serverRoot;
  }
  // The front one is the clue itself, which has a cap of its own; the thumbnail keeps the default
  // cap.
  clueTextureScale_ = pictures.front().imageScale();
  return pictures;
}

// Without a name, only a PuzzleData_MQ with an address has a jigsaw. With a name, the puzzle's own
// address is used if it is a PuzzleData_MQ or `remote` is set. Otherwise `remote` decides between
// the daily server folder and the package.
std::optional<ResourceData> PuzzleImages::jigsawPicture(const std::string& serverRoot) const {
  const std::string& name = puzzle_->jigsawTextureName;
  const std::string& address = puzzle_->imagesUrl;
  const bool isJigsawEdition = dynamic_cast<const PuzzleData_MQ*>(puzzle_.get());
  if (name.empty()) {
    if (!isJigsawEdition || address.empty()) return {};
    return ResourceData::createJigsawUGCResourceData(address);
  }
  if (!address.empty() && (isJigsawEdition || remote)) {
    return ResourceData::createDailyPuzzleJigsawResourceData(address, name);
  }
  if (!remote) return ResourceData::createLocalJigsawResourceData(name, assetBundleFolder);
  return ResourceData::createDailyPuzzleJigsawResourceData(serverRoot + "trv_jigsaw_ugc/", name);
}

void PuzzleImages::loadPictures(const std::vector<ResourceData>& pictures) {
  // A new one for each round, because a failure leaves allArrived() false for good.
  downloads_ = engine::make<PictureDownloads>();
  for (const ResourceData& picture : pictures) {
    if (picture.remote) {
      downloads_->add(picture.filename, picture.path());
      continue;
    }
    const ResourceData::File file = picture.getPuzzleFileReference();
    if (file.exists()) textures().add(picture.filename, *file.files, file.name);
  }
  // Comes after the loop, since it may end within the call and onDownloaded then loads what has
  // been added so far.
  downloads_->start({this, &PuzzleImages::onDownloaded});
}

void PuzzleImages::onDownloaded() {
  // Runs after failed downloads too: what did arrive still becomes textures, and onLoaded asks
  // about the rest.
  downloads_->moveTo(textures());
  load({this, &PuzzleImages::onLoaded});
}

void PuzzleImages::onLoaded(bool well) {
  if (well && downloads_->allArrived()) return assetsLoadedSignal.dispatch();
  // The exchange returns false at the first failure, which leads to the second round, and true at
  // the next one. loadPuzzleAssets resets it.
  if (std::exchange(isRepeated_, true)) return assetsErrorSignal.dispatch();
  loadPictures(pictures());
}

std::shared_ptr<Texture> PuzzleImages::getClueAsset() const { return getAsset(clueName(*puzzle_)); }

std::shared_ptr<Texture> PuzzleImages::getClueThumbAsset() const {
  return getAsset(ResourceData::getThumbnailName(clueName(*puzzle_)));
}

std::shared_ptr<Texture> PuzzleImages::getJigsawTexture() {
  // Marks an import as used, so that the next destroy() drops it; a new import clears the mark.
  importedWasAskedFor_ = true;
  if (imported_) return imported_;
  const std::string& name = puzzle_->jigsawTextureName;
  // "image" is the filename that createJigsawUGCResourceData gives to a jigsaw without a name.
  return getAsset(name.empty() ? "image" : name);
}

void PuzzleImages::importTextureFromUGC(const engine::Bitmap& bitmap) {
  imported_ = Texture::create(bitmap, Dimentions::RESOLUTION);
  importedWasAskedFor_ = false;
}

void PuzzleImages::destroy() {
  // A download that ended after this would otherwise reach onDownloaded, where textures() makes a
  // new loader.
  downloads_ = nullptr;
  ImageLoader::destroy();
  if (importedWasAskedFor_) imported_ = nullptr;
}

}  // namespace tarso
