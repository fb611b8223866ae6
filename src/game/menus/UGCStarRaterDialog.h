#pragma once

#include <optional>
#include <string>

#include "screens/dialogs/PanelBase.h"

namespace engine {
class TextField;
}

namespace tarso {

class StarRater;
class UIButtonBase;

/// Asks for one to five stars for a puzzle that a player made. It can't be confirmed before a star
/// was touched.
class UGCStarRaterDialog : public PanelBase {
 public:
  explicit UGCStarRaterDialog(bool showSkipButton = false) : showSkipButton_(showSkipButton) {}

  /// The stars, how much the vote counts, and for admins the puzzle's privacy, else empty.
  engine::Signal<int, int, std::string> finished;
  engine::Signal<> skipped;
  engine::Signal<> bgPressed;

 protected:
  void drawContent() override;
  void handleBgPress() override { bgPressed.dispatch(); }
  double getPanelHeight() const override { return height_; }

  virtual void draw();
  virtual void confirm();

  // Of drawing. Places are the panel's, the tops of what is drawn.
  std::shared_ptr<engine::TextField> drawLine(const std::string& text, double fontSize, double y,
                                              bool isTitle = false);
  /// In the middle unless `x` names their left edge. Returns where they end.
  double drawStars(double y, std::optional<double> x = std::nullopt, double scale = 1);
  void drawConfirmButtons(double y);
  void letConfirm();
  void endPanelAt(double bottom);

  StarRater& stars() const { return *enjoymentRater_; }

 private:
  void drawSkipLine(double y);

  const bool showSkipButton_;
  std::shared_ptr<StarRater> enjoymentRater_;
  std::shared_ptr<UIButtonBase> confirmButton_;
  double height_ = 0;
};

}  // namespace tarso
