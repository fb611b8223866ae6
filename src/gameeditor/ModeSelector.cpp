/*
 * Lays out one tab per mode in a row and marks the chosen one by sliding a single coloured quad to
 * it. The map of places serves both as the counter while tabs are added and as the lookup when a
 * mode is set.
 */
#include "gameeditor/ModeSelector.h"

#include "appearance/Colours.h"
#include "engine/display/Quad.h"
#include "game/GameTypes.h"
#include "gameeditor/EditModes.h"
#include "ui/AdminButton.h"
#include "ui/UIFactory.h"

namespace tarso {

namespace {

constexpr double TAB_WIDTH = 50;
constexpr double TAB_HEIGHT = 25;
constexpr double TAB_STEP = TAB_WIDTH + 1;

}  // namespace

void ModeSelector::init() {
  AdminButtonHolder::init();
  addTab("PREVIEW", EditModes::PREVIEWING);
  addTab("EDIT\nBASIC", EditModes::EDIT_BASIC);
  if (gameType_ == GameTypes::WORD) addTab("EDIT\nADVANCED", EditModes::EDIT_ADV);
  addTab("PIECE\nLAYOUT", EditModes::EDIT_LAYOUT);
  highlight_ =
      layer1()->addChild(engine::make<engine::Quad>(TAB_WIDTH, TAB_HEIGHT, Colours::DEEP_BLUE));
  // It lies over a tab, which must still get the touches.
  highlight_->setTouchable(false);
}

void ModeSelector::addTab(const char* label, const char* mode) {
  const auto tab = UIFactory::createAdminButton(label, TAB_WIDTH, TAB_HEIGHT, true);
  // The count before this tab is entered is its index: the third tab stands at 2 * 51 = 102.
  const double x = TAB_STEP * static_cast<double>(places_.size());
  places_[mode] = x;
  tab->setX(x);
  tab->released.add(this, [this, mode = std::string(mode)] {
    setMode(mode);
    modeSelectSignal.dispatch(mode);
  });
  addButton(tab);
}

// Needs init to have run, and throws for a mode without a tab, such as EDIT_ADV in a game other
// than WORD.
void ModeSelector::setMode(const std::string& mode) { highlight_->setX(places_.at(mode)); }

// The last tab has no gap behind it: four tabs take 4 * 51 - 1 = 203.
double ModeSelector::rowWidth() const { return TAB_STEP * static_cast<double>(places_.size()) - 1; }

}  // namespace tarso
