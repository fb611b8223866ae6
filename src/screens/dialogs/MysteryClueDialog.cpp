/*
 * Fills the generic dialog with fixed texts and adds a cancel line which, having no callback,
 * leaves its taps to handleBgPress().
 */
#include "screens/dialogs/MysteryClueDialog.h"

#include "locaisation/Lang.h"

namespace tarso {

MysteryClueDialog::MysteryClueDialog(const std::vector<std::string>& buttonLabels)
    : GenericDialog(Lang::t("POPUP_MYSTERY_OPTIONS_TITLE"), Lang::t("POPUP_MYSTERY_OPTIONS_BODY"),
                    ButtonData::listFromLabels(buttonLabels)) {}

void MysteryClueDialog::drawSoftClose() { addNoThanksButton(Lang::t("CTA_SOFT_CANCEL")); }

}  // namespace tarso
