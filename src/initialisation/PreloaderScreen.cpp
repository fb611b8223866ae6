/*
 * Shows a splash with a progress bar while the game loads. init() starts loading the pictures and
 * the timeout; once all pictures are there, onImagesLoaded() builds the display, lays it out and
 * announces it. Progress and screen size may arrive earlier: they are stored and used when the
 * display exists. The editions override files, sizes and single layout steps, while layOut() fixes
 * the order of those steps.
 */
#include "initialisation/PreloaderScreen.h"

#include <algorithm>
#include <cmath>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "debug/Console.h"
#include "debug/Diagnostics.h"
#include "engine/base/Json.h"
#include "engine/loading/TextureLoader.h"
#include "engine/motion/AnimationClock.h"
#include "engine/motion/DelayedCall.h"
#include "ports/AppMain.h"
#include "resources/Backgrounds.h"

namespace tarso {

using engine::Image;
using engine::Quad;
using engine::Sprite;

namespace {

constexpr double TIMEOUT = 90;        // seconds
constexpr double BOTTOM_PAD = 25;     // points below the bar
constexpr double FILL_A_FRAME = 0.1;  // of what is missing

const std::string BACKGROUND = "background", TITLE = "title", HEADER_LOGO = "header logo";

/// Pictures are made for RESOLUTION pixels a point; this is how much larger the screen shows them.
double targetScale() { return Dimentions::ACTUAL_RESOLUTION / Dimentions::RESOLUTION; }

void scaleToCover(Image& image, double width, double height) {
  // Back to scale 1 first, so that width and height are the picture's own. A picture of 500 by 500
  // on a screen of 1000 by 2000 gets max(2, 4) = 4 and sticks out at the sides.
  image.setScale(1);
  image.setScale(std::max(width / image.width(), height / image.height()));
}

}  // namespace

std::shared_ptr<PreloaderScreen> PreloaderScreen::initialise(double screenWidth,
                                                             double screenHeight) {
  if (AppConfig::APP_TYPE == CommonConfig::LQX) {
    return engine::make<PreloaderScreen_LQX>(screenWidth, screenHeight);
  }
  if (AppConfig::APP_TYPE == CommonConfig::MQ) {
    return engine::make<PreloaderScreen_MQ>(screenWidth, screenHeight);
  }
  return engine::make<PreloaderScreen>(screenWidth, screenHeight);
}

void PreloaderScreen::init() {
  Sprite::init();
  const engine::Files& files = engine::Files::packaged();
  const std::string ending = Dimentions::getResolutionSuffix() + ".png";
  loader_ = engine::make<engine::TextureLoader>();
  loader_->add(BACKGROUND, files, Backgrounds::getMenuBgUrl());
  loader_->add(TITLE, files, titleFile() + ending);
  if (!headerLogoFile().empty()) loader_->add(HEADER_LOGO, files, headerLogoFile() + ending);
  // One missing picture is enough to make onImagesLoaded() return early, so the screen isn't built
  // and readyToDisplaySignal stays silent.
  loader_->failed.add(this, [this] { isComplete_ = false; });
  loader_->completed.add(this, &PreloaderScreen::onImagesLoaded);
  loader_->load();

  engine::AnimationClock& clock = engine::AnimationClock::overlay();
  clock.frame.add(this, &PreloaderScreen::fillBar);
  // Counts from here, not from the moment the pictures appear, so it also covers pictures that
  // never arrive.
  timeout_ = clock.delay(TIMEOUT, this, &PreloaderScreen::handlePreloaderTimeout);
  AppMain::instance().stageDeactivated.addOnce(this, &PreloaderScreen::cancelPreloaderTimeout);
}

void PreloaderScreen::onImagesLoaded() {
  if (!isComplete_) return;
  // Passes the loaded ground on, so the menu can use the same texture.
  Backgrounds::instance().setMenuBgTexture(loader_->texture(BACKGROUND));
  // The order of adding is the order of drawing, with the bar on top.
  background_ = addImage(BACKGROUND);
  title_ = addImage(TITLE);
  if (!headerLogoFile().empty()) headerLogo_ = addImage(HEADER_LOGO);
  buildLoaderBar();
  layOut();
  // Told last, when everything has its place.
  readyToDisplaySignal.dispatch();
}

std::shared_ptr<Image> PreloaderScreen::addImage(const std::string& name) {
  return addChild(engine::make<Image>(loader_->texture(name)));
}

// Draws in points: four strips one point thick make the frame, and the fill is laid over them at
// full size. Progress is then just the fill's horizontal scale, from 0 to 1.
void PreloaderScreen::buildLoaderBar() {
  const SkinTheme& theme = SkinTheme::instance();
  const engine::Colour frameColour = theme.getColour(ThemeKeys::LOADER_COLOUR_BG);
  const engine::Colour fillColour = theme.getColour(ThemeKeys::LOADER_COLOUR_JUICE);
  const double width = getLoaderBarWidth(), height = getLoaderBarHeight();

  bar_ = addChild(engine::make<Sprite>());
  const auto addEdge = [&](double x, double y, double edgeWidth, double edgeHeight) {
    bar_->addChild(engine::make<Quad>(edgeWidth, edgeHeight, frameColour))->setPosition(x, y);
  };
  addEdge(0, 0, width, 1);
  addEdge(0, height - 1, width, 1);
  addEdge(0, 0, 1, height);
  addEdge(width - 1, 0, 1, height);
  fill_ = bar_->addChild(engine::make<Quad>(width, height, fillColour));
  fill_->setScaleX(0);
  // The product is ACTUAL_RESOLUTION, because targetScale() divides by RESOLUTION. At 3 pixels a
  // point, a bar of 100 points becomes 300 pixels wide.
  bar_->setScale(Dimentions::RESOLUTION * targetScale());
}

void PreloaderScreen::setProgress(double progress) {
  target_ = std::min(progress, 1.0);
  // Before the pictures are loaded there is no fill; the target is kept, and fillBar() catches up
  // later.
  if (target_ == 1 && fill_) fill_->setScaleX(1);
}

// Goes a tenth of the remaining way in a frame: towards 0.5 the fill goes from 0 to 0.05, then
// 0.095. It slows down near the target, which is why setProgress() sets a full bar directly.
void PreloaderScreen::fillBar() {
  if (fill_) fill_->setScaleX(fill_->scaleX() + (target_ - fill_->scaleX()) * FILL_A_FRAME);
}

void PreloaderScreen::onNativeResize(double screenWidth, double screenHeight) {
  screenWidth_ = screenWidth;
  screenHeight_ = screenHeight;
  layOut();
}

void PreloaderScreen::layOut() {
  // Stands for the title and the bar too: onImagesLoaded() makes them all before it calls this. An
  // earlier resize just stores the size.
  if (!background_) return;
  layOutBackground(*background_);
  // The title goes before the logo and the bar, since the logo's place, and in one edition the
  // bar's, is reckoned from it.
  layOutTitle(*title_);
  if (headerLogo_) layOutHeaderLogo();
  layOutLoaderBar(*bar_, *title_);
}

void PreloaderScreen::layOutBackground(Image& background) {
  scaleToCover(background, screenWidth_, screenHeight_);
  centreIn(background, {0, 0, screenWidth_, screenHeight_});
}

void PreloaderScreen::layOutTitle(Image& title) {
  centreIn(title, {0, 0, screenWidth_, screenHeight_});
}

void PreloaderScreen::layOutHeaderLogo() {
  const double height = headerLogo_->height();
  const double notch =
      Dimentions::ALLOW_FOR_NOTCH ? Dimentions::NOTCH_HEIGHT * Dimentions::RESOLUTION : 0;
  const double middleOfRoom = (title_->y() - height) / 2;  // on low screens it gets tight
  // Takes the higher of two places: half the logo's height below the notch, or midway between the
  // screen's top and the title. With a logo of 100, a notch of 60 and the title at 400, these are
  // 110 and 150, so 110 is used. With the title at 200 the middle is 50, and the logo moves up to
  // it.
  headerLogo_->setPosition((screenWidth_ - headerLogo_->width()) / 2,
                           std::min(height / 2 + notch, middleOfRoom));
}

void PreloaderScreen::layOutLoaderBar(Sprite& bar, const Image&) {
  const double homeBar = Dimentions::ALLOW_FOR_HOME_BAR ? Dimentions::HOME_BAR_HEIGHT : 0;
  // Rounded down to a whole pixel, so the thin upright edges aren't blurred: 350.5 becomes 350.
  // The height is reckoned in points and turned into pixels at the end.
  bar.setPosition(
      std::floor((screenWidth_ - bar.width()) / 2),
      screenHeight_ - (getLoaderBarHeight() + BOTTOM_PAD + homeBar) * Dimentions::RESOLUTION);
}

void PreloaderScreen::handlePreloaderTimeout() {
  Console::instance().debug(
      "YIKES! Tarso seems to be taking a long time to load. There may be something wrong. Please "
      "contact Tarso Support if the problem persists.\n Force close Tarso to dismiss this "
      "message.\n\nDevice info: " +
      Diagnostics::deviceInfo() + "loaderScale: " + engine::numberToText(target_));
  Diagnostics::emailAllData();
}

void PreloaderScreen::cancelPreloaderTimeout() { timeout_->cancel(); }

// The timeout's message must not outlast the screen.
void PreloaderScreen::destroy() {
  Console::instance().clearDebugMessage();
  Sprite::destroy();
}

void PreloaderScreen_MQ::layOutBackground(Image& background) {
  scaleToCover(background, screenWidth(), screenHeight());
  // Stands on the screen's bottom edge, so what is too high is cut at the top: a ground of 2400 on
  // a screen of 2000 starts at -400.
  background.setPosition(0, screenHeight() - background.height());
}

void PreloaderScreen_MQ::layOutTitle(Image& title) {
  const double middle = screenWidth() > screenHeight() ? 0.42 : 0.43;  // of the height
  // Must come before the position, which uses the scaled width and height.
  title.setScale(targetScale());
  title.setPosition((screenWidth() - title.width()) / 2,
                    screenHeight() * middle - title.height() / 2);
}

// Hangs the bar 20 pixels below the title instead of at the screen's bottom, so the title must
// have been placed already.
void PreloaderScreen_MQ::layOutLoaderBar(Sprite& bar, const Image& title) {
  constexpr double GAP = 20;  // pixels
  bar.setPosition(std::floor((screenWidth() - bar.width()) / 2), title.y() + title.height() + GAP);
  bar.setAlpha(0.5);
}

}  // namespace tarso
