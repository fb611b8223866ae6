#pragma once

#include <vector>

#include "engine/base/Signal.h"
#include "screens/dialogs/PanelBase.h"

namespace tarso {

class DailyQuizFeedItemViewForPopup;

/// The day's questions over the present screen. Once all are answered it closes by itself: after a
/// right answer when its pieces have reached the header, after a wrong one when it was read.
class DailyQuizPopup : public PanelBase {
 public:
  /// Types of the questions, see FeedItemTypes, and a moment of their day.
  DailyQuizPopup(std::vector<std::string> types, double date)
      : PanelBase(true), types_(std::move(types)), date_(date) {}

  // One of them, once.
  engine::Signal<> onManualClose;
  engine::Signal<bool> onAutoClose;  ///< whether the last answer was right

  void onResize() override;

 protected:
  void drawContent() override;
  double getPanelHeight() const override { return panelHeight_; }
  void handleBgPress() override;

 private:
  void placeCards();
  void handleAnswered(bool isRight);

  const std::vector<std::string> types_;
  const double date_;
  std::vector<std::shared_ptr<DailyQuizFeedItemViewForPopup>> cards_;
  double panelHeight_ = 100;
  bool manualClose_ = true;  ///< the player may close it
};

}  // namespace tarso
