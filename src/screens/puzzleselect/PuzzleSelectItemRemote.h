#pragma once

#include <optional>

#include "resources/ResourceData.h"
#include "screens/puzzleselect/PuzzleSelectItemJigsaw.h"

namespace tarso {

class ImageLoader;

/// A jigsaw whose picture is fetched when the tile is shown, from the device or from a server.
/// Until then, and when it can't be had, its place is grey.
class PuzzleSelectItemRemote : public PuzzleSelectItemJigsaw {
 public:
  PuzzleSelectItemRemote(std::shared_ptr<PuzzleData> puzzleData,
                         std::vector<int> gameModeCompleteStatus);
  ~PuzzleSelectItemRemote() override;

  engine::Signal<> imageLoaded;

  void destroy() override;

 protected:
  void init() override;

  /// Sets thumbnailResourceData; called once, before anything is drawn.
  virtual void updateThumbnailResourceData() {}
  std::optional<ResourceData> thumbnailResourceData;
  virtual std::string cacheBucket() const { return {}; }  ///< see ImageCacheBuckets

  void initImage() override;
  virtual void initPlaceHolder();
  /// Once more, in place of what was loaded before.
  void loadImage();
  virtual void addImage(const std::shared_ptr<engine::Image>& image);
  virtual void destroyImage();
  virtual void handleImageError() {}

  std::string getGameModeTypeToDisplay() const override { return {}; }

 private:
  void onLocalLoaded();

  std::shared_ptr<ImageLoader> loader_;
  std::shared_ptr<engine::Image> image_;
};

}  // namespace tarso
