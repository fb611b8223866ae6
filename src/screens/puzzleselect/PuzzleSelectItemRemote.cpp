#include "screens/puzzleselect/PuzzleSelectItemRemote.h"

#include <utility>

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "models/puzzles/PuzzleData.h"
#include "resources/ImageLoader.h"

namespace tarso {

using engine::make;

PuzzleSelectItemRemote::PuzzleSelectItemRemote(std::shared_ptr<PuzzleData> puzzleData,
                                               std::vector<int> gameModeCompleteStatus)
    : PuzzleSelectItemJigsaw(std::move(puzzleData), std::move(gameModeCompleteStatus)) {}

PuzzleSelectItemRemote::~PuzzleSelectItemRemote() = default;

void PuzzleSelectItemRemote::init() {
  PuzzleSelectItemJigsaw::init();
  updateThumbnailResourceData();
}

void PuzzleSelectItemRemote::initImage() {
  initPlaceHolder();
  loadImage();
}

void PuzzleSelectItemRemote::initPlaceHolder() {
  constexpr double SIZE = Dimentions::THUMBNAIL_IMAGE_SIZE;
  imageHolder()->addChild(make<engine::Quad>(SIZE, SIZE, Colours::LIGHT_GRAY));
}

void PuzzleSelectItemRemote::loadImage() {
  destroyImage();
  if (!thumbnailResourceData) return;
  loader_ = make<ImageLoader>(cacheBucket());
  if (thumbnailResourceData->remote) {
    loader_->remoteImageLoadedSignal.add(this, &PuzzleSelectItemRemote::addImage);
    loader_->remoteImageErrorSignal.add(this, &PuzzleSelectItemRemote::handleImageError);
    loader_->loadRemoteImage({thumbnailResourceData->path()},
                             thumbnailResourceData->uniqueCacheName);
  } else {
    loader_->assetsLoadedSignal.add(this, &PuzzleSelectItemRemote::onLocalLoaded);
    loader_->assetsErrorSignal.add(this, &PuzzleSelectItemRemote::handleImageError);
    loader_->loadLocalAssets({*thumbnailResourceData});
  }
}

void PuzzleSelectItemRemote::onLocalLoaded() {
  const auto texture =
      loader_->getAsset(ResourceData::getThumbnailName(puzzleData()->jigsawTextureName));
  texture ? addImage(make<engine::Image>(texture)) : handleImageError();
}

void PuzzleSelectItemRemote::addImage(const std::shared_ptr<engine::Image>& image) {
  image_ = image;
  showImage(image_);
  imageLoaded.dispatch();
}

void PuzzleSelectItemRemote::destroyImage() {
  if (image_) std::exchange(image_, nullptr)->destroy();
  if (loader_) std::exchange(loader_, nullptr)->destroy();
}

void PuzzleSelectItemRemote::destroy() {
  destroyImage();
  PuzzleSelectItemJigsaw::destroy();
}

}  // namespace tarso
