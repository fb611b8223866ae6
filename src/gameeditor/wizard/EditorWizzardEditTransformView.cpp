/*
 * Lets a photo be moved, zoomed and turned behind a fixed square, and renders what the square
 * shows to a bitmap. Nested sprites split the work: window_ stands at the square's corner, moved_
 * takes the fingers' moves and zoom, and turned_ takes the quarter turns. Gestures change moved_
 * freely; eliminateGaps() pulls it back over the square when they end, after a turn and before the
 * picture is drawn. Shades, frame and buttons are kept outside window_, so they never get into the
 * picture.
 */
#include "gameeditor/wizard/EditorWizzardEditTransformView.h"

#include <algorithm>
#include <numbers>

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/RenderTexture.h"
#include "engine/display/gestures/TransformGesture.h"
#include "locaisation/Lang.h"
#include "ports/AppMain.h"
#include "sound/Sounds.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"
#include "utils/RectUtils.h"

namespace tarso {

using D = Dimentions;
using engine::make;
using engine::Quad;
using engine::Sprite;

namespace {

// Of the buttons' middles, from the panel's upper edge.
constexpr double ROTATE_Y = 30;
constexpr double CONTINUE_Y = 85;
// Leaves 30 points below the lower button's middle, as many as ROTATE_Y leaves above the upper
// one.
constexpr double CROP_PANEL_HEIGHT = 115;

}  // namespace

EditorWizzardEditTransformView::EditorWizzardEditTransformView(
    std::shared_ptr<engine::Texture> photo)
    : photo_(std::move(photo)) {}

void EditorWizzardEditTransformView::init() {
  Sprite::init();
  // Later children lie on top: the photo, then the overlay, then the panel with its buttons.
  addPhoto();
  addOverlay();
  panel_ = addChild(make<Sprite>());
  AppMain::instance().resizeSignal.add(this, &EditorWizzardEditTransformView::onResize);
  // The first layout is made by hand. It uses window_, frame_, the shades and panel_, so all of
  // them must exist by now.
  onResize();
}

void EditorWizzardEditTransformView::addPhoto() {
  window_ = addChild(make<Sprite>());
  moved_ = window_->addChild(make<Sprite>());
  turned_ = moved_->addChild(make<Sprite>());
  // At scale 1 the photo just covers the window. eliminateGaps() relies on this when it takes 1 as
  // the smallest scale.
  const engine::Rect cover = RectUtils::getFitOutsideBounds(
      {0, 0, WINDOW_SIZE, WINDOW_SIZE}, photo_->width(), photo_->height(), true);
  photoWidth_ = cover.width;
  photoHeight_ = cover.height;
  turned_->addChild(make<Quad>(photoWidth_, photoHeight_));  // shows where the photo is clear
  turned_->addChild(make<engine::Image>(photo_))->setSize(photoWidth_, photoHeight_);
  moved_->setPosition(cover.x, cover.y);

  using View = EditorWizzardEditTransformView;
  gesture_ = make<engine::TransformGesture>(*moved_);
  gesture_->began.add(this, &View::onGesture);
  gesture_->changed.add(this, &View::onGesture);
  // A cancelled gesture can leave gaps just as a finished one can, so both end in the same
  // correction.
  gesture_->ended.add(this, &View::eliminateGaps);
  gesture_->cancelled.add(this, &View::eliminateGaps);
}

void EditorWizzardEditTransformView::addOverlay() {
  const auto overlay = addChild(make<Sprite>());
  // The shades and the frame lie over the photo and would otherwise take the touches meant for it.
  overlay->setTouchable(false);
  // One point a side for now; placeShades() gives them their real sizes.
  for (auto* shade : {&above_, &below_, &left_, &right_}) {
    *shade = overlay->addChild(make<Quad>(1, 1, Colours::TRUE_BLACK));
    (*shade)->setAlpha(WIDNDOW_ALPHA);
  }
  frame_ = overlay->addChild(make<Sprite>());
  // The strips start at 0 and at 245 - 1 = 244, so the frame lies just inside the window's edges.
  for (const double edge : {0.0, WINDOW_SIZE - FRAME_WIDTH}) {
    frame_->addChild(make<Quad>(WINDOW_SIZE, FRAME_WIDTH))->setY(edge);
    frame_->addChild(make<Quad>(FRAME_WIDTH, WINDOW_SIZE))->setX(edge);
  }
}

// The photo

/// It may leave gaps as long as fingers are down.
void EditorWizzardEditTransformView::onGesture(const engine::TransformGesture& gesture) {
  // The gesture counts in pixels, the sprites in points.
  const double pointsAPixel = D::ACTUAL_INV_RESOLUTION;
  const engine::Point location = window_->toLocal(gesture.location() * pointsAPixel);
  const engine::Point place = moved_->position() + gesture.offset() * pointsAPixel;
  // Zooms about the fingers: the corner's distance from them grows by the same factor as the
  // photo. With fingers at 100, the corner at 20 and a factor of 1.5, the corner goes to 100 - 80
  // * 1.5 = -20. The spot that was 80 from the corner is then 120 from it, still at 100.
  moved_->setPosition(location + (place - location) * gesture.scale());
  // The gesture's scale is applied as a factor on the present scale, so repeated changes multiply.
  moved_->setScale(moved_->scaleX() * gesture.scale());
}

// Limits the zoom first, because the range left for the position depends on the size. A photo of
// 490 by 245 at scale 1 may have its x from -245 to 0 and its y just at 0, so an x of 30 becomes 0
// and one of -300 becomes -245. At scale 1.5 it is 735 wide, and x may go down to -490.
void EditorWizzardEditTransformView::eliminateGaps() {
  const double scale = std::clamp(moved_->scaleX(), 1.0, MAX_SCALE);
  // After an odd number of quarter turns the sides have changed places.
  const bool isLying = quarters_ % 2 == 1;
  const double width = (isLying ? photoHeight_ : photoWidth_) * scale;
  const double height = (isLying ? photoWidth_ : photoHeight_) * scale;
  moved_->setScale(scale);
  // Rounding may leave a side a hair shorter than the window. Without the inner min the lower
  // bound would then exceed 0, and std::clamp is undefined for such bounds.
  moved_->setPosition(std::clamp(moved_->x(), std::min(WINDOW_SIZE - width, 0.0), 0.0),
                      std::clamp(moved_->y(), std::min(WINDOW_SIZE - height, 0.0), 0.0));
}

void EditorWizzardEditTransformView::handleRotatePress() {
  quarters_ = (quarters_ + 1) % 4;
  const bool isLying = quarters_ % 2 == 1;
  const double width = isLying ? photoHeight_ : photoWidth_;
  const double height = isLying ? photoWidth_ : photoHeight_;
  turned_->setRotation(quarters_ * std::numbers::pi / 2);
  // The turn is made about the photo's top left corner and swings it out of place, so it is
  // shifted back to start at (0, 0). A photo of 490 by 245 reaches from -245 to 0 across after one
  // quarter and is moved right by its new width, 245. Two quarters need both shifts, three just
  // the one down.
  turned_->setPosition(quarters_ == 1 || quarters_ == 2 ? width : 0, quarters_ >= 2 ? height : 0);
  // The sides have swapped, so the old position may leave a gap: an x of -200 suits a width of
  // 490, but must become 0 for 245.
  eliminateGaps();
}

void EditorWizzardEditTransformView::handleFinishedPress() {
  Sounds::playSound(Sounds::FORWARD);
  eliminateGaps();  // another finger may still hold the photo
  continueSignal.dispatch(drawTransformedToBitmap());
}

/// The frame and the shades are no part of it.
std::shared_ptr<const engine::Bitmap> EditorWizzardEditTransformView::drawTransformedToBitmap()
    const {
  constexpr double PIXELS_A_POINT = PICTURE_SIZE / WINDOW_SIZE;
  engine::RenderTexture picture(PICTURE_SIZE, PICTURE_SIZE);
  // 245 points are stretched over 768 pixels, about 3.13 to a point. window_ has no mask, so it is
  // the texture's edge that crops the photo.
  picture.draw(*window_, engine::Matrix::scaling(PIXELS_A_POINT, PIXELS_A_POINT));
  return std::make_shared<const engine::Bitmap>(picture.read().flattenedOn(Colours::WHITE));
}

// The layout

void EditorWizzardEditTransformView::onResize() {
  // Room kept free for the buttons: 160 + 2 * 5 = 170 points at the right in landscape, 125 at the
  // bottom in portrait. The window is centred in the rest, so a portrait height of 600 gives y =
  // (600 - 125 - 245) / 2 = 115.
  const double rightStrip = D::IS_LANDSCAPE ? BUTTON_WIDTH_LANDSCAPE + 2 * PANEL_PAD : 0;
  const double bottomStrip = D::IS_LANDSCAPE ? 0 : BUTTONS_BOTTOM_OFFSET;
  const double x = (D::GAME_WIDTH - rightStrip - WINDOW_SIZE) / 2;
  const double y = (D::GAME_HEIGHT - bottomStrip - WINDOW_SIZE) / 2;
  window_->setPosition(x, y);
  // The frame is no child of window_ and has to be moved along with it.
  frame_->setPosition(x, y);
  placeShades(x, y);
  drawButtons();
}

// The upper and lower shades take the full width, the side ones just the window's height. They
// meet without overlapping; where two half-clear shades overlapped, the photo would look darker.
void EditorWizzardEditTransformView::placeShades(double x, double y) {
  const auto place = [](Quad& shade, const engine::Rect& area) {
    shade.setPosition(area.x, area.y);
    shade.setSize(area.width, area.height);
  };
  const double right = x + WINDOW_SIZE, bottom = y + WINDOW_SIZE;
  place(*above_, {0, 0, D::GAME_WIDTH, y});
  place(*below_, {0, bottom, D::GAME_WIDTH, D::GAME_HEIGHT - bottom});
  place(*left_, {0, y, x, WINDOW_SIZE});
  place(*right_, {right, y, D::GAME_WIDTH - right, WINDOW_SIZE});
}

void EditorWizzardEditTransformView::drawButtons() {
  const double width = D::IS_LANDSCAPE ? BUTTON_WIDTH_LANDSCAPE : BUTTON_WIDTH_PORTRAIT;
  const double panelWidth = width + 2 * PANEL_PAD;
  // Runs again on each resize, because the width depends on the orientation; the old buttons must
  // go first.
  panel_->removeChildren();
  // The panel's own x is its middle, so both grounds start half a width to the left.
  panel_->addChild(UIFactory::createShade(panelWidth, CROP_PANEL_HEIGHT))->setX(-panelWidth / 2);
  const auto ground = panel_->addChild(UIFactory::createThemeImage(ThemeKeys::PANEL_BG));
  ground->setSize(panelWidth, CROP_PANEL_HEIGHT);
  ground->setX(-panelWidth / 2);
  const auto addButton = [&](const std::string& label, double y) {
    const auto button =
        panel_->addChild(UIFactory::createButton(ButtonData::fromLabel(label), width));
    button->setY(y);
    return button;
  };
  using View = EditorWizzardEditTransformView;
  addButton("ROTATE", ROTATE_Y)->released.add(this, &View::handleRotatePress);
  addButton(Lang::t("CTA_CONTINUE"), CONTINUE_Y)->released.add(this, &View::handleFinishedPress);
  // In landscape the left edge lies 180 points from the screen's right, which leaves 10 beside a
  // panel of 170. The panel is 115 high and starts 125 above the bottom, so 10 remain there too.
  panel_->setPosition(
      D::IS_LANDSCAPE ? D::GAME_WIDTH - BUTTONS_RIGHT_OFFSET + panelWidth / 2 : D::GAME_WIDTH / 2,
      D::GAME_HEIGHT - BUTTONS_BOTTOM_OFFSET);
}

}  // namespace tarso
