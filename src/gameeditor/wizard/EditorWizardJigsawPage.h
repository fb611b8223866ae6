#pragma once

#include "screens/TextEnterScreen.h"

namespace tarso {

/// Asks for the name of a jigsaw's picture, which may also name the size: "finch@7".
class EditorWizardJigsawPage : public TextEnterScreen {
 public:
  explicit EditorWizardJigsawPage(std::string imageName) : imageName_(std::move(imageName)) {}

 protected:
  void drawContent() override;

 private:
  const std::string imageName_;
};

}  // namespace tarso
