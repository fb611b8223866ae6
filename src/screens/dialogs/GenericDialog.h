#pragma once

#include "engine/base/Signal.h"
#include "screens/dialogs/PanelBase.h"
#include "ui/buttons/ButtonData.h"

namespace tarso {

class IAPScrollerButton;
class UIButtonBase;

struct GenericDialogOptions {
  bool offsetYForHeader = false;
  bool tapOutsideDefaultsToFirstButton = false;
  std::string iconName = {};  ///< before the title; of the "Common" library
};

/// A message, question or offer: a title, a text below it, and a column of buttons. Either text may
/// be empty. Variants replace single steps.
class GenericDialog : public PanelBase {
 public:
  GenericDialog(std::string title, std::string caption, ButtonData::List buttons,
                GenericDialogOptions options = {});

  engine::Signal<int> buttonPressed;  ///< by its place in the list, from 0
  engine::Signal<> bgPressed;         ///< a tap beside the panel, or the back key

 protected:
  void drawContent() override;

  // In the order in which they are called. Each adds its height to yOffset_.
  virtual bool shouldDrawBodyBg() const { return !title_.empty() || !caption_.empty(); }
  virtual double getTopPadding() const;
  virtual void drawIconAndTitle(const std::string& iconName, const std::string& title);
  virtual void drawCaption(const std::string& caption);
  virtual void drawBody() {}  ///< between the caption and the buttons, on the same ground
  virtual void drawButtons(const ButtonData::List& buttons);
  virtual void drawSoftClose() {}  ///< below the buttons

  virtual engine::TextFormat getTitleFormat() const;
  virtual engine::TextFormat getCaptionFormat() const;
  virtual double getPaddingUnderTitle() const { return 27; }  ///< where no caption follows
  virtual double getPaddingUnderCaption() const { return 22; }
  virtual double getCaptionXOffset() const { return 0; }
  virtual double getButtonHeight() const { return BUTTON_HEIGHT; }

  virtual std::shared_ptr<UIButtonBase> createButton(const std::shared_ptr<ButtonData>& data,
                                                     double width, double height);
  /// x and y are its left upper corner in the panel.
  void addButton(const ButtonData::List& buttons, std::size_t index, double x, double y,
                 double width);
  /// A row of the coins screen, in the middle of the panel.
  void addRow(const std::shared_ptr<IAPScrollerButton>& row, const engine::Callback<>& pressed);
  virtual void handleButtonPress(int index) { buttonPressed.dispatch(index); }

  /// A line of text below all else that closes the dialog; by itself it says so. Without a callback
  /// it is bare panel.
  void addNoThanksButton(const std::string& text = {}, const engine::Callback<>& callback = {});

  void handleBgPress() override;
  double getPanelHeight() const override { return yOffset_; }

  double yOffset_ = 0;  ///< where the next block begins, and in the end the panel's height

 private:
  const std::string title_;
  const std::string caption_;
  const ButtonData::List buttons_;
  const GenericDialogOptions options_;
};

}  // namespace tarso
