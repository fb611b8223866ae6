#pragma once

#include <memory>
#include <string>

#include "engine/display/Sprite.h"
#include "engine/platform/Bitmap.h"
#include "screens/dialogs/PopupHost.h"

namespace tarso {

class HardwareBackHandler;
class UIButtonBase;

/// Shows a square picture of a board, with the clue above and a line below, and hands it with a
/// message to whatever program the player chooses.
///
/// The board is pictured when the screen comes to the stage, within the call that opens it: its
/// owner may change it right after. What is sent is what the player sees there, taken at the first
/// share and kept.
class ShareScreenBase : public engine::Sprite {
 public:
  /// The clue is given as players see it; there may be none.
  explicit ShareScreenBase(BoardSource source, std::string clue = {}, bool isMysteryClue = false);
  ~ShareScreenBase() override;

  engine::Signal<> backSignal;  ///< asks the owner to close the screen

  void destroy() override;

 protected:
  static constexpr double IMAGE_DISPLAY_SIZE = 260;  ///< of the picture, in points

  void init() override;
  /// When it comes to the stage.
  virtual void draw();
  virtual void onResize();

  virtual std::string getHeaderText() const;
  /// Before the clue. Empty: nothing.
  virtual std::string getPreviewHeaderLabel() const;
  virtual bool backEnabled() const { return true; }

  /// Two texts side by side, white and yellow, in the middle of the picture's width; smaller where
  /// that is too narrow.
  struct Line {
    std::string label;  ///< may be empty
    std::string text;   ///< may be empty
    double fontSize;
    double gap;     ///< between the two
    double y;       ///< of the row in the bar
    double height;  ///< of the row, in whose middle they stand
  };
  static void addLine(engine::Sprite& bar, const Line& line);
  /// The address of the game's pages, as it is printed.
  static std::string siteLine();

  // The bar at the foot of the picture. The one that is sent may say something else.
  virtual double getPreviewFooterHeight() const { return 20; }
  virtual void drawFooterPreviewContent(engine::Sprite& footer) const;
  virtual bool previewIsFooterDifferentToScreenshot() const { return false; }
  virtual void drawFooterScreenshotContent(engine::Sprite& /*footer*/) const {}

  virtual std::string getShareMessage() const { return "Check out this Tarso Puzzle."; }
  virtual std::string getShareLink() const { return {}; }
  /// With the kind of program that the player chose, as the device names it.
  virtual void shareCompleteHandler(const std::string& /*activityType*/) {}
  virtual void handleShare();

  /// Between the one that shares and the one that ends, after each change of the screen's size.
  virtual void addFurtherButtons() {}
  virtual double getButtonHeight() const { return 50; }
  virtual std::string getFinishedLabel() const;
  virtual void handleFinished() { goBack(); }
  std::shared_ptr<UIButtonBase> addButton(const std::string& label,
                                          const engine::Callback<>& action);

  void goBack();
  /// What is sent: the picture with its bars, at the full density of the screen.
  const std::shared_ptr<const engine::Bitmap>& getScreenshot();
  const std::shared_ptr<engine::Sprite>& preview() const { return preview_; }

 private:
  void drawHeader();
  void drawPreview();
  std::shared_ptr<engine::Sprite> addBar(double y, double height) const;
  void drawClueBar() const;
  void drawFooter();
  void redrawButtons();
  void layOut() const;

  const BoardSource source_;
  const std::string clue_;
  const bool isMysteryClue_;

  std::shared_ptr<engine::Sprite> content_;
  std::shared_ptr<engine::Sprite> preview_;
  std::shared_ptr<engine::Sprite> footer_;
  std::shared_ptr<engine::Sprite> footerContent_;
  std::shared_ptr<engine::Sprite> buttons_;
  std::shared_ptr<UIButtonBase> shareButton_;
  std::shared_ptr<HardwareBackHandler> backHandler_;
  std::shared_ptr<const engine::Bitmap> screenshot_;
};

}  // namespace tarso
