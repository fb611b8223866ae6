#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"
#include "engine/display/Image.h"
#include "engine/display/Sprite.h"
#include "engine/display/Texture.h"

namespace engine {
class TextureLoader;
}

namespace tarso {

class PictureDownloads;

/// The pictures that fill the screen: one behind menus, one behind results where the edition has
/// it, and one under the board, of which only the last is held. A picture that can't be loaded is
/// replaced by a plain one, so a load always ends with its signal.
class Backgrounds : public engine::Object {
 public:
  static Backgrounds& instance();

  // Behind menus.

  /// Signals at once when the picture is there.
  void loadMenuBgTexture();
  engine::Signal<> menuBgLoadedSignal;
  /// The splash shows the same picture, and hands it on.
  void setMenuBgTexture(std::shared_ptr<engine::Texture> texture) {
    menuBgTexture_ = std::move(texture);
  }
  const std::shared_ptr<engine::Texture>& menuBgTexture() const { return menuBgTexture_; }
  /// Covers the game area. Without the optimisation it can be faded.
  std::shared_ptr<engine::Sprite> createMenuBg(bool optimiseBlendMode = true) const;
  /// The packaged file.
  static std::string getMenuBgUrl();

  // Behind results.

  /// Signals at once when the picture is there or the edition has none.
  void loadYellowResultsTexture();
  engine::Signal<> yellowRestulsBgLoadedSignal;
  std::shared_ptr<engine::Sprite> createYellowBg() const;
  virtual std::shared_ptr<engine::Sprite> createResultsScreenBg(bool yellowResults) const;
  static bool shouldLoadYellowResultsOnPuzzleSelect();

  // Under the board.

  /// One of BackgroundNames from the package, or any from the folder `serverRoot`. The name that is
  /// already held signals at once, one that failed is tried again.
  void loadBgTexture(const std::string& name, const std::string& serverRoot = {});
  engine::Signal<> bgLoadedSignal;
  const std::shared_ptr<engine::Texture>& getGameBgTexture() const { return gameBgTexture_; }
  /// Of the last picture asked for.
  const std::string& getBgTextureName() const { return gameBgName_; }

  /// The picture is a tile to be repeated.
  bool bgTiled() const;
  /// Stretched or repeated over an area of the board, at scale 1.
  std::shared_ptr<engine::Image> createGameBg(double width, double height) const;

 protected:
  enum class Landscape { FillGameArea, KeepShape };
  /// A picture that is made for upright screens.
  static std::shared_ptr<engine::Sprite> layOut(const std::shared_ptr<engine::Texture>& texture,
                                                bool opaque, Landscape landscape);

 private:
  void onGameBgLoaded();
  void onGameBgReady();

  std::shared_ptr<engine::TextureLoader> menuLoader_;
  std::shared_ptr<engine::Texture> menuBgTexture_;
  std::shared_ptr<engine::TextureLoader> yellowLoader_;
  std::shared_ptr<engine::Texture> yellowBgTexture_;
  std::shared_ptr<PictureDownloads> gameDownload_;
  std::shared_ptr<engine::TextureLoader> gameLoader_;
  std::shared_ptr<engine::Texture> gameBgTexture_;
  std::string gameBgName_;
  bool hasStandIn_ = false;  // in its place
};

class Backgrounds_LQX : public Backgrounds {
 public:
  std::shared_ptr<engine::Sprite> createResultsScreenBg(bool yellowResults) const override;
};

class Backgrounds_MQ : public Backgrounds {
 public:
  std::shared_ptr<engine::Sprite> createResultsScreenBg(bool yellowResults) const override;
};

}  // namespace tarso
