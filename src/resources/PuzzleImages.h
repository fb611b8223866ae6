#pragma once

#include "resources/ImageLoader.h"

namespace engine {
class Bitmap;
}

namespace tarso {

class PictureDownloads;
class PuzzleData;

/// The pictures of one puzzle: a clue, a jigsaw, or neither.
class PuzzleImages : public ImageLoader {
 public:
  explicit PuzzleImages(std::shared_ptr<const PuzzleData> puzzle) : puzzle_(std::move(puzzle)) {}

  // To be set before loading.
  bool remote = false;            ///< they lie on the servers
  std::string assetBundleFolder;  ///< else the folder of the pack's pictures

  /// Together with `extras` of the package. Ends with assetsLoadedSignal or assetsErrorSignal.
  void loadPuzzleAssets(std::vector<ResourceData> extras = {});

  bool hasClueImage() const { return getClueAsset() != nullptr; }
  /// How much larger the clue must be shown than its texture.
  double clueTextureScale() const { return clueTextureScale_; }

  // Nothing for a picture that isn't there.
  std::shared_ptr<engine::Texture> getClueAsset() const;
  std::shared_ptr<engine::Texture> getClueThumbAsset() const;
  std::shared_ptr<engine::Texture> getJigsawTexture();

  /// Takes a photo from the editor in place of the puzzle's jigsaw. It outlives a destroy() until
  /// it was asked for once.
  void importTextureFromUGC(const engine::Bitmap& bitmap);

  void destroy() override;

 private:
  std::vector<ResourceData> pictures();
  std::vector<ResourceData> cluePictures(const std::string& serverRoot);
  std::optional<ResourceData> jigsawPicture(const std::string& serverRoot) const;
  void loadPictures(const std::vector<ResourceData>& pictures);
  void onDownloaded();
  void onLoaded(bool well);

  const std::shared_ptr<const PuzzleData> puzzle_;
  double clueTextureScale_ = 1;
  bool isRepeated_ = false;
  std::shared_ptr<PictureDownloads> downloads_;
  std::shared_ptr<engine::Texture> imported_;
  bool importedWasAskedFor_ = false;
};

}  // namespace tarso
