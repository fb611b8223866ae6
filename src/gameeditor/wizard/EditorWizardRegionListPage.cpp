#include "gameeditor/wizard/EditorWizardRegionListPage.h"

#include <map>

#include "appconfig/packs/Regions.h"
#include "appearance/Dimentions.h"
#include "engine/base/Text.h"
#include "engine/controls/ListArranger.h"
#include "locaisation/Lang.h"
#include "ui/scroller/SettingsScrollerButton.h"

namespace tarso {

void EditorWizardRegionListPage::addItems() {
  const Lang& lang = Lang::instance();
  std::map<std::pair<std::string, std::string>, std::string> codesByName;
  for (const std::string& code : Regions::codes()) {
    const std::string name = lang.getCountryName(code);
    codesByName.emplace(std::pair(engine::toSortingKey(name), name), code);
  }
  for (const auto& [name, code] : codesByName) {
    const auto row = engine::make<SettingsScrollerButton>(name.second, "", lang.getFont());
    row->triggered.add(this, [this, code = code] { selectRegionSignal.dispatch(code); });
    list().add(row);
  }
  updateListSize();
}

double EditorWizardRegionListPage::getListOffsetFromEdge() const {
  return Dimentions::HEADER_HEIGHT;
}

}  // namespace tarso
