#pragma once

#include "feed/FeedDayModel.h"
#include "screens/mainmenu/packmenu/PackMenuScreen.h"

namespace tarso {

class AdminButtonHolder;
class DailyQuizFeedItemView;
class NoInternetStrip;

/// The jigsaw edition's feed: today and the two days before, each with its puzzles, questions and
/// packs, narrow cards side by side. It opens where it was left.
class FeedScreen : public PackMenuScreen {
 public:
  explicit FeedScreen(const std::shared_ptr<SignalDispatcher>& signalDispatcher)
      : PackMenuScreen({.contents = {}, .signalDispatcher = signalDispatcher}) {}

  void destroy() override;

 protected:
  void init() override;
  void addItems() override;
  void initHeader() override {}  // the main menu's lies above it
  void handleAddedToStage() override;
  void onResize() override;
  double getBottomPadding() const override;
  void optimizeScrolling() override;
  void touchBegan(const engine::Touch& touch) override;
  void touchEnded(const engine::Touch& touch) override;
  void handleSelectItem(ScrollerButton& card) override;

 private:
  struct Row {
    std::shared_ptr<engine::Sprite> view;
    std::shared_ptr<ScrollerButton> card;  ///< the same; none for a heading
    std::shared_ptr<FeedItemModel> item;
    double date = 0;
  };

  void handleFeedUpdated(const FeedDays& days);
  void drawDays(const FeedDays& days);
  void updateExistingFeedItems(const FeedDays& days);
  void repositionAllItems();
  void showNoInternetStrip();
  void refresh();
  void addDayButtons();
  void prepareVideos();
  void updateSneakPeeks(bool hasVideo);
  void playDaily(const Row& row);
  void playSneakPeek(const Row& row);
  void playFromPack(const FeedItemModel& item);
  std::shared_ptr<DailyQuizFeedItemView> quizBelow(const engine::Touch& touch) const;
  const Row* rowOf(const ScrollerButton& card) const;

  std::shared_ptr<engine::Sprite> holder_;
  std::shared_ptr<AdminButtonHolder> dayButtons_;  // of an admin, else none
  std::vector<Row> rows_;
  std::shared_ptr<NoInternetStrip> noInternetStrip_;  // or none
};

}  // namespace tarso
