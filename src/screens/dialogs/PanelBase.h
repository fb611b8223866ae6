#pragma once

#include <optional>
#include <string>

#include "engine/base/Listener.h"
#include "engine/display/Sprite.h"
#include "engine/text/TextFormat.h"

namespace engine {
class Image;
class Quad;
class TextField;
}  // namespace engine

namespace tarso {

class HardwareBackHandler;
class UIButtonBase;

/// Base of everything that pops up over a screen: a panel in the middle of it, which shrinks where
/// it is higher than that. PopupManager shows it, and it destroys itself when it leaves the stage.
///
/// It holds the device's back key from the moment it is made. That key, a tap beside the panel and
/// one on its bare parts all mean the same: handleBgPress().
class PanelBase : public engine::Sprite {
 public:
  static constexpr double PANEL_WIDTH = 295;
  static constexpr double OUTER_PADDING = 7;  ///< between the panel's edge and its content
  static constexpr double INNER_PADDING = 7;  ///< between one block of content and the next

  /// With the offset it stands in the middle of what the header leaves free.
  explicit PanelBase(bool offsetYForHeader = false) : offsetYForHeader_(offsetYForHeader) {}

  virtual void onResize();
  void destroy() override;

 protected:
  void init() override;

  // In the order in which they are called.
  virtual void drawHittableBg();
  virtual void drawContent() {}  ///< into panelView(), whose top left corner is the panel's

  virtual double getPanelWidth() const { return PANEL_WIDTH; }
  virtual double getPanelHeight() const { return 240; }
  /// To be called when getPanelHeight() has changed.
  void updatePanelBgHeight();

  virtual void handleBgPress() {}
  virtual void handleHardwareBack() { handleBgPress(); }

  /// A line of text that closes the panel, at its lower end. Without a text it says so itself.
  /// With bounds that area is pressed, and stays at the panel's lower end; without, the caller
  /// places the line, which is bare panel then.
  virtual void drawClose(const std::string& text = {},
                         const std::optional<engine::Rect>& buttonBounds = {},
                         const engine::Callback<>& buttonPress = {});
  /// Shows that the line closes nothing for now.
  void dimClose();

  /// The ground of the content: as wide as the panel allows, from its upper edge on.
  std::shared_ptr<engine::Image> addContentBg(double height = 1);
  /// As wide as asked for and as high as the text, in the middle of the panel.
  std::shared_ptr<engine::TextField> addText(const std::string& text,
                                             const engine::TextFormat& format, double y,
                                             double width = PANEL_WIDTH);

  static constexpr double BUTTON_HEIGHT = 50;
  /// As wide as the content, with its upper edge at y.
  std::shared_ptr<UIButtonBase> addWideButton(const std::string& label, double y);

  const std::shared_ptr<engine::Sprite>& panelView() const { return panelView_; }
  /// For effects. It takes no touches.
  const std::shared_ptr<engine::Sprite>& behindPanelView() const { return behindPanelView_; }

 private:
  const bool offsetYForHeader_;
  std::shared_ptr<engine::Quad> bgHit_;  // or none
  std::shared_ptr<engine::Sprite> behindPanelView_;
  std::shared_ptr<engine::Sprite> panelView_;
  std::shared_ptr<engine::Image> panelBg_;
  std::shared_ptr<engine::TextField> closeText_;        // or none
  std::shared_ptr<engine::DisplayObject> closeButton_;  // or none
  std::shared_ptr<HardwareBackHandler> backHandler_;
};

}  // namespace tarso
