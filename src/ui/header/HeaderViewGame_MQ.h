#pragma once

#include "ui/header/HeaderViewGame.h"

namespace tarso {

/// Above a jigsaw: only signs at the corners, which leave the picture free.
class HeaderViewGame_MQ : public HeaderViewGame {
 public:
  /// A challenge shows its crown in place of the player's level.
  explicit HeaderViewGame_MQ(bool inverse = true, bool challengeHeader = false)
      : HeaderViewGame(false, true, inverse), challengeHeader_(challengeHeader) {}

  void setContent(const std::string& /*mainLine*/, const std::string& /*subLine*/) override {}

 protected:
  void init() override;
  double getBgAlpha() const override { return 0; }
  std::shared_ptr<HeaderCurrencyView> createCurrencyView(bool inverse) const override;
  void onResizeCurrencyView() override;
  void onResizeBackButton() override;

 private:
  const bool challengeHeader_;
};

}  // namespace tarso
