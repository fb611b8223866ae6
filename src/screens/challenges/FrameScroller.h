#pragma once

#include <vector>

#include "screens/ScrollingScreen.h"
#include "screens/challenges/FrameView.h"

namespace tarso {

/// The frames of the challenge gallery side by side, of which one always comes to rest in the
/// middle. Only that one and two on each side hold their pictures. ScreenMemory keeps which it is.
class FrameScroller : public ScrollingScreen {
 public:
  explicit FrameScroller(double itemGap) : itemGap_(itemGap) {}

  /// Whenever the frames around the middle one have got their pictures.
  engine::Signal<> readyToShow;
  engine::Signal<const RegionChoice&> regionSelected;  ///< an open one, of the frame in the middle
  engine::Signal<> regionDeselected;

  void addFrames(const std::vector<std::string>& frameIds);
  /// That of the last visit, or of the region that opened last.
  void scrollToStartingPosition();

  /// Glides to the region's frame, where it then appears. Touches do nothing until it has.
  void showRegionPresentation(const std::string& regionCode);

  engine::Orientation getListOrientation() const override {
    return engine::Orientation::Horizontal;
  }
  void touchBegan(const engine::Touch& touch) override;
  void touchMoved(const engine::Touch& touch) override;
  void touchEnded(const engine::Touch& touch) override;

  void destroy() override;

 protected:
  void init() override;

  double getMargin() const override { return 0; }
  double getItemSpace() const override { return itemGap_; }
  double getBoundsWidth() const override { return FrameView::FRAME_SIZE; }
  double getBoundsHeight() const override { return FrameView::FRAME_SIZE; }
  double getListOffsetFromEdge() const override { return 0; }
  double getContentWidth() const override;
  double getBottomPadding() const override;
  double getTouchTextureY() const override;
  bool isOnscreen(const IListItem& item) const override;
  void touchLost(const engine::Touch& touch) override;

 private:
  enum class Move { Snap, Drift, Fling };

  std::size_t current() const;
  double destinationOf(std::size_t index) const;
  std::size_t indexOfFrameWith(const std::string& regionCode) const;
  std::size_t startingFrame() const;
  void scrollToFrameAtIndex(std::size_t index, Move move, bool userInitiated = true);
  void loadAndDisposeFrameAssets();
  bool isInWindow(std::size_t index) const;
  void onFrameReady(FrameView& frame);

  std::size_t nearestFrame() const;
  std::size_t lastFrameToRest() const;
  void flingOrCenterToFrame();
  void onGlideComplete();
  void present();

  bool frameIsCenteredEnoughToHandleTap(const FrameView& frame) const;
  void onRegionSelected(FrameView& frame, const RegionChoice& choice);
  void onLockedSelected(const FrameView& frame, int level);
  void removeAllHighlights();

  const double itemGap_;
  std::vector<std::shared_ptr<FrameView>> frames_;
  std::size_t lockedFrames_ = 0;
  bool isReallyMoving_ = false;  ///< regions wait with their picture until the frames rest
  bool hasSelection_ = false;
  std::string presentedRegion_;  ///< or none
};

}  // namespace tarso
