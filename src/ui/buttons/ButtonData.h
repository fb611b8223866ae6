#pragma once

#include <any>
#include <memory>
#include <string>
#include <vector>

#include "engine/text/TextFormat.h"

namespace tarso {

class MyMovieCreator;

/// What a labelled button shows. Dialogs take a list of these and answer with the index of the one
/// that was pressed.
struct ButtonData {
  std::string label;   ///< shown in capitals
  std::string header;  ///< above the label, on the buttons that have room for it
  std::any value;      ///< for the owner alone
  engine::HorizontalAlign align = engine::HorizontalAlign::Centre;  ///< or Left

  std::string iconName;  ///< at the left; see also UIButtonBase::INVISIBLE_ICON
  std::shared_ptr<const MyMovieCreator> iconAtlas;  ///< none: "Common"
  double leftOffset = 0;     ///< of the icon, where the label is at the left; 0: the usual one
  double iconLabelGap = -1;  ///< from the icon's left edge to the label, together with leftOffset

  // At the right.
  static constexpr int COIN_ONLY = 1;  ///< a coin without a number
  int coinValue = -1;                  ///< a price; below 1: none
  bool videoIcon = false;              ///< a video pays for it
  bool ticked = false;
  bool arrowed = false;      ///< leads on to something
  int goldenTickState = -1;  ///< how far a game mode is, a PuzzleCompleteStatus; -1: not shown
  double rightOffset = 0;    ///< of that sign's centre; 0: the icon's from the other side

  bool disabled = false;

  using List = std::vector<std::shared_ptr<ButtonData>>;
  static std::shared_ptr<ButtonData> fromLabel(const std::string& label, std::any value = {});
  static List listFromLabels(const std::vector<std::string>& labels);

  // New at each call, so that they can be changed.
  static List OK();
  static List CANCEL_OK();
  static List LEAVE_CONTINUE_ANYWAY();
  static List MAYBE_LATER_OK();
  static List MAYBE_LATER_STOP_ASKING_OK();
  static List CONTINUE_PLAYING_NEXT_PUZZLE();
  static List CONTINUE();
};

}  // namespace tarso
