/*
 * Shows the golden challenge of a region as an item with picture, text and crown. The region's id
 * leads to a pack and a place in it, and the pack's record gives the texture name and the game
 * mode. The puzzle data is made before the base class is constructed, and the thumbnail is later
 * chosen from it together with challenge_.
 */
#include "screens/challenges/PuzzleSelectItemGoldenChallenge.h"

#include "appearance/Colours.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "resources/Atlases.h"
#include "screens/challenges/FrameCrownView.h"

namespace tarso {

namespace {

PackPuzzleReference challengeOf(const std::string& regionId) {
  return GoldenPuzzlePacks::instance().getPackPuzzleRefereceFromRegion(regionId);
}

/// What the pack's record tells of one of its puzzles; nothing where it says less.
std::string entryOf(const PackPuzzleReference& challenge,
                    std::vector<std::string> PackData::*entries) {
  // An unknown pack gives an empty string, just like an index past the end.
  const auto pack = PackDataManager::instance().getPackById(challenge.packId);
  // A negative index turns into a huge unsigned one, so the size test below rejects it too.
  const std::size_t index = static_cast<std::size_t>(challenge.puzzleIndex);
  return pack && index < ((*pack).*entries).size() ? ((*pack).*entries)[index] : std::string();
}

std::shared_ptr<PuzzleData> puzzleOf(const std::string& regionId) {
  const auto puzzle = std::make_shared<PuzzleData_MQ>();
  puzzle->regionCode = regionId;
  puzzle->jigsawTextureName = entryOf(challengeOf(regionId), &PackData::imageTextures);
  return puzzle;
}

}  // namespace

// The reference is looked up twice, since the base needs its puzzle before challenge_ exists.
PuzzleSelectItemGoldenChallenge::PuzzleSelectItemGoldenChallenge(const std::string& regionId)
    : PuzzleSelectItemRemote(puzzleOf(regionId), {}), challenge_(challengeOf(regionId)) {}

void PuzzleSelectItemGoldenChallenge::draw() {
  // The paper goes in first, so that what is added later lies above it.
  addChild(engine::make<engine::Quad>(getWidth(), getHeight(), Colours::ROW_PAPER));
  initRegionText();
  initImageHolder();
  initImage();
  drawModeIcons();
  drawProgressIndicator();
}

void PuzzleSelectItemGoldenChallenge::updateThumbnailResourceData() {
  const std::string& texture = puzzleData()->jigsawTextureName;
  // puzzleIndex counts from 0, as entryOf() uses it, but this question counts from 1: index 0 asks
  // for puzzle 1.
  const bool isPackaged =
      GoldenPuzzlePacks::assetsAreEmbedded(challenge_.packId, challenge_.puzzleIndex + 1);
  thumbnailResourceData =
      isPackaged ? ResourceData::createJigsawThumbResourceData(
                       texture, GoldenPuzzlePacks::getEmbeddedChallengeFolder())
                 : ResourceData::createRemoteChallengeThumbResourceData(challenge_.packId, texture);
}

std::string PuzzleSelectItemGoldenChallenge::getGameModeTypeToDisplay() const {
  return entryOf(challenge_, &PackData::puzzleTypes);
}

void PuzzleSelectItemGoldenChallenge::drawProgressIndicator() {
  constexpr double RIGHT = 7, TOP = 5;
  const auto crown = addChild(Atlases::mcCommon().createImage(
      FrameCrownView::getSymbol(FrameCrownView::getStatus(challenge_))));
  // The crown is placed by its own width, so its right edge keeps the same distance whichever
  // symbol the status gives.
  crown->setPosition(getWidth() - RIGHT - crown->width(), TOP);
}

}  // namespace tarso
