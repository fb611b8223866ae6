#pragma once

#include "engine/base/JsonForward.h"
#include "screens/dialogs/PanelBase.h"
#include "screens/dialogs/news/NewsArticle.h"

namespace tarso {

class ImageLoader;

/// The newest article of the makers, which it fetches by itself. Whoever opened it closes it on
/// either of its signals.
class NewsScreen : public PanelBase {
 public:
  ~NewsScreen() override;

  /// The player wants to go there, see Navigation::handleInternalAction().
  engine::Signal<const std::string&, const engine::Json&> ctaActionSignal;
  engine::Signal<> cancelSignal;

  void onResize() override;
  void destroy() override;

 protected:
  void init() override;
  void handleBgPress() override;
  double getPanelHeight() const override;

  /// Back to the empty panel, until the next article is there.
  void clearAndFetchNews();
  virtual void fetchNews();
  virtual void handleNewsSuccess(const engine::Json& articles);
  virtual void handleNewsFailure();

  /// Its picture follows.
  void drawArticle(NewsArticle article);
  void showNews();

 private:
  void drawTexts();
  void drawButtons();
  void follow(const NewsArticle::Way& way);
  void loadPicture();
  void showPicture(const std::shared_ptr<engine::Image>& picture);
  void endWaiting();
  bool hidesDecline() const;

  NewsArticle article_;
  std::shared_ptr<engine::Sprite> content_;  // of the article
  double articleHeight_ = 190;
  int buttons_ = 2;
  std::shared_ptr<UIButtonBase> decline_;
  std::shared_ptr<ImageLoader> loader_;
  bool isBusy_ = false;
  double shownHeight_ = 0;
};

}  // namespace tarso
