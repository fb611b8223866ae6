#pragma once

#include <string>

#include "engine/display/Sprite.h"
#include "engine/geometry/Colour.h"

namespace engine {
class Image;
class TextField;
}  // namespace engine

namespace tarso {

class ButtonWrapper3;
class HeaderCurrencyView;

/// The bar at the top of a screen: a button at the left, a title, and what the player owns at the
/// right. Variants fill in the steps below. It destroys itself when it leaves the stage.
///
/// The newest header on the stage is the current one. A popup may have a copy of it above itself;
/// headers of the screens below then hide what the copy shows, once their owner has asked for it.
class HeaderView : public engine::Sprite {
 public:
  struct Options {
    std::string text;  ///< the title
    bool textTouchable = false;
    bool inverse = false;              ///< the currency view lies on light ground
    bool showRHS = true;               ///< the currency view is seen from the start
    bool includeCoinsCounter = false;  ///< without it there is no currency view at all
    bool includeAdsCounter = false;
    bool opensStoreView = true;  ///< else a tap on the currency view closes that screen
  };
  HeaderView() = default;
  explicit HeaderView(Options options) : options_(std::move(options)), showRHS_(options_.showRHS) {}
  ~HeaderView() override;

  /// Or nothing.
  static HeaderView* currentHeader();

  engine::Signal<> buttonPressed;  ///< the back button
  engine::Signal<> titlePressed;
  engine::Signal<> storeOpenedSignal;  ///< the coins screen, by a tap on the currency view
  engine::Signal<> headerAddedSignal;  ///< it came to the stage

  /// The sub-line stands before the main line, in another colour.
  virtual void setContent(const std::string& mainLine, const std::string& subLine = {});
  /// A symbol of the common library that stands behind the title and means the same touch. Empty:
  /// none.
  void setTitleSign(const std::string& symbol);
  /// After a change of the language.
  void updateTextFormats();

  /// Or nothing.
  const std::shared_ptr<HeaderCurrencyView>& currencyView() const { return currencyView_; }
  void refreshCurrency();
  void enterCurrencyView();
  void exitCurrencyView();

  // The title, and what stands with it.
  void alphaOutContent();
  void fadeOutContent();
  void fadeInContent();

  void hideBackButton();
  void showBackButton();
  /// At 1 the bar hides what lies below it, and so keeps touches from that.
  void setBgAlpha(double alpha);

  /// To be called once, by the owner.
  void hideWhenShowingPopups();
  /// What stands above a popup in place of this one.
  virtual std::shared_ptr<HeaderView> cloneForPopop() const;

  virtual void onResize();
  void destroy() override;

 protected:
  void init() override;

  // In the order in which they are called.
  virtual double getBgAlpha() const { return 0.6; }
  virtual std::shared_ptr<HeaderCurrencyView> createCurrencyView(bool inverse) const;
  virtual void initButtons();
  virtual void drawInitialContent() { setContent(options_.text); }

  virtual void onResizeCurrencyView();
  virtual void onResizeBackButton();
  /// Places the sub-line together with something of that width behind it, and returns where that
  /// begins: in the middle of the screen, or between the neighbours where these are in the way.
  double positionHeaderText1(double contentWidth);

  /// Then the copy above the popup is FAINT.
  virtual bool keepsBgUnderPopup() const { return false; }
  static constexpr double FAINT = 0.1;
  virtual void hideForPopupWithHeader();
  virtual void handlePopupWithoutHeader() {}
  virtual void unhideAfterPopup();

  /// The pressable picture at the left end.
  std::shared_ptr<ButtonWrapper3> addLeftButton(const char* symbol);
  const std::shared_ptr<engine::Image>& leftButton() const { return leftButton_; }

  const std::shared_ptr<engine::Sprite>& content() const { return content_; }
  const std::shared_ptr<engine::Image>& bg() const { return bg_; }
  const std::shared_ptr<engine::TextField>& mainText() const { return mainText_; }
  const std::string& mainLine() const { return mainLine_; }
  const std::string& subLine() const { return subLine_; }
  /// In place, without building the title anew.
  void changeTexts(const std::string& mainLine, const std::string& subLine);
  bool showsRHS() const { return showRHS_; }

  /// What the notch takes from the top of an upright screen.
  static double topOffset();

 private:
  /// What the button at the left and the player's possessions at the right leave free.
  struct TitleRoom {
    double left;
    double right;
  };

  std::shared_ptr<engine::TextField> addText(const std::string& text, engine::Colour colour);
  void addTitleArea();
  TitleRoom titleRoom() const;
  void setTitleSize(double fontSize);
  void placeTitle();
  void initCurrencyView();
  void onAddedToStage();
  void onShowPopup(bool withHeader);

  const Options options_;
  bool showRHS_ = true;
  std::shared_ptr<engine::Image> bg_;
  std::shared_ptr<engine::Sprite> content_;
  std::shared_ptr<engine::TextField> subText_;   // or none
  std::shared_ptr<engine::TextField> mainText_;  // none before the first title
  std::shared_ptr<engine::Image> titleSign_;     // or none
  std::shared_ptr<engine::DisplayObject> titleArea_;
  std::shared_ptr<engine::Image> leftButton_;
  std::shared_ptr<HeaderCurrencyView> currencyView_;
  std::string mainLine_;
  std::string subLine_;
};

}  // namespace tarso
