#pragma once

#include "gameeditor/EditPanel.h"

namespace tarso {

/// What a puzzle says, and the names of its pictures.
class EditPanelPuzzleData : public EditPanel {
 public:
  struct Texts {
    std::string clue;
    std::string resultsHeader;
    std::string resultsText;
    std::string resultsLink;
    std::string clueTextureName;
    std::string jigsawTextureName;
  };
  explicit EditPanelPuzzleData(Texts texts) : texts_(std::move(texts)) {}

  engine::Signal<const Texts&> updated;  ///< as typed

 protected:
  void addInputs() override;
  void handleUpdatePress() override;

 private:
  struct Input {
    std::string Texts::*text;
    std::shared_ptr<engine::TextInput> field;
  };

  Texts texts_;
  std::vector<Input> inputs_;
};

}  // namespace tarso
