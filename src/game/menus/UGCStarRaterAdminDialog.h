#pragma once

#include <vector>

#include "engine/base/Json.h"
#include "game/menus/UGCStarRaterDialog.h"

namespace tarso {

class RadioButtonSet;

/// The same for admins, who choose how much their vote counts and who may see the puzzle.
class UGCStarRaterAdminDialog : public UGCStarRaterDialog {
 public:
  explicit UGCStarRaterAdminDialog(std::string existingPrivacy = {})
      : existingPrivacy_(std::move(existingPrivacy)) {}

 protected:
  void draw() override;
  void confirm() override;

 private:
  struct Choice {
    engine::Json value;
    std::string label;
  };
  std::shared_ptr<RadioButtonSet> drawChoices(const std::vector<Choice>& choices, double y,
                                              double step);

  static inline int weighting = 2;  // the last one, until the game ends

  const std::string existingPrivacy_;
  std::shared_ptr<RadioButtonSet> weightSelector_;
  std::shared_ptr<RadioButtonSet> privacySelector_;
};

}  // namespace tarso
