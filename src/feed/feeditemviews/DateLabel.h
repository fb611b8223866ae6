#pragma once

#include "ui/scroller/MenuLabel.h"

namespace tarso {

/// Above the cards of one day: its date, and below that in large letters the day of the week.
class DateLabel : public MenuLabel {
 public:
  /// A moment of the day, in milliseconds since 1970.
  explicit DateLabel(double date) : date_(date) {}

 protected:
  void drawContent() override;

 private:
  const double date_;
};

}  // namespace tarso
