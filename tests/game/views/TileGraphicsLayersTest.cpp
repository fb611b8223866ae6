/*
 * Checks which graphics layers a puzzle puts on the board and which in the hand, and in what order
 * they lie. The first test asks ViewFactory for the stack of each kind of puzzle and reads the
 * layers back from the sprite they were added to. The second works on the blind jigsaw's stack
 * alone and follows the flattened images as they replace the tiles, fade and give way again.
 */
#include <gmock/gmock.h>

#include "engine/display/Quad.h"
#include "game/GameTypes.h"
#include "game/views/TileGraphicsLayers.h"
#include "game/views/TileGraphicsLayersJigsawBlind.h"
#include "game/views/ViewFactory.h"

namespace tarso {

using testing::ElementsAre;
using testing::ElementsAreArray;

/// The names of the layers that are seen, the lowest first.
std::vector<std::string_view> shownLayers(const TileGraphicsLayers& stack,
                                          const engine::Sprite& camera) {
  // Goes through the children in drawing order, so the result tells the order as well as the
  // choice. A layer counts once it is attached; whether it is visible is not asked.
  std::vector<std::string_view> names;
  for (const auto& child : camera.children()) {
    for (const std::string_view type :
         {TileGraphicsLayers::CONTENT, TileGraphicsLayers::SHADOW, TileGraphicsLayers::GLOSS,
          TileGraphicsLayers::JIGSAW_BORDER, TileGraphicsLayers::SELECTION_BORDER,
          TileGraphicsLayers::HIT_AREA, TileGraphicsLayers::FLATTENED,
          TileGraphicsLayersJigsawBlind::FLATTENED_BORDER, std::string_view("shell")}) {
      if (stack.layer(type) == child.get()) names.push_back(type);
    }
  }
  return names;
}

TEST(TileGraphicsLayers, ShowsTheLayersOfEachKindOfPuzzleInTheirOrder) {
  GameMode golden, blind;
  // Golden is blind as well here, to show which of the two decides: its stack has the shell and no
  // flattenedBorder.
  golden.golden = golden.blind = true;
  blind.blind = true;
  // In the hand a jigsaw does without content and jigsawBorder, as the flattened picture stands
  // for both. A word piece has no such picture and keeps its content. In golden the gloss moves
  // from below the borders to above the selection.
  const struct {
    const char* gameType;
    GameMode mode;
    std::vector<std::string_view> atRest;
    std::vector<std::string_view> held;
  } cases[] = {
      {GameTypes::WORD, {}, {"hitArea", "content", "gloss"}, {"hitArea", "shadow", "content"}},
      {GameTypes::JIGSAW,
       {},
       {"hitArea", "content", "flattened", "gloss", "jigsawBorder", "selectionBorder"},
       {"hitArea", "shadow", "flattened", "selectionBorder"}},
      {GameTypes::JIGSAW,
       golden,
       {"hitArea", "content", "flattened", "gloss", "jigsawBorder", "selectionBorder", "shell"},
       {"hitArea", "shadow", "flattened", "selectionBorder", "gloss", "shell"}},
      {GameTypes::JIGSAW,
       blind,
       {"hitArea", "content", "flattened", "gloss", "jigsawBorder", "flattenedBorder",
        "selectionBorder"},
       {"hitArea", "shadow", "flattened", "flattenedBorder", "selectionBorder"}}};
  for (const auto& [gameType, mode, atRest, held] : cases) {
    const auto board = engine::make<engine::Sprite>(), hand = engine::make<engine::Sprite>();
    const auto stack = ViewFactory::createGraphicsLayers(gameType, mode);
    stack->addStageLayers(*board);
    EXPECT_THAT(shownLayers(*stack, *board), ElementsAreArray(atRest));
    // The same stack goes to the hand while its layers are still on the board, so they have to be
    // taken over from there.
    stack->addDraggingLayers(*hand);
    EXPECT_THAT(shownLayers(*stack, *hand), ElementsAreArray(held));
  }
}

TEST(TileGraphicsLayers, APictureOfTheWholePieceStandsForItsTiles) {
  const auto stack = engine::make<TileGraphicsLayersJigsawBlind>();
  stack->initLayers(TileGraphicsLayersJigsawBlind::JIGSAW_HIDDDEN_LAYERS_DRAGGING);
  const auto first = engine::make<engine::Quad>(32, 32), second = engine::make<engine::Quad>(9, 9),
             outline = engine::make<engine::Quad>(32, 32);
  stack->useFlattenedImages(first, outline);
  // A second picture replaces the first, which must leave the stack, or both would be drawn.
  stack->useFlattenedImages(second, outline);
  EXPECT_FALSE(first->parent());
  EXPECT_TRUE(second->parent());
  // show() must not bring back the tiles that the flattened picture has replaced.
  stack->hide();
  stack->show();
  EXPECT_FALSE(stack->content()->visible());
  EXPECT_TRUE(stack->layer(TileGraphicsLayers::FLATTENED)->visible());

  // Only the picture fades. The outline keeps its full alpha, which is how a blind piece can hide
  // its picture and still show its edge.
  stack->setContentAlpha(0);
  EXPECT_EQ(stack->layer(TileGraphicsLayers::FLATTENED)->alpha(), 0);
  EXPECT_EQ(stack->layer(TileGraphicsLayersJigsawBlind::FLATTENED_BORDER)->alpha(), 1);

  // The tiles are seen again, yet the stack still counts as flattened.
  stack->reshowFlattenedLayers();
  EXPECT_TRUE(stack->content()->visible());
  EXPECT_TRUE(stack->isFlattened());
}

}  // namespace tarso
