#pragma once

#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Signal.h"

namespace tarso {

class RadioButton;

/// Keeps one of its buttons selected. They are shown by their owner, who also makes the first
/// choice.
class RadioButtonSet : public engine::Object {
 public:
  explicit RadioButtonSet(std::vector<std::shared_ptr<RadioButton>> radioButtons);

  /// The first button with that value; without one nothing changes.
  void selectItemWithValue(const engine::Json& value);
  void selectItemAt(std::size_t index);

  /// Of the selected button; null before the first choice.
  engine::Json value() const;

  engine::Signal<> updatedSignal;  ///< the player has chosen another one

  /// Destroys the buttons too.
  void destroy();

 protected:
  void init() override;

 private:
  void onSelected(std::size_t index);

  const std::vector<std::shared_ptr<RadioButton>> radioButtons_;
  std::shared_ptr<RadioButton> selected_;
};

}  // namespace tarso
