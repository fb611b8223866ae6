/*
 * Runs the gallery: a list of scenes, and a page for the chosen one. start sets up the layers and
 * popups and shows the list; a chosen row goes through openScene, which clears the view, loads the
 * scene's library if need be and then calls showPage. Closing the page leads back to showList.
 * Both ways pass through clear, which remembers how far the list was scrolled.
 */
#include "gallery/Gallery.h"

#include <utility>

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/controls/ListArranger.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "resources/Fonts.h"
#include "screens/ScrollingScreen.h"
#include "screens/dialogs/PopupManager.h"
#include "sound/Sounds.h"
#include "ui/GlobalLayers.h"
#include "ui/MenuGround.h"
#include "ui/UIFactory.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

using engine::make;

namespace {

constexpr double ROW_HEIGHT = 40;

class SceneRow : public ScrollerButton {
 public:
  explicit SceneRow(std::string name) : name_(std::move(name)) {}
  double getHeight() const override { return ROW_HEIGHT; }

 protected:
  void init() override {
    ScrollerButton::init();
    const auto box = addChild(Atlases::mcCommon().createImage("Box_2"));
    box->setSize(getWidth(), getHeight());
    const auto ink = SkinTheme::instance().getColour(ThemeKeys::MENU_ITEM_TEXT_COLOUR);
    const auto text = addChild(UIFactory::createLine(
        name_, Fonts::getTextFormat(Fonts::FONT_SIZE_MEDIUM, ink), getHeight() - 2));
    text->setX(getSidePadding());
  }

 private:
  const std::string name_;
};

class SceneList : public ScrollingScreen {
 public:
  engine::Signal<const GalleryScene&> chosen;

 protected:
  double getListOffsetFromEdge() const override { return 0; }
  double getItemSpace() const override { return 5; }

  void addItems() override {
    for (const GalleryScene* scene : GalleryScene::all()) {
      const auto row = make<SceneRow>(scene->name());
      // The signal passes on the registered scene itself, not something the row owns, so the
      // reference stays good when openScene destroys this list during the dispatch.
      row->triggered.add(this, [this, scene] { chosen.dispatch(*scene); });
      list().add(row);
    }
    updateListSize();
  }
};

}  // namespace

void Gallery::start(engine::Sprite& stage) {
  GlobalLayers& layers = GlobalLayers::instance();
  layers.addTo(stage);
  PopupManager::instance().initialise(layers.screenHolder, layers.secondaryScreenHolder,
                                      layers.dialogHolder);
  // From here on stage_ is the screen layer, not the sprite passed in, and being set it tells
  // open() that the gallery has started. The ground added next stays, since clear() removes only
  // the list and the page.
  stage_ = layers.screenHolder.get();
  stage_->addChild(make<MenuGround>());
  showList();
  finishedInitialLoad.dispatch();
}

void Gallery::clear() {
  PopupManager::instance().hidePopup();
  if (list_) {
    listPosition_ = list_->getScrollingContentPosition();
    // The member is emptied before destroy() runs, so code called from there already finds no
    // list. The scroll position has to be read before this.
    std::exchange(list_, nullptr)->destroy();
  }
  if (page_) std::exchange(page_, nullptr)->destroy();
}

void Gallery::showList() {
  clear();
  const auto list = stage_->addChild(make<SceneList>());
  list->chosen.add(this, &Gallery::openScene);
  list->scrollTo(listPosition_);
  list_ = list;
}

// Searches only the scenes of the running edition. True means that the scene was found; its
// library may still be loading.
bool Gallery::open(const std::string& name) {
  if (!stage_) return false;
  for (const GalleryScene* scene : GalleryScene::all()) {
    if (scene->name() != name) continue;
    openScene(*scene);
    return true;
  }
  return false;
}

void Gallery::openScene(const GalleryScene& scene) {
  Sounds::playSound(Sounds::FORWARD);
  clear();
  if (Atlases::instance().isLoaded(scene.library())) return showPage(scene);
  // Listens before the loading starts, so the signal is not missed even if it is sent during the
  // call below.
  Atlases::instance().animAssetsLoadedSignal.addOnce(this, [this, &scene] { showPage(scene); });
  Atlases::instance().loadAnimAssets(scene.library());
}

void Gallery::showPage(const GalleryScene& scene) {
  page_ = stage_->addChild(make<GalleryPage>(scene));
  page_->closed.add(this, &Gallery::showList);
}

}  // namespace tarso
