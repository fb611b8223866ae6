/*
 * Builds button lists for dialogs from labels looked up in Lang at each call, so a list made
 * earlier keeps the wording it was made with. The order of the labels is the order of the list,
 * and with it the index a dialog answers: in CANCEL_OK() cancel is 0 and OK is 1.
 */
#include "ui/buttons/ButtonData.h"

#include "locaisation/Lang.h"

namespace tarso {

std::shared_ptr<ButtonData> ButtonData::fromLabel(const std::string& label, std::any value) {
  const auto data = std::make_shared<ButtonData>();
  data->label = label;
  data->value = std::move(value);
  return data;
}

ButtonData::List ButtonData::listFromLabels(const std::vector<std::string>& labels) {
  List list;
  // No value is passed, so each entry's value stays an empty std::any.
  for (const auto& label : labels) list.push_back(fromLabel(label));
  return list;
}

ButtonData::List ButtonData::OK() { return listFromLabels({Lang::t("CTA_OK")}); }

ButtonData::List ButtonData::CANCEL_OK() {
  return listFromLabels({Lang::t("CTA_CANCEL"), Lang::t("CTA_OK")});
}

ButtonData::List ButtonData::LEAVE_CONTINUE_ANYWAY() {
  return listFromLabels({Lang::t("CTA_LEAVE"), Lang::t("CTA_CONTINUE_ANYWAY")});
}

ButtonData::List ButtonData::MAYBE_LATER_OK() {
  return listFromLabels({Lang::t("CTA_MAYBE_LATER"), Lang::t("CTA_OK")});
}

ButtonData::List ButtonData::MAYBE_LATER_STOP_ASKING_OK() {
  return listFromLabels(
      {Lang::t("CTA_MAYBE_LATER"), Lang::t("CTA_STOP_ASKING"), Lang::t("CTA_OK")});
}

ButtonData::List ButtonData::CONTINUE_PLAYING_NEXT_PUZZLE() {
  return listFromLabels({Lang::t("CTA_CONTINUE_PLAYING"), Lang::t("CTA_NEXT_PUZZLE")});
}

ButtonData::List ButtonData::CONTINUE() { return listFromLabels({Lang::t("CTA_CONTINUE")}); }

}  // namespace tarso
