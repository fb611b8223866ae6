/*
 * Edits game modes as JSON text, one field for each. The fields start with the modes given; the
 * two RAND buttons only overwrite the fields, and nothing leaves the form until UPDATE has parsed
 * them all.
 */
#include "gameeditor/EditPanelGameModes.h"

#include <algorithm>

#include "engine/controls/TextInput.h"
#include "gamemodes/GameMode.h"
#include "screens/dialogs/PopupManager.h"
#include "ui/buttons/ButtonData.h"

namespace tarso {

namespace {

constexpr double MODE_ROW_STEP = 40;
constexpr std::size_t MODES_OF_PACK = 3;

/// The type is none of theirs.
GameMode drawAnother(const std::vector<GameMode>& modes) {
  // Ends only when a type turns up that the list lacks, so the list must not hold all types that
  // can be drawn.
  for (;;) {
    const GameMode mode = GameMode::getRandomGameMode();
    if (std::none_of(modes.begin(), modes.end(),
                     [&](const GameMode& each) { return each.type == mode.type; })) {
      return mode;
    }
  }
}

}  // namespace

void EditPanelGameModes::addInputs() {
  for (const char* label : {"MODE 1:", "MODE 2:", "MODE 3:"}) {
    // The number of fields so far is the index of the next, which gives rows at 0, 40 and 80.
    const std::size_t i = fields_.size();
    fields_.push_back(addInput(label, {0, MODE_ROW_STEP * static_cast<double>(i)}, INPUT_WIDTH_LONG,
                               i < modes_.size() ? engine::writeJson(modes_[i]) : ""));
    fields_.back()->setMultiline(true);
  }
}

void EditPanelGameModes::addButtons() {
  addButton("RAND PACK", {this, &EditPanelGameModes::suggestForPack});
  addButton("RAND GOLDEN", {this, &EditPanelGameModes::suggestGolden});
  EditPanel::addButtons();
}

void EditPanelGameModes::fillIn(const std::vector<GameMode>& modes) {
  // Fields beyond the list are emptied: the two golden modes clear the third field.
  for (std::size_t i = 0; i < fields_.size(); ++i) {
    fields_[i]->setText(i < modes.size() ? engine::writeJson(modes[i].getSerialisableObject())
                                         : "");
  }
}

void EditPanelGameModes::suggestForPack() {
  // The standard mode comes first, and each one drawn after it differs in type from all before.
  std::vector<GameMode> modes = {GameMode::getStandardModeData()};
  while (modes.size() < MODES_OF_PACK) modes.push_back(drawAnother(modes));
  fillIn(modes);
}

void EditPanelGameModes::suggestGolden() {
  fillIn({GameMode::getGoldenModeData(), GameMode::getRandomGameMode(2)});
}

void EditPanelGameModes::handleUpdatePress() {
  std::vector<engine::Json> modes;
  for (const auto& field : fields_) {
    if (field->text().empty()) continue;
    const auto mode = engine::parseJson(field->text());
    if (!mode) {
      // One unreadable field holds back all of them; the form stays as typed.
      return PopupManager::instance().showDialog("IVALID JSON", "Something went wrong",
                                                 ButtonData::listFromLabels({"OK"}));
    }
    modes.push_back(*mode);
  }
  updated.dispatch(modes);
}

}  // namespace tarso
