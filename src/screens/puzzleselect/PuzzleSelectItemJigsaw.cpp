#include "screens/puzzleselect/PuzzleSelectItemJigsaw.h"

#include <algorithm>

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/base/Json.h"
#include "engine/display/Image.h"
#include "engine/display/Mask.h"
#include "engine/display/Quad.h"
#include "gamemodes/GameModeTypes.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/PackProgress.h"
#include "resources/Atlases.h"
#include "ui/RegionTextView.h"

namespace tarso {

using engine::make;

namespace {

constexpr double IMAGE_SIZE = Dimentions::THUMBNAIL_IMAGE_SIZE;
constexpr double MODE_ICON_SIZE = 18;
constexpr double MODE_ICON_GAP = 2;
constexpr double MODE_STRIP_HEIGHT = 20;
constexpr double TIC_TOP = 12;
constexpr double TIC_STEP = 16;

const char* symbolOfTic(int status) {
  if (status == PuzzleCompleteStatus::COMPLETED) return "ProgressTicOn";
  return status == PuzzleCompleteStatus::MID_PUZZLE ? "ProgressTicMid" : "ProgressTicOff";
}

const PuzzleData_MQ* jigsawOf(const std::shared_ptr<PuzzleData>& puzzle) {
  return dynamic_cast<const PuzzleData_MQ*>(puzzle.get());
}

}  // namespace

PuzzleSelectItemJigsaw::PuzzleSelectItemJigsaw(std::shared_ptr<PuzzleData> puzzleData,
                                               std::vector<int> gameModeCompleteStatus,
                                               std::shared_ptr<engine::Image> thumbnailImage)
    : PuzzleSelectItem("1", PuzzleCompleteStatus::UNLOCKED, std::move(puzzleData)),
      gameModeCompleteStatus_(std::move(gameModeCompleteStatus)),
      thumbnailImage_(std::move(thumbnailImage)) {}

double PuzzleSelectItemJigsaw::getWidth() const { return Dimentions::MAIN_MENU_HALF_WIDTH; }

void PuzzleSelectItemJigsaw::draw() {
  initBg();
  initHeaderText();
  initRegionText();
  initImageHolder();
  initImage();
  drawModeIcons();
  drawProgressIndicator();
  raiseBadge();
}

void PuzzleSelectItemJigsaw::initRegionText() {
  const auto* jigsaw = jigsawOf(puzzleData());
  if (!jigsaw || jigsaw->regionCode.empty()) return;
  addChild(make<RegionTextView>(jigsaw->regionCode))->setPosition(PAD, getImageY() + IMAGE_SIZE);
}

void PuzzleSelectItemJigsaw::initImageHolder() {
  imageHolder_ = addChild(make<engine::Sprite>());
  imageHolder_->setPosition(PAD, getImageY());
  imageHolder_->setMask(engine::Mask::rectangle({0, 0, IMAGE_SIZE, IMAGE_SIZE}));
}

void PuzzleSelectItemJigsaw::initImage() {
  if (thumbnailImage_) showImage(thumbnailImage_);
}

void PuzzleSelectItemJigsaw::showImage(const std::shared_ptr<engine::Image>& image) {
  image->setScale(1);
  image->setScale(std::max(IMAGE_SIZE / image->width(), IMAGE_SIZE / image->height()));
  engine::centreIn(*imageHolder_->addChild(image), {0, 0, IMAGE_SIZE, IMAGE_SIZE});
}

std::string PuzzleSelectItemJigsaw::getGameModeTypeToDisplay() const {
  const auto* jigsaw = jigsawOf(puzzleData());
  if (!jigsaw || jigsaw->gameModes.size() != 1) return {};
  return engine::toText(engine::member(jigsaw->gameModes[0], "type"));
}

bool PuzzleSelectItemJigsaw::shouldIncludeGameModeIcon(const std::string& type) const {
  return !type.empty() && type != GameModeTypes::STANDARD;
}

void PuzzleSelectItemJigsaw::drawModeIcons() {
  const std::string type = getGameModeTypeToDisplay();
  if (!shouldIncludeGameModeIcon(type)) return;
  const auto strip = make<engine::Sprite>();
  double right = MODE_ICON_GAP;
  for (const std::string& mode : GameModeTypes::getModesWithinType(type)) {
    const std::string symbol = GameModeTypes::getIconName(mode);
    if (symbol.empty()) continue;
    const auto icon = strip->addChild(Atlases::mcCommon().createImage(symbol));
    icon->setSize(MODE_ICON_SIZE, MODE_ICON_SIZE);
    icon->setPosition(right, (MODE_STRIP_HEIGHT - MODE_ICON_SIZE) / 2);
    right += MODE_ICON_SIZE + MODE_ICON_GAP;
  }
  if (strip->children().empty()) return;
  strip->addChildAt(make<engine::Quad>(right, MODE_STRIP_HEIGHT, Colours::WHITE), 0);
  addChild(strip)->setPosition(PAD + IMAGE_SIZE - right,
                               getImageY() + IMAGE_SIZE - MODE_STRIP_HEIGHT);
}

void PuzzleSelectItemJigsaw::drawProgressIndicator() {
  if (progress_) progress_->destroy();
  progress_ = addChild(make<engine::Sprite>());
  double right = getWidth() - PAD;
  for (auto status = gameModeCompleteStatus_.rbegin(); status != gameModeCompleteStatus_.rend();
       ++status) {
    const auto tic = progress_->addChild(Atlases::mcCommon().createImage(symbolOfTic(*status)));
    tic->setPosition(right - tic->width(), TIC_TOP);
    right -= TIC_STEP;
  }
}

void PuzzleSelectItemJigsaw::refreshProgresView(std::vector<int> gameModeCompleteStatus) {
  gameModeCompleteStatus_ = std::move(gameModeCompleteStatus);
  gameModeCompleteStatus_.resize(std::min<std::size_t>(gameModeCompleteStatus_.size(), 2));
  if (progress_) drawProgressIndicator();
}

}  // namespace tarso
