#pragma once

#include <optional>
#include <vector>

#include "appconfig/packs/FramesData.h"
#include "engine/display/HitMap.h"
#include "screens/challenges/HangDirection.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

class ImageLoader;

/// A region that was touched. The anchor is its registration point, on the stage.
struct RegionChoice {
  std::string regionCode;
  std::size_t index = 0;  ///< for FrameView::selectRegion()
  engine::Point anchor;
  HangDirection hangDirection = HangDirection::UpMiddle;
};

/// A frame of the challenge gallery: the map of a part of the world, whose open regions lie on it
/// as coloured paper. They take touches only where they are drawn.
///
/// The map and its regions are there between loadAssets() and disposeAssets(). Nobody sees the map
/// in colour before drawRegionsIfReady().
class FrameView : public ScrollerButton {
 public:
  static constexpr double FRAME_SIZE = 260;
  static constexpr double OUTER_FRAME_HEIGHT = 285;

  /// A frame of which nothing is open yet has the level that opens it.
  explicit FrameView(const FrameModel& model, std::optional<int> lockLevel = {});
  ~FrameView() override;

  engine::Signal<const RegionChoice&> regionSelected;
  engine::Signal<int> selectLocked;  ///< the level that opens the frame
  engine::Signal<> selectNoneSignal;
  engine::Signal<> contentReadySignal;

  const FrameModel& model() const { return model_; }
  bool isDissabled() const { return lockLevel_.has_value(); }

  /// The atlas is only queued: FrameAtlases::startLoad().
  void loadAssets();
  void disposeAssets();
  /// A picture or atlas that the package lacks is not waited for.
  bool contentReady() const { return contentReady_; }

  void drawRegionsIfReady(bool animateIn = true);

  /// A finger was lifted there, in own coordinates.
  void checkTouchUp(engine::Point point);
  void selectRegion(std::size_t index);
  void removeHilight();

  // For a region that has just opened. Both do nothing before the regions are drawn.
  void hideRegion(const std::string& regionCode);
  void presentRegion(const std::string& regionCode);

  double getWidth() const override { return FRAME_SIZE; }
  double getHeight() const override { return FRAME_SIZE; }
  void over() override { setOver(true); }  // only regions light up
  void out() override { setOver(false); }

  void destroy() override;

 protected:
  void init() override;

 private:
  struct Region {
    std::shared_ptr<engine::DisplayObject> image;
    engine::Rect area;                    // of the image, in its own coordinates
    std::optional<engine::HitMap> drawn;  // once a finger came near: it costs a drawing

    bool isDrawnAt(engine::Point inside);
  };

  void drawCrowns();
  void drawVeil();
  std::string assetName() const;
  void onPictureLoaded();
  void onAtlasesLoaded();
  void checkReady();
  void drawRegions();
  const Region* findRegion(const std::string& regionCode) const;
  std::optional<std::size_t> getTouchingRegionIndex(engine::Point point);
  std::optional<std::size_t> getTouchedCrown(engine::Point point) const;
  void choose(std::size_t index);

  const FrameModel& model_;
  const std::optional<int> lockLevel_;
  std::shared_ptr<engine::Sprite> map_;     // the picture, and a grey copy above it
  std::shared_ptr<engine::Image> greyMap_;  // or none
  std::shared_ptr<engine::Sprite> regionHolder_;
  std::shared_ptr<engine::Sprite> crowns_;

  std::shared_ptr<ImageLoader> picture_;  // while there are assets
  bool pictureLoaded_ = false;
  bool atlasLoaded_ = false;
  bool contentReady_ = false;
  std::vector<Region> regions_;                         // topmost first
  std::shared_ptr<engine::DisplayObject> highlighted_;  // or none
};

}  // namespace tarso
