#pragma once

#include <optional>
#include <string>

#include "engine/controls/TextInput.h"

namespace engine {
class Image;
class Quad;
class TextField;
}  // namespace engine

namespace tarso {

class UIButtonBase;

/// Base of every screen that asks for one line of text: a panel with a title, a field and a button,
/// in the room that the header and a soft keyboard leave. Both the button and the return key
/// confirm, once the text is acceptable. While a popup shows the keyboard is away.
///
/// The panel is built when it is first shown. Subclasses call drawLabelAndInput() in drawContent().
class TextEnterScreen : public engine::Sprite {
 public:
  /// The label also names the button; "done" and "next" do so in the player's language.
  explicit TextEnterScreen(std::string returnKeyLabel = "next", bool allowedToBeBlank = false)
      : returnKeyLabel_(std::move(returnKeyLabel)), allowedToBeBlank_(allowedToBeBlank) {}

  /// With the text that the player confirmed.
  engine::Signal<const std::string&> doneSignal;

  /// What stands in the field. Before the panel is built it replaces the question's own value.
  void updateValue(const std::string& value);
  const std::string& value() const { return input_->text(); }

  void destroy() override;

 protected:
  // What may be typed, see engine::CharacterSet.
  static constexpr const char* LIMITED_RESTRICT_CHARACTERS = "a-z A-Z";
  static constexpr const char* LIMITED_RESTRICT_CHARACTERS_ANSWERS = LIMITED_RESTRICT_CHARACTERS;
  static constexpr const char* NUMBERS_AND_LETTERS = "a-z A-Z 0-9";
  static constexpr const char* STANDARD_RESTRICT_CLUE_CHARACTERS =
      "a-z A-Z 0-9%&.,?!@()[]{}|~<>€£$¥#*+=÷/:ÓÚÑÉßÍÈÄËÖÁÜÀóúñéíèäëöáüà'\"\\^\\\\\\-";
  static constexpr const char* STANDARD_RESTRICT_ANSWER_CHARACTERS =
      STANDARD_RESTRICT_CLUE_CHARACTERS;
  static inline const std::string STANDARD_RESTRICT_CHARACTERS =
      std::string("_") + STANDARD_RESTRICT_CLUE_CHARACTERS;

  struct Question {
    std::string label1;  ///< the title, shown in capitals
    std::string label2;  ///< below it; empty: none
    bool forceBitmapFontLabel2 = false;
    bool multiline = false;  ///< only aligns the text: a line break always confirms
    std::string inputValue;
    int maxChars = -1;     ///< one more than are accepted; -1: any number
    std::string restrict;  ///< the characters that may be typed, and blanks
  };
  void drawLabelAndInput(const Question& question);

  // In the order in which they are called.
  virtual void handleAdded();
  virtual void drawBg();
  virtual void drawContent() {}
  virtual void doEnterEffect();
  virtual void onResize();

  virtual bool shouldAutoCorrect() const { return false; }
  virtual engine::TextInput::Capitals getAutoCapitaliseMode() const;
  virtual double getFontSize2() const { return 18; }
  virtual double getInputFontSize() const { return 18; }
  virtual double getInputWidthPortrait() const { return 210; }
  virtual double getInputWidthLandscape() const { return 210; }
  virtual double getInputHeightPortrait() const { return 30; }
  virtual double getInputHeightLandscape() const { return 30; }
  virtual double getPanelWidth() const { return 295; }
  /// Lying on a screen, below its header; else it is a popup.
  virtual bool usesHeader() const { return true; }

  /// After each change of the text. It may confirm, which may destroy the panel.
  virtual void handleInputUpdated();
  virtual void handleOkPress() { doneSignal.dispatch(input_->text()); }
  virtual bool isAcceptable() const { return allowedToBeBlank_ || !input_->text().empty(); }

  void init() override;

  engine::TextInput& getTextInput() const { return *input_; }
  const std::shared_ptr<engine::Sprite>& contentPanel() const { return panel_; }
  const std::shared_ptr<engine::Image>& bgHit() const { return bgHit_; }

 private:
  std::shared_ptr<engine::TextField> addLabel(const std::string& text, double height, double size,
                                              std::string_view colour, bool forceBitmapFont);
  void drawPanel();
  void drawInputBox();
  void drawButtons();
  void createInput(const std::string& text);
  void focusInput();
  double contentWidth() const;
  double layOutContent();
  void layOutInput(double y);
  void updateOkState();
  void onShowPopup();
  void onHidePopup();

  const std::string returnKeyLabel_;
  const bool allowedToBeBlank_;
  Question question_;
  std::optional<std::string> firstValue_;

  std::shared_ptr<engine::Image> bgHit_;
  std::shared_ptr<engine::Sprite> panel_;
  std::shared_ptr<engine::Quad> shade_;  // or none
  std::shared_ptr<engine::Image> outerBg_;
  std::shared_ptr<engine::Image> innerBg_;
  std::shared_ptr<engine::Sprite> content_;
  std::shared_ptr<engine::TextField> label1_;
  std::shared_ptr<engine::TextField> label2_;  // or none
  std::shared_ptr<engine::Sprite> inputHolder_;
  std::shared_ptr<engine::Image> inputFrame_;  // or none
  std::shared_ptr<engine::Image> inputBg_;
  std::shared_ptr<engine::TextInput> input_;
  std::shared_ptr<engine::Sprite> buttonHolder_;
  double buttonWidth_ = 0;
  std::shared_ptr<UIButtonBase> okButton_;  // above a disabled one
  std::shared_ptr<engine::Image> glow_;     // or none
};

}  // namespace tarso
