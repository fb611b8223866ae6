#include "gameeditor/wizard/EditorWizardRegionListPage.h"

#include <map>

#include "appconfig/packs/Regions.h"
#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/controls/ListArranger.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

namespace {

class RegionRow : public ScrollerButton {
 public:
  explicit RegionRow(const std::string& name) : name_(engine::toUpper(name)) {}

 protected:
  void init() override {
    ScrollerButton::init();
    addBox("Box_3", {0, 0, getWidth(), getHeight()});
    const auto format = Fonts::getTextFormat(
        Fonts::FONT_SIZE_MEDIUM_2, SkinTheme::instance().getColour(ThemeKeys::BUTTON_TEXT_COLOUR),
        engine::HorizontalAlign::Left);
    addChild(UIFactory::createLine(name_, format, getHeight()))->setX(sidePadding);
  }

 private:
  const std::string name_;
};

}  // namespace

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
    const auto row = engine::make<RegionRow>(isUnclear ? lang.getFullCountryName(code) : name);
    row->triggered.add(this, [this, code = code] { selectRegionSignal.dispatch(code); });
    list().add(row);
  }
  updateListSize();
}

double EditorWizardRegionListPage::getListOffsetFromEdge() const {
  // The arrow and the level are as high in landscape.
  const double notch = Dimentions::HEADER_HEIGHT - Dimentions::HEADER_HEIGHT_INTERNAL;
  return notch + Dimentions::HEADER_HEIGHT_PORTRAIT;
}

}  // namespace tarso
