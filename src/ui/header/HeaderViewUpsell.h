#pragma once

#include "ui/header/HeaderView.h"

namespace tarso {

/// Above offers that cost coins.
class HeaderViewUpsell : public HeaderView {
 public:
  /// A text shows in a bubble below the counters, which must be there then.
  explicit HeaderViewUpsell(std::string tooltipText = {}, bool includeCoinsCounter = true,
                            bool includeAdsCounter = true)
      : HeaderView(
            {.includeCoinsCounter = includeCoinsCounter, .includeAdsCounter = includeAdsCounter}),
        tooltipText_(std::move(tooltipText)) {}

 protected:
  void init() override;

 private:
  const std::string tooltipText_;
};

}  // namespace tarso
