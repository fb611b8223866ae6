#pragma once

#include "engine/base/JsonForward.h"

namespace tarso {

// The word editions' records of pack progress as files hold them: {packs: [entry, ...]}.

/// An empty list when there is none.
const engine::Json& packEntriesOf(const engine::Json& record);

/// The catalogue has lost the pack, perhaps only for a while: its progress is kept as it is.
bool isOfUnknownPack(const engine::Json& entry);

/// What is further along in either list. Locked packs of the second that the first lacks are left
/// out.
engine::Json mergePackEntries(const engine::Json& entries, const engine::Json& others);

}  // namespace tarso
