#pragma once

#include "engine/base/JsonForward.h"

namespace tarso {

// The word editions' user record as files hold it: {coins, numUnlockedPacks, userDataSaveId,
// extraData, completedDailyPuzzles}.

/// The device's record, or null, after it has met the cloud's.
engine::Json mergeCloudUserRecord(const engine::Json& stored, const engine::Json& cloud);

/// The current record after it has met one that an earlier build left.
engine::Json mergeEarlierUserRecord(const engine::Json& earlier, const engine::Json& current);

}  // namespace tarso
