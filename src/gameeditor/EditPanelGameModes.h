#pragma once

#include "engine/base/Json.h"
#include "gameeditor/EditPanel.h"

namespace tarso {

struct GameMode;

/// The ways in which a jigsaw can be played, up to three, as the JSON of puzzle files.
class EditPanelGameModes : public EditPanel {
 public:
  explicit EditPanelGameModes(std::vector<engine::Json> modes) : modes_(std::move(modes)) {}

  /// Without those that were left empty. Any JSON is let through.
  engine::Signal<const std::vector<engine::Json>&> updated;

 protected:
  void addInputs() override;
  void addButtons() override;
  void handleUpdatePress() override;
  double getInputHeight() const override { return 30; }

 private:
  void fillIn(const std::vector<GameMode>& modes);
  void suggestForPack();
  void suggestGolden();

  const std::vector<engine::Json> modes_;
  std::vector<std::shared_ptr<engine::TextInput>> fields_;
};

}  // namespace tarso
