/*
 * Loads the full-screen pictures and turns the loaded textures into images or sprites of the right
 * size. Each kind goes the same way: a load method fills a texture member and dispatches its
 * signal, and only then may the matching create method be called, since it doesn't check for a
 * missing texture. Menu and results pictures come from the package. The board's picture may be
 * downloaded first, and passes through a second load when the first finds nothing. The edition
 * decides which class serves as the instance, and with it what lies behind results.
 */
#include "resources/Backgrounds.h"

#include <algorithm>

#include "appconfig/CommonConfig.h"
#include "appconfig/Edition.h"
#include "appconfig/GameConfig.h"
#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Services.h"
#include "engine/loading/TextureLoader.h"
#include "resources/PictureDownloads.h"
#include "resources/ResourceData.h"

namespace tarso {

using engine::Files;
using engine::Image;
using engine::Sprite;
using engine::Texture;
using engine::TextureLoader;

namespace {

const std::string FOLDER = CommonConfig::BACKGROUNDS_FOLDER;

/// Pictures under boards have two pixels a point, whatever screen they are made for.
constexpr double BOARD_SCALE = 2;
/// Of a large board its picture holds only a part, which is repeated: so it is still sharp where
/// jigsaws bring it close.
constexpr double LARGE_PICTURE_SIDE = 24 * CommonConfig::GRID_SIZE;

std::string fileForScreen(const char* name) {
  return FOLDER + name + Dimentions::getResolutionSuffix() + ".jpg";
}

// One pixel is enough, because layOut() scales whatever it gets until the area is covered.
std::shared_ptr<Texture> plainTexture() {
  engine::Bitmap pixel(1, 1);
  return Texture::create(pixel.flattenedOn(Colours::LICHEN));
}

// The loader gives null for a name that it couldn't read. Passing each result through here keeps
// null out of the texture members after a load.
std::shared_ptr<Texture> loadedTexture(const TextureLoader& loader, const std::string& name) {
  const auto texture = loader.texture(name);
  return texture ? texture : plainTexture();
}

}  // namespace

Backgrounds& Backgrounds::instance() {
  return engine::service<Backgrounds>(
      &constructByEdition<Backgrounds, Backgrounds, Backgrounds_LQX, Backgrounds_MQ>);
}

std::string Backgrounds::getMenuBgUrl() { return fileForScreen("MenuBG"); }

void Backgrounds::loadMenuBgTexture() {
  // A plain replacement counts as there too, so a menu picture that failed once isn't tried again,
  // unlike the one under the board.
  if (menuBgTexture_) return menuBgLoadedSignal.dispatch();
  menuLoader_ = engine::make<TextureLoader>(1);
  menuLoader_->add("menu", Files::packaged(), getMenuBgUrl());
  menuLoader_->completed.add(this, [this] {
    menuBgTexture_ = loadedTexture(*menuLoader_, "menu");
    menuBgLoadedSignal.dispatch();
  });
  menuLoader_->load();
}

std::shared_ptr<Sprite> Backgrounds::createMenuBg(bool optimiseBlendMode) const {
  return layOut(menuBgTexture_, optimiseBlendMode, Landscape::FillGameArea);
}

// Asks the game's configuration, whereas loadYellowResultsTexture() asks the theme. When the theme
// says no, that load still signals but leaves the texture null.
bool Backgrounds::shouldLoadYellowResultsOnPuzzleSelect() {
  return GameConfig::instance().hasYellowResults();
}

void Backgrounds::loadYellowResultsTexture() {
  if (yellowBgTexture_ || !SkinTheme::instance().getBoolean(ThemeKeys::HAS_YELLOW_RESULTS_BG)) {
    return yellowRestulsBgLoadedSignal.dispatch();
  }
  yellowLoader_ = engine::make<TextureLoader>(1);
  yellowLoader_->add("results", Files::packaged(), fileForScreen("ResultsBG"));
  yellowLoader_->completed.add(this, [this] {
    yellowBgTexture_ = loadedTexture(*yellowLoader_, "results");
    yellowRestulsBgLoadedSignal.dispatch();
  });
  yellowLoader_->load();
}

std::shared_ptr<Sprite> Backgrounds::createYellowBg() const {
  return layOut(yellowBgTexture_, true, Landscape::KeepShape);
}

std::shared_ptr<Sprite> Backgrounds::createResultsScreenBg(bool) const { return createMenuBg(); }

// Upright pictures are turned for landscape. FillGameArea then takes the exact size of the area,
// even if that changes the proportions. Otherwise the larger of the two ratios is used, so that no
// gap stays: a picture of 320 x 480 in an area of 400 x 500 has 1.25 and about 1.04, becomes 400 x
// 600 and overlaps the lower edge by 100.
std::shared_ptr<Sprite> Backgrounds::layOut(const std::shared_ptr<Texture>& texture, bool opaque,
                                            Landscape landscape) {
  const double width = Dimentions::GAME_WIDTH, height = Dimentions::GAME_HEIGHT;
  const auto image =
      engine::make<Image>(Dimentions::IS_LANDSCAPE ? texture->transposed() : texture);
  if (Dimentions::IS_LANDSCAPE && landscape == Landscape::FillGameArea)
    image->setSize(width, height);
  else
    image->setScale(std::max(width / image->width(), height / image->height()));
  image->setOpaque(opaque);
  const auto sprite = engine::make<Sprite>();
  sprite->addChild(image);
  return sprite;
}

void Backgrounds::loadBgTexture(const std::string& name, const std::string& serverRoot) {
  if (name == gameBgName_ && gameBgTexture_ && !hasStandIn_) return bgLoadedSignal.dispatch();
  // From here until the signal there is no board texture, so the old picture can't be taken for
  // the one with the new name.
  gameBgName_ = name;
  hasStandIn_ = false;
  gameBgTexture_ = nullptr;
  gameLoader_ = engine::make<TextureLoader>(BOARD_SCALE);

  ResourceData picture = {
      .filename = name, .remote = !serverRoot.empty(), .serverRoot = serverRoot};
  gameDownload_ = engine::make<PictureDownloads>();
  if (picture.remote) {
    gameDownload_->add(name, picture.path());
  } else {
    // Has to be set before path() is asked. Only packaged pictures are sorted into folders by
    // resolution; those of a server are asked for without one.
    picture.subfolder = std::to_string(Dimentions::getAssetResolution()) + "/";
    gameLoader_->add(name, Files::packaged(), FOLDER + picture.path());
  }
  // Once only, because the same loader completes a second time when onGameBgLoaded() adds the
  // replacement.
  gameLoader_->completed.addOnce(this, &Backgrounds::onGameBgLoaded);
  // Packaged pictures pass through here as well, with nothing to download, so both kinds reach the
  // loader by the same callback.
  gameDownload_->start({this, [this] {
                          gameDownload_->moveTo(*gameLoader_);
                          gameLoader_->load();
                        }});
}

void Backgrounds::onGameBgLoaded() {
  if (gameLoader_->texture(gameBgName_)) return onGameBgReady();
  // The replacement is loaded under the name that was asked for, so onGameBgReady() finds it
  // there. The flag makes the next request for that name load again, and keeps createGameBg() from
  // repeating it as a large picture. If this fails too, the plain texture is used.
  gameLoader_->add(gameBgName_, Files::packaged(), FOLDER + "2/BG_1_@2.jpg");
  gameLoader_->completed.addOnce(this, [this] {
    hasStandIn_ = true;
    onGameBgReady();
  });
  gameLoader_->load();
}

void Backgrounds::onGameBgReady() {
  gameBgTexture_ = loadedTexture(*gameLoader_, gameBgName_);
  bgLoadedSignal.dispatch();
}

bool Backgrounds::bgTiled() const { return gameBgName_.find("TILE") != std::string::npos; }

std::shared_ptr<Image> Backgrounds::createGameBg(double width, double height) const {
  std::shared_ptr<Texture> texture = gameBgTexture_;
  const double bleed = Dimentions::RESOLUTION < 4 ? 1 : 2;
  if (bgTiled())
    texture = texture->part({0, 0, texture->width() - bleed, texture->height() - bleed});
  const auto image = engine::make<Image>(texture);
  if (bgTiled()) {
    // Files for lower resolutions are read at the same two pixels a point, so their tiles come out
    // smaller and are enlarged here. At resolution 1 a tile 64 wide loses 1 by the trimming above
    // and repeats every 63 * 4 = 252.
    const double stretch = Dimentions::RESOLUTION < 2 ? 4 : Dimentions::RESOLUTION < 4 ? 2 : 1;
    image->setTiled(width, height, texture->width() * stretch, texture->height() * stretch);
  } else if (gameBgName_.ends_with("_LARGE") && !hasStandIn_) {
    image->setTiled(width, height, LARGE_PICTURE_SIDE, LARGE_PICTURE_SIDE);
  } else {
    image->setTiled(width, height, width, height);  // callers scale it anew
  }
  image->setOpaque(true);
  return image;
}

std::shared_ptr<Sprite> Backgrounds_LQX::createResultsScreenBg(bool) const {
  return createYellowBg();
}

std::shared_ptr<Sprite> Backgrounds_MQ::createResultsScreenBg(bool yellowResults) const {
  if (yellowResults) return createYellowBg();
  // The board's own ground, as if from close by. The marks in the middle of its cells keep clear of
  // the texts above and below the picture, with a caption and without, on phones and tablets.
  constexpr double LEAST_LENGTH_LANDSCAPE = 550;  // closer marks would meet "TAP TO CONTINUE"
  const double width = Dimentions::GAME_WIDTH, height = Dimentions::GAME_HEIGHT;
  const double length = Dimentions::IS_LANDSCAPE ? std::max(width, LEAST_LENGTH_LANDSCAPE) : height;
  const auto image = createGameBg(LARGE_PICTURE_SIDE, LARGE_PICTURE_SIDE);
  // The picture's 24 cells span twice the length, so a cell measures length / 12: 40 for an
  // upright height of 480. Scale comes first, since the cell and the position below are worked out
  // from it.
  image->setScale(2 * length / LARGE_PICTURE_SIDE);
  const double cell = CommonConfig::GRID_SIZE * image->scaleY();
  const double firstMarks = Dimentions::IS_LANDSCAPE      ? 35
                            : Dimentions::ALLOW_FOR_NOTCH ? 38
                                                          : 52 - cell;
  // Puts the middle of the second row of cells at firstMarks. With cells of 40 and a notch, the
  // top is at 38 - 60 = -22, and the marks are at 38.
  image->setPosition((width - image->width()) / 2, firstMarks - 1.5 * cell);
  const auto sprite = engine::make<Sprite>();
  sprite->addChild(image);
  return sprite;
}

}  // namespace tarso
