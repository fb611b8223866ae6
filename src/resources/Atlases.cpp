#include "resources/Atlases.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "appconfig/CommonConfig.h"
#include "appearance/Dimentions.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "engine/movies/LibraryLoad.h"
#include "locaisation/Lang.h"
#include "utils/NumberUtils.h"

namespace tarso {

namespace {
/// Characters whose symbols are named by their place in this list, from "s01" on, because they
/// can't stand in the name of a file.
constexpr std::array SPECIAL_CHARACTERS = {
    "-", "/", ":", "",  "(", ")", "$", "&", "@", ".", ",", "?",  "!", "'", "\"", "[",
    "]", "{", "}", "#", "%", "^", "*", "+", "=", "÷", "_", "\\", "|", "~", "<",  ">",
    "¥", "£", "€", "Á", "À", "É", "È", "Ä", "Ë", "Ö", "Ü", "ß",  "Ñ", "Í", "Ó",  "Ú"};
}  // namespace

Atlases& Atlases::instance() { return engine::service<Atlases>(); }

std::string Atlases::folder() {
  // The sharpest screens take the pictures of level 2: those of level 4 would fill their memory. So
  // do windows of less than 2 pixels a point, where letters of level 1 would be soft.
  const int level = Dimentions::getAssetResolution();
  const bool takesSecond = level == 4 || (level == 1 && Dimentions::ACTUAL_RESOLUTION > 1);
  return CommonConfig::ATLASES_FOLDER + ("at" + std::to_string(takesSecond ? 2 : level) + "/");
}

const MyMovieCreator& Atlases::loaded(const std::string& library) const {
  const auto atlas = getAtlas(library);
  if (!atlas) throw engine::Error("The library " + library + " is not loaded");
  return *atlas;
}

std::shared_ptr<const MyMovieCreator> Atlases::getAtlas(const std::string& library) const {
  const auto atlas = libraries_.find(library);
  return atlas == libraries_.end() ? nullptr : atlas->second;
}

void Atlases::loadAnimAssets(const std::string& library) {
  if (isLoaded(library)) return animAssetsLoadedSignal.dispatch(library);
  if (loading_ == library) {
    ++waiting_;
    return;
  }
  if (load_) load_->cancel();
  loading_ = library;
  waiting_ = 1;
  // Rounded up, or a window of 1.75 pixels a point would get the pages for 1 of them.
  load_ = engine::make<engine::LibraryLoad>(engine::Files::packaged(), folder() + library + ".zip",
                                            std::ceil(Dimentions::ACTUAL_RESOLUTION));
  load_->loaded.add(this, &Atlases::onLoaded);
  load_->failed.add(this, &Atlases::onLoadEnded);
  load_->start();
}

void Atlases::stopLoadingAnimAssets(const std::string& library) {
  if (loading_ == library) --waiting_;
}

void Atlases::onLoaded(const std::shared_ptr<engine::AnimationLibrary>& library) {
  if (waiting_ == 0) {
    library->dispose();
    return onLoadEnded();
  }
  libraries_[loading_] = std::make_shared<MyMovieCreator>(library);
  if (loading_ == MAIN_MENU_ASSETS) {
    disposeAnimAssets(GAME_ASSETS);
    disposeAnimAssets(TUTORIAL_ASSETS);
  } else if (loading_ != COMMON_ASSETS) {
    disposeAnimAssets(MAIN_MENU_ASSETS);
  }
  onLoadEnded();
}

void Atlases::onLoadEnded() {
  load_ = nullptr;
  const std::string library = std::exchange(loading_, {});
  if (waiting_ > 0) animAssetsLoadedSignal.dispatch(library);
}

void Atlases::disposeAnimAssets(const std::string& library) {
  const auto atlas = libraries_.find(library);
  if (atlas == libraries_.end()) return;
  atlas->second->library().dispose();
  libraries_.erase(atlas);
}

std::string Atlases::getSpinnyNewFG() {
  return Lang::instance().isLote() ? "SpinnyNewLote" : "SpinnyNewFg";
}

std::string Atlases::getTileSymbolNameByChar(const std::string& character) {
  const auto& special = SPECIAL_CHARACTERS;
  const auto place = std::find(special.begin(), special.end(), character);
  if (character.empty() || place == special.end()) return "Letter_" + character;
  return "Letter_s" + NumberUtils::zeroPad(static_cast<int>(place - special.begin()) + 1, 2);
}

}  // namespace tarso
