#include "screens/dialogs/news/NewsScreen.h"

#include <cmath>
#include <utility>

#include "appconfig/URLs.h"
#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"
#include "external/ConnectionChecker.h"
#include "external/NewsController.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "ports/BusyOverlay.h"
#include "resources/Fonts.h"
#include "resources/ImageLoader.h"
#include "services/cache/ImageCacheBuckets.h"
#include "sound/Sounds.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {

using engine::make;
using D = Dimentions;

namespace {

constexpr double SPACING = 7;
constexpr double TITLE_HEIGHT = 24;
constexpr double IMAGE_HEIGHT = 85;
constexpr double PICTURE_TOP = SPACING + TITLE_HEIGHT + 2 * SPACING;
constexpr double BODY_TOP = TITLE_HEIGHT + SPACING + IMAGE_HEIGHT + 3 * SPACING;
constexpr double BODY_WIDTH = 264;

engine::TextFormat newsFormat(double size, std::string_view colour, engine::VerticalAlign align) {
  return Fonts::getTextFormat(size, SkinTheme::instance().getColour(colour),
                              engine::HorizontalAlign::Centre, align);
}

std::string pictureAddress(const std::string& id) {
  const bool staging = StoreSpecialCodes::instance().getUseStagingServer();
  return URLs::instance().getServerURL("TARSO_NEWS_ASSETS_LOCATION", staging) + id + "/at" +
         std::to_string(D::getAssetResolution()) + ".jpg";
}

}  // namespace

NewsScreen::~NewsScreen() = default;

void NewsScreen::init() {
  PanelBase::init();
  clearAndFetchNews();
}

void NewsScreen::clearAndFetchNews() {
  if (content_) content_->destroy();
  if (loader_) std::exchange(loader_, nullptr)->destroy();
  decline_ = nullptr;
  content_ = panelView()->addChild(make<engine::Sprite>());
  content_->setVisible(false);
  isBusy_ = true;
  // The indicator keeps touches from the panel, which must be closed all the same.
  BusyOverlay::instance().show({.showBackground = false}, {this, &NewsScreen::handleBgPress});
  NewsController& news = NewsController::instance();
  news.successSignal.addOnce(this, &NewsScreen::handleNewsSuccess);
  news.failureSignal.addOnce(this, &NewsScreen::handleNewsFailure);
  fetchNews();
}

void NewsScreen::fetchNews() { NewsController::instance().getNewsAndScheduleNotifications(true); }

void NewsScreen::handleNewsSuccess(const engine::Json& articles) {
  NewsController::instance().failureSignal.remove(this);
  drawArticle(articles.is_array() && !articles.empty() ? NewsArticle::choose(articles)
                                                       : NewsArticle::failure());
}

void NewsScreen::handleNewsFailure() {
  NewsController::instance().successSignal.remove(this);
  drawArticle(NewsArticle::failure());
}

void NewsScreen::drawArticle(NewsArticle article) {
  article_ = std::move(article);
  drawTexts();
  drawButtons();
  loadPicture();
}

void NewsScreen::drawTexts() {
  const auto bg = content_->addChild(addContentBg());
  const double width = PANEL_WIDTH - 2 * OUTER_PADDING;
  const auto title = content_->addChild(
      make<engine::TextField>(width, TITLE_HEIGHT, article_.title,
                              newsFormat(Fonts::FONT_SIZE_MEDIUM, ThemeKeys::PANEL_TITLE_COLOUR,
                                         engine::VerticalAlign::Centre)));
  title->setShrinking(true);
  title->setTouchable(false);
  title->setPosition(OUTER_PADDING, 2 * SPACING);
  const double bodyTop = article_.id.empty() ? PICTURE_TOP : BODY_TOP;
  const auto body = content_->addChild(
      addText(article_.body,
              newsFormat(Fonts::FONT_SIZE_SMALLER_LEGACY, ThemeKeys::PANEL_TEXT_COLOUR,
                         engine::VerticalAlign::Top),
              bodyTop, BODY_WIDTH));
  articleHeight_ = std::floor(bodyTop + body->height() - 2 + 2 * SPACING);
  bg->setHeight(articleHeight_);
}

void NewsScreen::drawButtons() {
  buttons_ = 0;
  const auto add = [this](const std::string& label) {
    const double y = articleHeight_ + 2 * SPACING + buttons_++ * (BUTTON_HEIGHT + SPACING);
    return content_->addChild(addWideButton(label, y));
  };
  for (const auto* way : {&article_.callToAction, &article_.second}) {
    if (*way) add((*way)->label)->released.add(this, &NewsScreen::follow, **way);
  }
  decline_ = add(article_.declineLabel);
  decline_->released.add(this, &NewsScreen::handleBgPress);
}

void NewsScreen::follow(const NewsArticle::Way& way) {
  if (!way.action.empty()) return ctaActionSignal.dispatch(way.action, way.value);
  if (!way.link.empty()) ConnectionChecker::instance().checkInternetThenGotoUrl(way.link);
}

bool NewsScreen::hidesDecline() const { return D::IS_LANDSCAPE && article_.second; }

double NewsScreen::getPanelHeight() const {
  const int shown = hidesDecline() ? buttons_ - 1 : buttons_;
  return articleHeight_ + 2 * SPACING + shown * (BUTTON_HEIGHT + SPACING);
}

void NewsScreen::onResize() {
  if (decline_) decline_->setVisible(!hidesDecline());
  const double height = getPanelHeight();
  if (std::exchange(shownHeight_, height) != height) return updatePanelBgHeight();
  PanelBase::onResize();
}

void NewsScreen::loadPicture() {
  if (article_.id.empty()) return showNews();
  loader_ = make<ImageLoader>(ImageCacheBuckets::NO_CACHE);
  loader_->remoteImageLoadedSignal.add(this, &NewsScreen::showPicture);
  loader_->remoteImageErrorSignal.add(this, &NewsScreen::showNews);
  const std::string address = pictureAddress(article_.id);
  loader_->loadRemoteImage({address, address}, "news_image_" + article_.id);
}

void NewsScreen::showPicture(const std::shared_ptr<engine::Image>& picture) {
  picture->setTouchable(false);
  content_->addChild(picture)->setPosition((PANEL_WIDTH - picture->width()) / 2, PICTURE_TOP);
  showNews();
}

void NewsScreen::showNews() {
  content_->setVisible(true);
  endWaiting();
  onResize();
}

void NewsScreen::endWaiting() {
  if (std::exchange(isBusy_, false)) BusyOverlay::instance().hide();
}

void NewsScreen::handleBgPress() {
  Sounds::playSound(Sounds::FORWARD);
  cancelSignal.dispatch();
}

void NewsScreen::destroy() {
  endWaiting();
  if (loader_) loader_->destroy();
  PanelBase::destroy();
}

}  // namespace tarso
