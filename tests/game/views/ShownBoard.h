#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/display/Stage.h"
#include "game/models/GameModel.h"
#include "game/views/ViewFactory.h"
#include "tests/GameScreen.h"

namespace tarso {

/// The screen with what a board is drawn of, from the built package.
struct ShownBoardTest : GameScreen {
  ShownBoardTest() : GameScreen(PACKAGES "/package") { loadLibrary(Atlases::GAME_ASSETS); }
};

/// A puzzle with views for all its pieces, kept in step with the model as the game does, on a stage
/// of 20 x 20 cells.
struct ShownBoard : engine::Object {
  /// As drawPuzzle(), but the pieces lie where they belong, from cell (2, 2) on.
  ShownBoard(std::vector<std::string> letters, std::vector<std::string> groups)
      : letters(std::move(letters)), groups(std::move(groups)) {}
  /// A jigsaw of such groups. The picture has 32 points for each tile.
  ShownBoard(const std::vector<std::string>& groups, std::shared_ptr<engine::Texture> picture,
             GameMode mode = {})
      : letters(groups), groups(groups), picture(std::move(picture)), mode(std::move(mode)) {}

  TileGroup& group(std::size_t index) const { return *model->tileGroups()[index]; }
  PieceView& piece(std::size_t group) const { return *PieceView::of(*this->group(group).piece()); }
  TileView& tile(std::size_t group, std::size_t index) const {
    return *TileView::of(*this->group(group).tileModels()[index]);
  }
  void join(const std::vector<std::size_t>& groups);

  /// Of what the stage shows at a board point, on white.
  engine::Colour colourAt(double x, double y);

  std::vector<std::string> letters, groups;
  std::shared_ptr<engine::Texture> picture;
  GameMode mode;
  std::shared_ptr<engine::Stage> stage = engine::make<engine::Stage>();
  std::shared_ptr<TileGraphicsLayers> boardLayers, handLayers;
  std::shared_ptr<GameModel> model;
  TileViews tileViews;
  PieceViews pieceViews;

 protected:
  void init() override;

 private:
  std::string_view gameType() const;
  TileLook lookOf(const TileModel& tile) const;
  void onPieceCreated(PieceModel* piece);
  void onPieceDestroyed(PieceModel* piece);
};

}  // namespace tarso
