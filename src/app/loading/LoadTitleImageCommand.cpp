#include "app/loading/LoadTitleImageCommand.h"

#include "engine/base/Services.h"
#include "resources/ImageLoader.h"

namespace tarso {

LoadTitleImageCommand& LoadTitleImageCommand::instance() {
  return engine::service<LoadTitleImageCommand>();
}

void LoadTitleImageCommand::init() {
  imageLoader_ = engine::make<ImageLoader>();
  imageLoader_->assetsLoadedSignal.add(this, [this] { completed.dispatch(); });
  imageLoader_->assetsErrorSignal.add(this, [this] { completed.dispatch(); });
}

void LoadTitleImageCommand::execute() {
  if (imageLoader_->getAsset(TITLE)) return completed.dispatch();
  imageLoader_->loadLocalAssets({ResourceData::createExtraImageResourceData(TITLE)});
}

}  // namespace tarso
