/*
 * Shows the results screen for made-up puzzles, as if each had just been finished. A button builds
 * puzzle data, wraps it in ShownResults and covers the page with it; ShownResults supplies the
 * launch data, layers and frame updates that the results need. When the results report completion,
 * the whole cover is destroyed. Background textures are loaded as the page is built, ahead of any
 * button.
 */
#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appearance/BackgroundNames.h"
#include "appearance/Dimentions.h"
#include "engine/base/Json.h"
#include "engine/text/TextField.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "resources/Backgrounds.h"
#include "resources/Fonts.h"
#include "screens/results/FinishedPreviewUI.h"
#include "screens/results/ResultsScreen.h"

namespace tarso {
namespace {

using engine::make;

/// Two layers with the results between them, until a tap ends all three.
class ShownResults : public engine::Sprite {
 public:
  explicit ShownResults(std::shared_ptr<PuzzleData> puzzle) : puzzle_(std::move(puzzle)) {}

 protected:
  void init() override {
    Sprite::init();
    const auto launch = GameInitData::instantiate();
    launch->puzzleData = puzzle_;
    // Added before the other layer, so it lies behind it. Both are children of this sprite, which
    // keeps them alive while the results use them by reference.
    const auto under = addChild(make<engine::Sprite>());
    const auto over = addChild(make<engine::Sprite>());
    const FinishedPuzzle finished = {.launch = launch, .coinReward = 5};
    results_ = ResultsScreen::instantiate(finished, *under, *over);
    // Ends the whole sprite, and its two layers with it.
    results_->completeSignal.add(this, &ShownResults::destroy);
    // The results are held as a member and not added as a child here, so their update is connected
    // to the stage clock directly.
    engine::AnimationClock::stage().frame.add(results_.get(), &ResultsScreen::update);
  }

 private:
  const std::shared_ptr<PuzzleData> puzzle_;
  std::shared_ptr<ResultsScreen> results_;
};

void offerResults(GalleryPage& page, const std::string& label, const std::string& gameType,
                  const std::string& text = {}, const std::string& link = {}) {
  // Text, link and type are captured by value, because the parameters are references that may be
  // gone by the time of a press. Each press makes a new puzzle, so showings do not affect one
  // another.
  page.offer(label, [&page, gameType, text, link] {
    const auto puzzle = std::make_shared<PuzzleData_Classic>();
    puzzle->gameType = gameType;
    puzzle->resultsText = text;
    puzzle->resultsLink = link;
    page.cover(make<ShownResults>(puzzle));
  });
}

void offerCaptions(GalleryPage& page) {
  page.offer("CAPTIONS", [&page] {
    // Captions are fields of the MQ puzzle type, so offerResults, which makes classic puzzles,
    // cannot show them. They are JSON objects with the language code as key.
    const auto puzzle = std::make_shared<PuzzleData_MQ>();
    puzzle->gameType = GameTypes::JIGSAW;
    puzzle->caption1 = engine::Json{{"en", "Porto, Portugal"}};
    puzzle->caption2 = engine::Json{{"en", "Every roof has its own red"}};
    page.cover(make<ShownResults>(puzzle));
  });
}

const GalleryScene RESULTS(
    "Results",
    [](GalleryPage& page) {
      Backgrounds::instance().loadYellowResultsTexture();
      Backgrounds::instance().loadBgTexture(BackgroundNames::getDefaultJigsawTexture(false));
      offerResults(page, "WORDS", GameTypes::WORD);
      offerResults(page, "JIGSAW", GameTypes::JIGSAW);
      offerResults(page, "REMARK", GameTypes::WORD, "SAND IS MOSTLY SMALL STONES");
      offerResults(page, "LINK", GameTypes::WORD, "SAND IS MOSTLY SMALL STONES",
                   "https://example.com/sand");
      offerResults(page, "PLAYER'S PUZZLE", GameTypes::WORD, "PUZZLE CREATED BY ADA");
      // Other apps get the page without this button.
      if (AppConfig::APP_TYPE == CommonConfig::MQ) offerCaptions(page);
      page.offer("LOOK BACK", [&page] {
        const auto panel = page.cover(make<FinishedPreviewUI>());
        // The panel removes itself when it is finished. The raw pointer keeps its own signal from
        // holding a reference to it.
        panel->finishedSignal.add(panel.get(), &FinishedPreviewUI::destroy);
      });
    },
    Atlases::GAME_ASSETS);

}  // namespace
}  // namespace tarso
