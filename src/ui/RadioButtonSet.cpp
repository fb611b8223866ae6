#include "ui/RadioButtonSet.h"

#include "engine/base/Json.h"
#include "ui/RadioButton.h"

namespace tarso {

RadioButtonSet::RadioButtonSet(std::vector<std::shared_ptr<RadioButton>> radioButtons)
    : radioButtons_(std::move(radioButtons)) {}

void RadioButtonSet::init() {
  for (std::size_t i = 0; i < radioButtons_.size(); ++i) {
    radioButtons_[i]->selectedSignal.add(this, &RadioButtonSet::onSelected, i);
  }
}

void RadioButtonSet::onSelected(std::size_t index) {
  selectItemAt(index);
  updatedSignal.dispatch();
}

void RadioButtonSet::selectItemWithValue(const engine::Json& value) {
  for (std::size_t i = 0; i < radioButtons_.size(); ++i) {
    if (radioButtons_[i]->value() == value) return selectItemAt(i);
  }
}

void RadioButtonSet::selectItemAt(std::size_t index) {
  selected_ = radioButtons_.at(index);
  for (const auto& button : radioButtons_) {
    button == selected_ ? button->select() : button->deselect();
  }
}

engine::Json RadioButtonSet::value() const { return selected_ ? selected_->value() : nullptr; }

void RadioButtonSet::destroy() {
  for (const auto& button : radioButtons_) button->destroy();
  markDestroyed();
}

}  // namespace tarso
