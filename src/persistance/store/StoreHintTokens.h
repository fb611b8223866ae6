#pragma once

#include "persistance/store/PersistentData.h"

namespace tarso {

class TimestampValue;

/// The jigsaw edition's free hints: a token pays for a hint that would cost a video.
class StoreHintTokens : public PersistentData {
 public:
  static StoreHintTokens& instance();

  int getTokens() const;
  bool hasTokens() const { return getTokens() > 0; }
  void earnTokens(int tokens);
  void spendTokens(int tokens);  ///< the caller has seen that there are as many

  StoreHintTokens() : PersistentData("hint_tokens") {}

 protected:
  void init() override;

 private:
  std::shared_ptr<TimestampValue> tokens_;
};

}  // namespace tarso
