#include "screens/dialogs/upsell/GetCurrencyProcessor_Classic.h"

#include "persistance/UserExtras.h"
#include "persistance/store/StoreExtras.h"
#include "persistance/store/StoreNoAdDays.h"
#include "utils/DateUtils.h"

namespace tarso {

void GetCurrencyProcessor_Classic::earnAdOffDays(int days) {
  StoreNoAdDays::instance().addDays(days);
  StoreExtras::instance().setExtraData(UserExtras::BONUS_HINTS_COLLECTED_ON_DATE,
                                       DateUtils::dateToString(PersistentData::now()));
}

}  // namespace tarso
