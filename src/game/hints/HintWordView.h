#pragma once

#include <vector>

#include "engine/display/Sprite.h"
#include "game/models/TileModel.h"

namespace engine {
class Image;
}

namespace tarso {

class AnswerModel;
class MiniTileGroup;

/// The answer that a hint tells, as a strip below the header: one group of squares a piece. Each
/// newly told piece shows its letters and sends a light to its tiles on the board, which stay lit
/// until destroy().
class HintWordView : public engine::Sprite {
 public:
  static constexpr double HEIGHT = 40;
  static constexpr double CHUNK_SPACING = 5;  ///< between pieces
  static constexpr double ORB_DELAY = 0.5;    ///< seconds until the first light leaves
  static constexpr double ORB_TIME = 0.7;
  static constexpr double ORB_STAGGER = 0.6;

  /// Numbers of pieces, from the first letter on: those told before, and all to be told.
  HintWordView(const AnswerModel& word, int alreadyRevealed, int toReveal);

  void onResize();
  void destroy() override;

 protected:
  void init() override;

 private:
  void drawGroups();
  void revealInSteps();
  void revealOne(const std::shared_ptr<MiniTileGroup>& group);
  static void hilight(const MiniTileGroup& group, bool flash);

  const std::vector<Tiles> pieces_;
  const std::size_t alreadyRevealed_;
  const std::size_t toReveal_;
  std::shared_ptr<engine::Image> bg_;
  std::shared_ptr<engine::Sprite> holder_;
  std::vector<std::shared_ptr<MiniTileGroup>> groups_;
  double unscaledWidth_ = 0;
};

}  // namespace tarso
