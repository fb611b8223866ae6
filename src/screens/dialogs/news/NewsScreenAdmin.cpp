#include "screens/dialogs/news/NewsScreenAdmin.h"

#include "engine/base/Services.h"
#include "engine/base/Text.h"
#include "external/NewsController.h"
#include "ui/AdminButton.h"
#include "ui/AdminButtonHolder.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::make;

namespace {

constexpr double CONTROL_WIDTH = 60;
constexpr double CONTROL_HEIGHT = 40;
constexpr double CONTROL_GAP = 5;
constexpr double LABEL_WIDTH = PanelBase::PANEL_WIDTH - 2 * (CONTROL_WIDTH + CONTROL_GAP);

struct BrowsedNews : engine::Object {
  int index = -1;
};

int& browsedIndex() { return engine::service<BrowsedNews>().index; }

std::string boundsOf(const engine::Json& articles, const char* name) {
  const engine::Json& bounds = articles.empty() ? articles : engine::member(articles[0], name);
  return bounds.is_string() ? engine::toUpper(bounds.get<std::string>()) : std::string();
}

}  // namespace

NewsScreenAdmin::~NewsScreenAdmin() = default;

void NewsScreenAdmin::drawContent() {
  above_ = panelView()->addChild(make<AdminButtonHolder>());
  above_->setY(-CONTROL_HEIGHT - CONTROL_GAP);
  below_ = panelView()->addChild(make<AdminButtonHolder>());
  addControl(*above_, "REFRESH", PANEL_WIDTH - CONTROL_WIDTH, 0);
  addControl(*below_, "PREV", 0, -1);
  addControl(*below_, "NEXT", PANEL_WIDTH - CONTROL_WIDTH, 1);
  dates_ = addLabel(0);
  versions_ = addLabel(CONTROL_HEIGHT / 2 + 1);
}

std::shared_ptr<AdminButton> NewsScreenAdmin::addControl(AdminButtonHolder& holder,
                                                         const std::string& label, double x,
                                                         int step) {
  const auto control = UIFactory::createAdminButton(label, CONTROL_WIDTH, CONTROL_HEIGHT);
  control->setX(x);
  control->released.add(this, &NewsScreenAdmin::step, step);
  holder.addButton(control);
  controls_.push_back(control);
  return control;
}

std::shared_ptr<AdminButton> NewsScreenAdmin::addLabel(double y) {
  const auto label = UIFactory::createAdminButton("", LABEL_WIDTH, CONTROL_HEIGHT / 2 - 1);
  label->setPosition(CONTROL_WIDTH + CONTROL_GAP, y);
  below_->addButton(label);
  return label;
}

void NewsScreenAdmin::onResize() {
  below_->setY(getPanelHeight() + CONTROL_GAP);
  NewsScreen::onResize();
}

void NewsScreenAdmin::step(int by) {
  browsedIndex() += by;
  clearAndFetchNews();
}

void NewsScreenAdmin::enableControls(bool enabled) {
  for (const auto& control : controls_) control->setEnabled(enabled);
}

void NewsScreenAdmin::fetchNews() {
  enableControls(false);
  dates_->updateText("");
  versions_->updateText("");
  NewsController::instance().getNewsAdmin(browsedIndex());
}

void NewsScreenAdmin::handleNewsSuccess(const engine::Json& articles) {
  NewsScreen::handleNewsSuccess(articles);
  dates_->updateText(boundsOf(articles, "date_bounds"));
  versions_->updateText(boundsOf(articles, "version_bounds"));
  showNews();
  enableControls(true);
}

void NewsScreenAdmin::handleNewsFailure() {
  NewsScreen::handleNewsFailure();
  enableControls(true);
}

}  // namespace tarso
