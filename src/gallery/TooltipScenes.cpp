/*
 * Shows the tutorial's tooltips, the instructions for the challenge modes, and the names and
 * tooltips of regions. The tutorial buttons add a new tooltip at each press and don't take the one
 * before away, while the instructions scene remembers its current tooltip and destroys it before
 * the next one enters. The region scenes have no buttons and put their views straight on the page.
 */
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "game/GameInitData.h"
#include "game/tutorial/Tutorial.h"
#include "game/tutorial/TutorialToolTipClassic.h"
#include "gamemodes/GameModeTypes.h"
#include "ui/RegionTextView.h"
#include "ui/RegionTooltipClueScreen.h"

namespace tarso {
namespace {

using engine::make;

const GalleryScene TUTORIAL_TOOLTIPS(
    "Tutorial tooltips",
    [](GalleryPage& page) {
      using Tip = TutorialToolTip;
      // Grows by 60 for each button, so the five tooltips get 200, 260, 320, 380 and 440. The
      // handlers copy it, or all would see the last value.
      double y = 200;
      // The first entry is spelled as a pair because it fixes the element type; the braces after
      // it convert to that type.
      for (const auto& [label, type] : {std::pair("at the hints", Tip::POINT_RIGHT),
                                        {"small", Tip::POINT_RIGHT_SMALL},
                                        {"at the counter", Tip::POINT_RIGHT_HEADER},
                                        {"up", Tip::POINT_UP},
                                        {"nowhere", Tip::POINT_NONE}}) {
        page.offer(label, [&page, y, type = type] {
          const Tip::Place place = {43, 33, y, y / 2};
          page.addChild(make<TutorialToolTipClassic>("Use a hint", place, true, type))->enter();
        });
        y += 60;
      }
    },
    Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

const GalleryScene INSTRUCTIONS(
    "Instructions",
    [](GalleryPage& page) {
      // A shared pointer to a shared pointer: the copies of show held by the buttons all reach the
      // same slot, so any button can replace a tooltip that another one opened.
      const auto toolTip = std::make_shared<std::shared_ptr<TutorialToolTip>>();
      const auto show = [&page, toolTip](const std::shared_ptr<TutorialToolTip>& next) {
        // The slot is empty until the first press, and the old tooltip goes before its pointer is
        // overwritten.
        if (*toolTip) (*toolTip)->destroy();
        *toolTip = page.addChild(next);
        next->enter();
      };
      for (const std::string_view type : GameModeTypes::CHALLENGE_TYPES) {
        page.offer(GameModeTypes::getName(type), [show, type] {
          // Each press starts from new launch data, so the mode set for one button doesn't carry
          // over to another.
          const auto launch = GameInitData::instantiate();
          launch->activeGameMode = GameMode::getModeDataByType(type);
          show(Tutorial::instance().createGameStartTooltip(*launch));
        });
      }
      page.offer("golden pieces", [show] { show(Tutorial::instance().createCurrencyTooltip()); });
    },
    Atlases::MAIN_MENU_ASSETS, {"MQ"});

const GalleryScene REGIONS("Names of regions",
                           [](GalleryPage& page) {
                             for (const char* code : {"ESP", "ARE", "CAN_NL", "TZA"}) {
                               page.add("", make<RegionTextView>(code));
                             }
                           },
                           Atlases::MAIN_MENU_ASSETS, {"MQ"});

const GalleryScene REGION_TOOLTIPS(
    "Tooltips of regions",
    [](GalleryPage& page) {
      for (const char* code : {"ESP", "ARE"}) page.add("", make<RegionTooltip>(code));
      page.startLine();
      page.add("", make<RegionTooltipClueScreen>("ESP"));
      page.startLine();
      page.add("", make<RegionTooltipClueScreen>(
                       "USA_CA", std::vector<std::string>{GameModeTypes::ROTATION}));
      page.startLine();
      page.add(
          "", make<RegionTooltipClueScreen>(
                  "CAN_NL", std::vector<std::string>{GameModeTypes::ROTATION, GameModeTypes::MIRROR,
                                                     GameModeTypes::BLITZ}));
    },
    Atlases::MAIN_MENU_ASSETS, {"MQ"});

}  // namespace
}  // namespace tarso
