#include "gameeditor/wizard/EditorWizardRegionListPage.h"

#include <map>

#include "appconfig/packs/Regions.h"
#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/base/Text.h"
#include "engine/controls/ListArranger.h"
#include "engine/display/Quad.h"
#include "locaisation/Lang.h"
#include "ui/scroller/SettingsScrollerButton.h"

namespace tarso {

void EditorWizardRegionListPage::addItems() {
  const Lang& lang = Lang::instance();
  std::map<std::string, int> namesakes;
  std::map<std::string, std::string> codesByName;
  for (const std::string& code : Regions::codes()) {
    ++namesakes[lang.getCountryName(code)];
    codesByName.emplace(engine::toSortingKey(lang.getFullCountryName(code)), code);
  }
  for (const auto& [key, code] : codesByName) {
    const std::string name = lang.getCountryName(code);
    const bool isUnclear = namesakes[name] > 1;  // Georgia, the country and the state
    const auto row = engine::make<SettingsScrollerButton>(
        isUnclear ? lang.getFullCountryName(code) : name, "", lang.getFont());
    row->triggered.add(this, [this, code = code] { selectRegionSignal.dispatch(code); });
    list().add(row);
  }
  updateListSize();
}

void EditorWizardRegionListPage::initHeader() {
  headerGround_ = addChild(engine::make<engine::Quad>(1, 1, Colours::LICHEN));
}

void EditorWizardRegionListPage::onResize() {
  ScrollingScreen::onResize();
  headerGround_->setSize(Dimentions::GAME_WIDTH, getListOffsetFromEdge());
}

double EditorWizardRegionListPage::getListOffsetFromEdge() const {
  // The arrow and the level are as high in landscape.
  const double notch = Dimentions::HEADER_HEIGHT - Dimentions::HEADER_HEIGHT_INTERNAL;
  return notch + Dimentions::HEADER_HEIGHT_PORTRAIT;
}

}  // namespace tarso
