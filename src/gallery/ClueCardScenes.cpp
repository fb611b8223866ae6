/*
 * Offers clue cards in the gallery behind buttons, as they cover the page and play their entrance.
 * A scene makes a CardTable, which loads the shared pictures and is kept by the page, and then
 * calls offer() with a label and a function that makes the card. That function runs on the press
 * of the button, not while the scene is built, so a card takes its picture from the table at that
 * moment. When the card reports that it is complete, it goes together with the ground below it.
 */
#include "appearance/BackgroundNames.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "gamemodes/GameModeTypes.h"
#include "resources/Backgrounds.h"
#include "resources/ImageLoader.h"
#include "screens/cluescreens/ClueScreenJigsaw.h"
#include "screens/cluescreens/ClueScreenMystery.h"
#include "screens/cluescreens/ClueScreenPicture.h"
#include "screens/cluescreens/ClueScreenRegion.h"
#include "screens/cluescreens/ClueScreenShuffle.h"
#include "screens/cluescreens/ClueScreenWelcome.h"
#include "screens/cluescreens/CreateAPuzzleClueScreen.h"
#include "screens/transit/ShuffleWordSpinner.h"
#include "screens/transit/TransitScreenContent.h"

namespace tarso {
namespace {

using engine::make;

/// The pictures that cards show, and the ground of a board below them.
class CardTable : public engine::Object {
 public:
  explicit CardTable(GalleryPage& page) : page_(page) {}

  /// A card that begins at once and goes after a tap.
  template <class Card>
  void offer(const char* label, std::function<std::shared_ptr<Card>()> create) {
    // Captures this, so the table has to live as long as the page's buttons; createTable() sees to
    // that.
    page_.offer(label, [this, create = std::move(create)] {
      // The ground is laid first so that the card comes to lie above it.
      const auto ground = page_.cover(make<TransitScreenContent>(TransitConfig{}));
      const auto card = page_.cover(create());
      // Plain pointers, because a shared one to the card, held in the card's own signal, would
      // keep the card alive through itself.
      card->completeSignal2.addOnce(this, [ground = ground.get(), card = card.get()] {
        ground->destroy();
        card->destroy();
      });
      // Comes last, when the handler for the card's end is already in place.
      card->animateIn();
    });
  }

  std::shared_ptr<engine::Texture> picture(const char* name) const {
    return pictures_->getAsset(name);
  }

 protected:
  void init() override {
    using Picture = ResourceData;
    // The names given here are the ones that picture() is asked for, so a card with another
    // picture needs an entry in this list.
    pictures_->loadLocalAssets({Picture::createExtraImageResourceData("circleBlue", ".jpg"),
                                Picture::createExtraImageResourceData("globe", ".jpg"),
                                Picture::createExtraImageResourceData("title")});
    Backgrounds::instance().loadBgTexture(BackgroundNames::getBgTextureByIndex(0, false, true));
  }

 private:
  GalleryPage& page_;
  const std::shared_ptr<ImageLoader> pictures_ = make<ImageLoader>();
};

// The reference stays good after the return because the page shares ownership of the table.
CardTable& createTable(GalleryPage& page) {
  const auto table = make<CardTable>(page);
  page.keep(table);
  return *table;
}

const GalleryScene CLUE_CARDS(
    "Clue cards",
    [](GalleryPage& page) {
      CardTable& table = createTable(page);
      // The card type is spelled out because it can't be deduced from a lambda passed as a
      // std::function. The base class serves for all cards, as a pointer to a derived one converts
      // to it.
      table.offer<ClueScreen>("numbered", [] {
        return make<ClueScreen>(ClueData{"Things at the beach", 7});
      });
      table.offer<ClueScreen>("mystery", [] {
        return make<ClueScreenMystery>(ClueData{"T_____ A_ T__ B____", 12});
      });
      table.offer<ClueScreen>("picture", [&table] {
        return make<ClueScreenPicture>(
            ClueData{.puzzleNumber = 100, .sourceTexture = table.picture("circleBlue")});
      });
      table.offer<ClueScreen>("shuffled", [] {
        const auto card = make<ClueScreenShuffle>(ClueData{"Found in a toolbox"});
        // Ties the card's wish to shuffle to its own exit, which a game would otherwise look
        // after.
        card->shuffleSignal.add(card.get(), &ClueScreenShuffle::exitForShuffle);
        ShuffleWordSpinner::instance().show();
        // The card enters through the spinner's callback here, so the spinner has to be shown
        // before it is told to finish.
        ShuffleWordSpinner::instance().finishWithCallback(
            {card.get(), &ClueScreenShuffle::enterFromShuffle});
        return card;
      });
    },
    Atlases::GAME_ASSETS, {"KT", "LQX"});

const GalleryScene OTHER_CARDS(
    "Clue cards of jigsaws and beginnings",
    [](GalleryPage& page) {
      CardTable& table = createTable(page);
      table.offer<ClueScreen>(
          "welcome", [&table] { return ClueScreenWelcome::instatntiate(table.picture("title")); });
      table.offer<ClueScreen>("jigsaw", [&table] {
        return make<ClueScreenJigsaw>(ClueData{"Ships in sight", 3}, table.picture("circleBlue"));
      });
      table.offer<ClueScreen>("create a puzzle", [] { return make<CreateAPuzzleClueScreen>(); });
      table.offer<ClueScreen>("create a jigsaw", [&table] {
        return make<CreateAJigsawClueScreen>(table.picture("circleBlue"));
      });
    },
    Atlases::GAME_ASSETS);

const GalleryScene REGION_CARDS(
    "Clue cards of regions",
    [](GalleryPage& page) {
      CardTable& table = createTable(page);
      for (const char* region : {"BRA", "IND", "NZL", "USA_AK", "NOR", "JPN"}) {
        // The region is captured by value, since the loop variable is gone when the button is
        // pressed; the literal it points to stays.
        table.offer<ClueScreen>(region, [&table, region] {
          ClueData clue;
          clue.puzzleNumber = 1;
          clue.regionCode = region;
          clue.gameModeTypes = {GameModeTypes::ROTATION, GameModeTypes::BLITZ};
          return make<ClueScreenRegion>(clue, table.picture("globe"));
        });
      }
    },
    Atlases::GAME_ASSETS, {"MQ"});

}  // namespace
}  // namespace tarso
