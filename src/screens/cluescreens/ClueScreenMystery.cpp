/*
 * Swaps the label of the clue card, and nothing else.
 */
#include "screens/cluescreens/ClueScreenMystery.h"

#include "locaisation/Lang.h"

namespace tarso {

std::string ClueScreenMystery::clueLabel() const { return Lang::t("CLUE_LABEL_MYSTERY"); }

}  // namespace tarso
