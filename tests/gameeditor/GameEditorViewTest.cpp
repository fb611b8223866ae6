/*
 * Walks through the whole making of a puzzle as a player would: five wizard pages, then the board,
 * then the question whether to send it. The fixture builds the layers, the popups and a scripted
 * server before it shows the editor, and all of them share one puzzle object that the pages fill
 * in. The server only stores the callbacks, so a test decides when and how a request ends. Waits
 * are part of the scenarios: the short ones place an input in the middle of a running change, the
 * long ones let it finish.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/platform/KeyCodes.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "game/play/PlayTable.h"
#include "gameeditor/GameEditorView.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreUGC.h"
#include "resources/Backgrounds.h"
#include "screens/dialogs/PopupDialogs.h"
#include "screens/dialogs/PopupManager.h"
#include "serverapi/TarsoAPI.h"
#include "tests/GameScreen.h"
#include "ui/GlobalLayers.h"

namespace tarso {
namespace {

using engine::Json;
using testing::ElementsAre;

/// Answers when the test wants it to.
struct ScriptedAPI : TarsoAPI {
  void saveUGCPuzzle(const std::string& puzzle, const Answer& success,
                     const Answer& failure) override {
    sent = *engine::parseJson(puzzle);
    success_ = success;
    failure_ = failure;
  }
  void fail() const { failure_({}); }
  // A success callback that throws counts as a failed request, so a result the editor can't read
  // ends in the failure callback.
  void reply(const Json& result) const {
    try {
      success_({{"res", result}});
    } catch (const std::exception&) {
      fail();
    }
  }
  Json sent;

 private:
  Answer success_, failure_;
};

/// A new puzzle in the editor, and a server that the test answers for.
struct GameEditorViewTest : GameScreen {
  GameEditorViewTest() : GameScreen(PACKAGES "/package") {
    engine::Time::instance().set(1.8e12);  // searches count candidates instead of seconds
    engine::provide<Dialogs, PopupDialogs>();
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::GAME_ASSETS);
    UserData::instance().loadUserData();
    GlobalLayers& layers = GlobalLayers::instance();
    layers.addTo(stage());
    PopupManager& popups = PopupManager::instance();
    popups.initialise(layers.screenHolder, layers.secondaryScreenHolder, layers.dialogHolder);
    popups.makeShareUGCScreen = [this](const BoardSource&, const SharedPuzzle& puzzle) {
      shared = puzzle;
      return engine::make<engine::Sprite>();
    };
    showCard();
    tap("TAP TO BEGIN");
  }
  // The body runs before the members go, so the view is taken down while the puzzle, the server
  // and the counters its callbacks use still exist.
  ~GameEditorViewTest() override { view->destroy(); }

  // Opens an editor on the fixture's puzzle, which may already be filled in: a second call shows
  // what the first editor left there. The background is loaded to the end before the view is made.
  // No screen transition runs here, so its end is announced by hand.
  void showCard() {
    const auto launch = GameInitData::instantiate();
    launch->puzzleData = puzzle;
    launch->isEditMode = launch->isUGCPuzzle = true;
    launch->referer = PuzzleReferer::PUZZLE_EDITOR;
    Backgrounds::instance().loadBgTexture(launch->getBgTextureName());
    engine::Jobs::instance().finishAll();
    view = engine::make<GameEditorView>(launch);
    view->backSignal.add([this] { ++exits; });
    GlobalLayers::instance().screenHolder->addChild(view);
    AppMain::instance().transitionExitCompleteSignal.dispatch();
    driver().wait(1);
  }

  // Waits long enough for a page change to finish. Scenarios that need an input during the change
  // call the driver directly.
  void tap(const char* text) {
    ASSERT_TRUE(driver().tapOn(text)) << text;
    driver().wait(1.5);
  }
  void answer(const std::string& text) {
    driver().type(text);
    tap("NEXT");
  }
  void back() {
    driver().tap(engine::Point{20, 20});
    driver().wait(0.5);
  }
  bool sees(const char* text) { return driver().find(text) != nullptr; }

  // Answers the pages for name, place, theme, clue and answers in their order, and ends on the
  // board if the answers cross. The full stop after London is typed on purpose: the puzzle keeps
  // the place without it.
  void answerAllUpTo(const char* answers) {
    answer("Ada");
    answer("London.");
    tap("TRAVEL");
    answer("camping");
    answer(answers);
    driver().wait(1);
  }
  void send() {
    tap("NEXT");
    tap("YES");
  }
  // Member initialisers run before the constructor's body, so the server is already provided when
  // the body opens the first editor.
  const std::shared_ptr<ScriptedAPI> server = engine::provide<TarsoAPI, ScriptedAPI>();
  const std::shared_ptr<PuzzleData_Classic> puzzle = std::make_shared<PuzzleData_Classic>();
  std::shared_ptr<GameEditorView> view;
  std::optional<SharedPuzzle> shared;
  int exits = 0;
};

TEST_F(GameEditorViewTest, EveryPageIsFoundAgainAsItWasLeft) {
  answerAllUpTo("owl lantern");
  for (const char* shown : {"OWL LANTERN", "camping", "TRAVEL", "London", "Ada"}) {
    back();
    EXPECT_TRUE(sees(shown)) << shown;
    // Choosing another theme moves on to the next page, so one more step back is needed to stay in
    // line with the list.
    if (std::string(shown) == "TRAVEL") tap("SCIENCE"), back();
  }
  EXPECT_THAT(*puzzle->hashtags, ElementsAre("trelva", "science"));
  EXPECT_EQ(puzzle->creatorFrom, "London");
  EXPECT_EQ(puzzle->creatorTarsoID.size(), 8u);

  // The loop ended on the first page, so this step back asks whether to leave. CANCEL stays and OK
  // leaves, and only the latter may count as an exit.
  back();
  tap("CANCEL");
  EXPECT_TRUE(sees("Ada"));
  EXPECT_EQ(exits, 0);
  back();
  tap("OK");
  EXPECT_EQ(exits, 1);
  view->leaveThen([] { PopupManager::instance().showDialog("NEWS", "", {}); });
  driver().wait(0.5);
  tap("OK");
  EXPECT_TRUE(sees("NEWS")) << "the question whether to leave closes nothing else";

  view->destroy();
  showCard();  // as after it was tried out
  // A puzzle that has its answers opens on the board, and a step back there asks at once whether
  // to leave.
  back();
  tap("CANCEL");
  EXPECT_EQ(exits, 1);
  EXPECT_TRUE(sees("CAMPING"));
}

TEST_F(GameEditorViewTest, AHastyPlayerSkipsNoPageAndLosesNoWord) {
  answer("Ada");
  driver().type("London");
  back();
  driver().key(engine::KEY_ENTER);
  // The first Enter returns to the page for the place. The second comes while the pages still
  // change and must not carry the player past it.
  driver().key(engine::KEY_ENTER);
  driver().wait(1);
  EXPECT_TRUE(sees("London"));
  // The place is taken before the first tap, because the second has to hit the same spot while the
  // page is already leaving.
  const engine::Point next = driver().find("NEXT")->bounds(&stage()).centre();
  driver().tap(next);
  driver().wait(0.1);
  driver().tap(next);
  driver().wait(1);
  tap("TRAVEL");
  answer("camping");
  driver().type("owl lan");
  back();
  tap("NEXT");
  EXPECT_TRUE(sees("owl lan"));
}

TEST_F(GameEditorViewTest, AnswersThatDoNotCrossAreAskedForAgain) {
  // The two words have no letter in common, so no crossword can join them and a dialog appears
  // instead of the board.
  answerAllUpTo("cat dog");
  tap("OK");
  EXPECT_TRUE(sees("CAT DOG"));
  EXPECT_TRUE(puzzle->answers.empty());
  back();
  tap("NEXT");
  EXPECT_TRUE(sees("CAT DOG")) << "typing is never lost";
}

TEST_F(GameEditorViewTest, WhileTheBoardIsMadeNothingElseHappens) {
  answerAllUpTo("owl lantern");
  // This copy keeps the old tile alive, so a new tile can't get the same address and pass for the
  // old one in the last check.
  const auto tile = view->table().model().tiles().front();
  driver().tapOn("REGENERATE");
  driver().wait(0.1);
  driver().tapOn("CAMPING");
  driver().tapOn("NEXT");
  driver().key(engine::KEY_BACK);
  driver().wait(1);
  EXPECT_TRUE(sees("REGENERATE"));
  EXPECT_NE(view->table().model().tiles().front(), tile);
}

TEST_F(GameEditorViewTest, OfTwoButtonsPressedAtOnceOneCounts) {
  answerAllUpTo("owl lantern");
  constexpr engine::Point REGENERATE = {160, 473}, NEXT = {160, 528};
  // Both fingers go down in one batch and come up in another, so neither button has finished its
  // work when the other is pressed. The order of the arguments is the order of the presses.
  const auto pressBoth = [&](engine::Point first, engine::Point second) {
    driver().together([&] {
      driver().press(1, first);
      driver().press(2, second);
    });
    driver().together([&] {
      driver().lift(1);
      driver().lift(2);
    });
    driver().wait(2);
  };
  pressBoth(REGENERATE, NEXT);
  pressBoth({20, 20}, NEXT);
  EXPECT_TRUE(sees("OWL LANTERN")) << "the step back came first";
  tap("NEXT");
  pressBoth(NEXT, REGENERATE);
  EXPECT_TRUE(sees("YES")) << "the question is not taken away by a new board";
}

/// What each group shows of itself.
std::vector<Coords> cellsOf(const GameEditorView& view) {
  std::vector<Coords> cells;
  for (const auto& group : view.table().model().tileGroups()) cells.push_back(group->coords());
  return cells;
}

TEST_F(GameEditorViewTest, SendsThePuzzleAsItBeginsAndLeavesTheBoardAsItIs) {
  answerAllUpTo("owl lantern crap");
  const std::vector<Coords> cells = cellsOf(*view);
  send();
  const Json& sent = server->sent;
  EXPECT_EQ(cellsOf(*view), cells);
  EXPECT_EQ(sent["index"], -1);
  EXPECT_EQ(sent["requiredAppVersion"], 20400);
  EXPECT_EQ(sent["reported"], 1);
  EXPECT_EQ(sent["privacy"], "public");
  EXPECT_EQ(sent["creator"]["creatorName"], "Ada");
  EXPECT_FALSE(sent.contains("isLarge"));
  std::set<int> firsts;
  for (const auto& [row, col] :
       {std::pair("answerRow", "answerCol"), {"startingRow", "startingCol"}}) {
    // Higher than the cells in use, so the first tile replaces both. A tile's cell is its group's
    // cell plus its own offset: a group in row 4 with a tile at offset 2 reaches row 6. The
    // smallest row and column must come out as 0 in both layouts.
    int top = 99, left = 99;
    for (const Json& group : sent["tileGroups"]) {
      EXPECT_EQ(group["row"], group["startingRow"]);
      for (const Json& tile : group["tiles"]) {
        top = std::min(top, group[row].get<int>() + tile["localRow"].get<int>());
        left = std::min(left, group[col].get<int>() + tile["localCol"].get<int>());
      }
    }
    EXPECT_EQ(std::pair(top, left), std::pair(0, 0)) << row;
  }
}

TEST_F(GameEditorViewTest, PiecesThatWereYetToAppearAreThereOnceItIsSent) {
  answerAllUpTo("owl lantern torch");
  driver().tapOn("REGENERATE");
  // Short enough to catch the new board before its pieces have all appeared. The shared tap helper
  // would wait 1.5 seconds and miss that moment.
  driver().wait(0.35);
  driver().tapOn("NEXT");
  driver().wait(0.32);
  driver().tapOn("YES");
  server->fail();
  driver().wait(0.5);
  tap("OK");
  for (const auto& piece : view->table().board().pieceViews()) {
    EXPECT_TRUE(piece->graphicsLayers().content()->visible());
  }
}

TEST_F(GameEditorViewTest, OnlyAPuzzleThatDidNotArriveIsSentAgain) {
  answerAllUpTo("owl lantern");
  send();
  server->fail();
  driver().wait(0.5);
  tap("OK");
  send();
  // The request did arrive somewhere, but its result is null. That has to be treated like a
  // failure: the player gets a dialog and is back on the board, free to send again.
  server->reply(nullptr);
  driver().wait(0.5);
  tap("OK");
  EXPECT_TRUE(sees("REGENERATE"));

  send();
  PopupManager::instance().makeShareUGCScreen = [](const BoardSource&, const SharedPuzzle&) {
    throw engine::Error("The picture can't be drawn");
    // Never reached, but it gives the lambda its return type. With the throw alone that would be
    // void, which doesn't fit a factory of screens.
    return PopupHost::Screen();
  };
  server->reply({{"code", "ABC123"}, {"link", "a.b"}, {"modified", 5}});
  EXPECT_EQ(exits, 1) << "it has arrived, and there is nothing left to do";
  // Three requests were sent, and only the one that was answered properly is remembered.
  EXPECT_EQ(StoreUGC::instance().getRecentlyCreated().size(), 1u);
}

}  // namespace
}  // namespace tarso
