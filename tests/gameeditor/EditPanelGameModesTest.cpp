/*
 * Operates the panel by its buttons and fields on a real stage and records each list of modes it
 * hands out. The popup manager gets its layers before the panel opens, since a refused update is
 * answered by a dialog. Nothing arrives until UPDATE is pressed, so the tests compare the recorded
 * lists.
 */
#include <gmock/gmock.h>

#include <set>

#include "gameeditor/EditPanelGameModes.h"
#include "screens/dialogs/PopupManager.h"
#include "tests/GameScreen.h"
#include "ui/GlobalLayers.h"

namespace tarso {
namespace {

using engine::Json;

struct EditPanelGameModesTest : GameScreen {
  EditPanelGameModesTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    GlobalLayers& layers = GlobalLayers::instance();
    layers.addTo(stage());
    PopupManager::instance().initialise(layers.screenHolder, layers.secondaryScreenHolder,
                                        layers.dialogHolder);
  }

  void open(const std::vector<Json>& modes) {
    panel = engine::make<EditPanelGameModes>(modes);
    panel->updated.add([this](const std::vector<Json>& typed) { updates.push_back(typed); });
    GlobalLayers::instance().screenHolder->addChild(panel);
    driver().wait(0.1);
  }
  void tap(const char* text) {
    ASSERT_TRUE(driver().tapOn(text)) << text;
    driver().wait(0.5);
  }

  std::shared_ptr<EditPanelGameModes> panel;
  std::vector<std::vector<Json>> updates;
};

TEST_F(EditPanelGameModesTest, SuggestsModesOfDifferentTypes) {
  open({});
  tap("UPDATE");
  // The suggestions are random, so one lucky draw would prove little. Ten packs are drawn, and the
  // set drops repeated types: a pack with two modes of one type would count fewer than 3.
  for (int i = 0; i < 10; ++i) {
    tap("RAND PACK");
    tap("UPDATE");
    std::set<std::string> types;
    for (const Json& mode : updates.back()) types.insert(mode["type"]);
    EXPECT_EQ(types.size(), 3u);
  }
  tap("RAND GOLDEN");
  tap("UPDATE");
  EXPECT_EQ(updates.front().size(), 0u);
  EXPECT_EQ(updates.back().size(), 2u);
  EXPECT_EQ(updates.back()[0]["type"], "golden");
}

TEST_F(EditPanelGameModesTest, StaysOpenUntilAllIsJson) {
  open({{{"type", "blitz"}}});
  driver().tap(engine::Point{270, 250});  // the second field
  driver().type("{");
  tap("UPDATE");
  tap("OK");
  EXPECT_TRUE(updates.empty());
  driver().tap(engine::Point{270, 250});
  // The field still holds the first brace, so this completes it to an empty object, which is valid
  // JSON and is handed out as the second mode.
  driver().type("}");
  tap("UPDATE");
  ASSERT_EQ(updates.size(), 1u);
  EXPECT_EQ(updates[0], (std::vector<Json>{{{"type", "blitz"}}, Json::object()}));
}

}  // namespace
}  // namespace tarso
