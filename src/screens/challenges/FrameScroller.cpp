#include "screens/challenges/FrameScroller.h"

#include <algorithm>
#include <cmath>

#include "appearance/Dimentions.h"
#include "engine/controls/ListArranger.h"
#include "engine/controls/Scroller.h"
#include "engine/motion/AnimationClock.h"
#include "models/levels/FramesManager.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "models/levels/LevelModel.h"
#include "resources/FrameAtlases.h"
#include "screens/ScreenMemory.h"
#include "screens/dialogs/PopupManager.h"

namespace tarso {

using D = Dimentions;

namespace {

constexpr double FLING_THRESHOLD = 50;  // points a second
constexpr double MIN_VELOCITY = 2000;
constexpr double MAX_VELOCITY = 5000;
constexpr std::size_t LOAD_PAD = 2;  // frames on each side
constexpr double TAP_TOLERANCE = 10;
constexpr double PRESENTATION_DELAY = 0.5;

/// The last two frames of an unfinished gallery are there to be looked forward to.
bool isLocked(std::size_t place, std::size_t count, const std::string& frameId) {
  if (count < FramesData::frames().size()) return place + 2 >= count;
  return !FramesManager::frameContainsUnlockedRegions(frameId, FramesManager::getUnlockedRegions());
}

}  // namespace

void FrameScroller::init() {
  ScrollingScreen::init();
  scroll().setEasing(0.1, engine::ease::quadOut);
  scroll().completed.add(this, &FrameScroller::onGlideComplete);
}

void FrameScroller::addFrames(const std::vector<std::string>& frameIds) {
  for (std::size_t i = 0; i < frameIds.size(); ++i) {
    const std::string& id = frameIds[i];
    std::optional<int> lockLevel;
    if (isLocked(i, frameIds.size(), id)) lockLevel = FramesManager::getLevelForFirstRegion(id);
    if (lockLevel) ++lockedFrames_;
    const auto frame = engine::make<FrameView>(*FramesData::getFrameData(id), lockLevel);
    FrameView* view = frame.get();
    frame->contentReadySignal.add(this, [this, view] { onFrameReady(*view); });
    frame->regionSelected.add(
        this, [this, view](const RegionChoice& choice) { onRegionSelected(*view, choice); });
    frame->selectNoneSignal.add(this, &FrameScroller::removeAllHighlights);
    frame->selectLocked.add(this, [this, view](int level) { onLockedSelected(*view, level); });
    frames_.push_back(frame);
    list().add(frame);
  }
  updateListSize();
  optimizeScrolling();
}

void FrameScroller::destroy() {
  FrameAtlases::instance().abortLoad();
  for (const auto& frame : frames_) frame->destroy();
  ScrollingScreen::destroy();
}

// Layout

double FrameScroller::getContentWidth() const { return D::GAME_WIDTH; }
double FrameScroller::getBottomPadding() const { return D::GAME_WIDTH / 2; }
double FrameScroller::getTouchTextureY() const {
  return -(D::GAME_HEIGHT - FrameView::OUTER_FRAME_HEIGHT) / 2;
}

bool FrameScroller::isOnscreen(const IListItem& item) const {
  const double left = item.globalPosition().x;
  return left > -item.getWidth() && left < D::GAME_WIDTH;
}

// Which frame is in the middle

std::size_t FrameScroller::current() const {
  return static_cast<std::size_t>(std::max(0, ScreenMemory::instance().galleryFrame));
}

double FrameScroller::destinationOf(std::size_t index) const {
  return -static_cast<double>(index) * (itemGap_ + FrameView::FRAME_SIZE);
}

std::size_t FrameScroller::indexOfFrameWith(const std::string& regionCode) const {
  const auto frame = std::find_if(frames_.begin(), frames_.end(), [&](const auto& candidate) {
    return candidate->model().containsRegion(regionCode);
  });
  return frame == frames_.end() ? 0 : static_cast<std::size_t>(frame - frames_.begin());
}

std::size_t FrameScroller::startingFrame() const {
  constexpr int FIRST_CHALLENGES = 3;
  if (LevelModel::instance().getGoldenChallengeLevel() <= FIRST_CHALLENGES) return 0;
  const std::size_t latest = indexOfFrameWith(FramesManager::getLatestUnlocked());
  const int remembered = ScreenMemory::instance().galleryFrame;
  if (remembered < 0) return latest;
  const std::size_t last = static_cast<std::size_t>(remembered);
  if (!GoldenPuzzlePacks::instance().pendingRegionPresentation() || last == latest) return last;
  return last > latest ? latest + 1 : latest - 1;  // so that it glides by one
}

void FrameScroller::scrollToStartingPosition() {
  if (!frames_.empty()) scrollToFrameAtIndex(startingFrame(), Move::Snap);
}

void FrameScroller::scrollToFrameAtIndex(std::size_t index, Move move, bool userInitiated) {
  index = std::min(index, frames_.size() - 1);
  ScreenMemory::instance().galleryFrame = static_cast<int>(index);
  const double lowest = move == Move::Fling ? MIN_VELOCITY : 0;
  if (move == Move::Snap) {
    scroll().jumpTo(destinationOf(index));
    optimizeScrolling();
  } else if (userInitiated) {
    scroll().throwTo(destinationOf(index), lowest, MAX_VELOCITY);
  } else {
    scroll().glideTo(destinationOf(index), lowest);
  }
  loadAndDisposeFrameAssets();
}

// Pictures

bool FrameScroller::isInWindow(std::size_t index) const {
  return index + LOAD_PAD >= current() && index <= current() + LOAD_PAD;
}

void FrameScroller::loadAndDisposeFrameAssets() {
  FrameAtlases& atlases = FrameAtlases::instance();
  atlases.abortLoad();
  for (std::size_t i = 0; i < frames_.size(); ++i) {
    isInWindow(i) ? frames_[i]->loadAssets() : frames_[i]->disposeAssets();
  }
  atlases.startLoad();
}

void FrameScroller::onFrameReady(FrameView& frame) {
  if (!isReallyMoving_) frame.drawRegionsIfReady(false);
  frame.hideRegion(presentedRegion_);
  for (std::size_t i = 0; i < frames_.size(); ++i) {
    if (isInWindow(i) && !frames_[i]->contentReady()) return;
  }
  readyToShow.dispatch();
}

// Touches

void FrameScroller::touchBegan(const engine::Touch& touch) {
  if (presentedRegion_.empty()) scroll().drag(touch.positionIn(*this));
}

void FrameScroller::touchMoved(const engine::Touch& touch) {
  if (!presentedRegion_.empty()) return;
  scroll().drag(touch.positionIn(*this));
  optimizeScrolling();
  if (!scroll().isHoldPassed()) return;
  isReallyMoving_ = true;
  if (hasSelection_) removeAllHighlights();
}

void FrameScroller::touchEnded(const engine::Touch& touch) {
  if (!presentedRegion_.empty()) return;
  flingOrCenterToFrame();
  if (hasSelection_) removeAllHighlights();
  auto* frame = getObjectOfTypeFromTouchTarget<FrameView>(touch);
  if (frame) frame->checkTouchUp(touch.positionIn(*frame));
}

void FrameScroller::touchLost(const engine::Touch& /*touch*/) {
  if (presentedRegion_.empty()) flingOrCenterToFrame();
}

std::size_t FrameScroller::nearestFrame() const {
  const double place = -scroll().offset() / (itemGap_ + FrameView::FRAME_SIZE);
  return static_cast<std::size_t>(std::max(0L, std::lround(place)));
}

std::size_t FrameScroller::lastFrameToRest() const {
  const bool isComplete = frames_.size() == FramesData::frames().size() && lockedFrames_ < 2;
  const std::size_t behind = isComplete ? 1 : 2;
  return frames_.size() < behind ? 0 : frames_.size() - behind;
}

void FrameScroller::flingOrCenterToFrame() {
  if (frames_.empty()) return;
  const double speed = scroll().speed();
  std::size_t target = current();
  if (speed < -FLING_THRESHOLD) {
    ++target;
  } else if (speed > FLING_THRESHOLD) {
    target -= std::min<std::size_t>(target, 1);
  } else {
    target = nearestFrame();
  }
  target = std::min(target, lastFrameToRest());
  const bool pages = target != current() && std::abs(speed) > FLING_THRESHOLD;
  scrollToFrameAtIndex(target, pages ? Move::Fling : Move::Drift);
}

bool FrameScroller::frameIsCenteredEnoughToHandleTap(const FrameView& frame) const {
  return frames_[current()].get() == &frame &&
         std::abs(getScrollingContentPosition() - destinationOf(current())) < TAP_TOLERANCE;
}

void FrameScroller::onRegionSelected(FrameView& frame, const RegionChoice& choice) {
  removeAllHighlights();
  if (!frameIsCenteredEnoughToHandleTap(frame)) return;
  frame.selectRegion(choice.index);
  hasSelection_ = true;
  regionSelected.dispatch(choice);
}

void FrameScroller::onLockedSelected(const FrameView& frame, int level) {
  if (!frameIsCenteredEnoughToHandleTap(frame)) return;
  PopupManager::instance().showLevelSummaryPopup({}, "need_higher_level", level);
}

void FrameScroller::removeAllHighlights() {
  for (const auto& frame : frames_) frame->removeHilight();
  hasSelection_ = false;
  regionDeselected.dispatch();
}

// A region that has just opened

void FrameScroller::showRegionPresentation(const std::string& regionCode) {
  if (frames_.empty()) return;
  const std::size_t index = indexOfFrameWith(regionCode);
  presentedRegion_ = regionCode;
  frames_[index]->hideRegion(regionCode);
  if (index != current()) return scrollToFrameAtIndex(index, Move::Fling, false);
  engine::delay(PRESENTATION_DELAY, this, &FrameScroller::present);
}

void FrameScroller::onGlideComplete() {
  isReallyMoving_ = false;
  if (std::abs(scroll().offset() - destinationOf(current())) > TAP_TOLERANCE) {
    return scrollToFrameAtIndex(std::min(nearestFrame(), lastFrameToRest()), Move::Drift, false);
  }
  for (const auto& frame : frames_) frame->drawRegionsIfReady();
  if (!presentedRegion_.empty()) present();
}

void FrameScroller::present() {
  const std::string region = std::exchange(presentedRegion_, "");
  if (!region.empty()) frames_[indexOfFrameWith(region)]->presentRegion(region);
}

}  // namespace tarso
