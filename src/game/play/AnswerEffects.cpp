/*
 * Turns the outcome of a move into light and sound. Each new word gets its marks as the list is
 * walked, while the refusal sound waits until the end, so that it depends on the whole list and
 * not on the order of the words in it.
 */
#include "game/play/AnswerEffects.h"

#include <algorithm>

#include "game/models/TileBounds.h"
#include "game/views/TileImages.h"
#include "game/views/TileView.h"
#include "particles/Ring.h"
#include "sound/Sounds.h"

namespace tarso {
namespace {

void shine(const AnswerModel& word, const Tiles& tilesInFoundWords) {
  const auto isFound = [&](const Coords& cell) {
    return std::any_of(tilesInFoundWords.begin(), tilesInFoundWords.end(), [&](const auto& tile) {
      return tile->stageCoordsWithoutModifiers() == cell;
    });
  };
  for (const auto& tile : word.tileModels()) {
    const Coords& cell = tile->stageCoordsWithoutModifiers();
    // Right and below are enough for the seams within a word: each is handled by its left or upper
    // tile.
    TileView::of(*tile)->flashWhite(isFound(cell.right()), isFound(cell.below()));
  }
}

void openRing(engine::Sprite& layer, const AnswerModel& word) {
  const auto cells = boundsOf(word.tileModels(), [](const TileModel& tile) {
    return std::optional(tile.stageCoordsWithoutModifiers());
  });
  if (!cells) return;
  Ring::play(layer, (cells->x + cells->width / 2.0) * CELL_SIDE,
             (cells->y + cells->height / 2.0) * CELL_SIDE);
}

void markHerring(const AnswerModel& herring) {
  for (const Tiles* tiles : {&herring.tileModels(), &herring.realAnswer()->tileModels()}) {
    for (const auto& tile : *tiles) TileView::of(*tile)->halfHiLight();
  }
}

}  // namespace

void AnswerEffects::answerTo(const AnswerModels& newFoundWords, const Tiles& tilesInFoundWords,
                             engine::Sprite& layer) {
  bool found = false, misled = false;
  for (const auto& word : newFoundWords) {
    if (!word->isHerring()) {
      shine(*word, tilesInFoundWords);
      openRing(layer, *word);
      found = true;
    } else if (word->getTileGroups().size() > 1) {
      // A herring that lies within one group is passed over, since no groups were joined to make
      // it.
      markHerring(*word);
      misled = true;
    }
  }
  if (misled && !found) Sounds::playSound(Sounds::REFUSAL);
}

void AnswerEffects::playRisingTone(double done) {
  const auto& tones = Sounds::RISING_TONES;
  // Rounds down, so the last tone needs done to reach 1: with five tones, 0.7 gives 0.7 * 4 = 2.8
  // and so index 2.
  Sounds::playSound(tones[static_cast<std::size_t>(done * (tones.size() - 1))],
                    Sounds::RISING_TONES_VOL);
}

}  // namespace tarso
