/*
 * Keeps one count in a TimestampValue that init creates, and changes it by reading the count and
 * writing the new one: earning 3 on top of 2 writes 5.
 */
#include "persistance/store/StoreHintTokens.h"

#include "engine/base/Services.h"
#include "persistance/store/values/TimestampValue.h"

namespace tarso {

StoreHintTokens& StoreHintTokens::instance() { return engine::service<StoreHintTokens>(); }

void StoreHintTokens::init() {
  PersistentData::init();
  tokens_ = std::make_shared<TimestampValue>(0);
  addDataValue("hint_tokens_tokens", tokens_);
}

int StoreHintTokens::getTokens() const { return toCount(tokens_->getValue()); }
void StoreHintTokens::earnTokens(int tokens) { tokens_->setValue(getTokens() + tokens); }
void StoreHintTokens::spendTokens(int tokens) { tokens_->setValue(getTokens() - tokens); }

}  // namespace tarso
