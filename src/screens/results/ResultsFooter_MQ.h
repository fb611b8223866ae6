#pragma once

#include "screens/results/ResultsFooter.h"

namespace tarso {

struct PictureRemark {
  std::string caption1;  ///< either may be empty
  std::string caption2;
  std::string date;      ///< of a daily puzzle
  bool isPromo = false;  ///< speaks of another game
  std::string link;
  bool isPressable = false;
};

/// The captions of a picture, below the day on which it was to be solved.
class ResultsFooter_MQ : public ResultsFooter {
 public:
  explicit ResultsFooter_MQ(PictureRemark remark)
      : ResultsFooter(remark.isPressable), remark_(std::move(remark)) {}

 protected:
  double drawText() override;

 private:
  std::string upperLine() const;
  std::string lowerLines() const;

  const PictureRemark remark_;
};

}  // namespace tarso
