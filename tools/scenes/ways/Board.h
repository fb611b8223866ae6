#pragma once

#include "tools/scenes/Picture.h"

namespace scenes {

/// What players of a board game walk on: `fields` side by side, or a `track` for a train on them.
void paintBoard(Picture& picture, const Way& way);

/// Things on a thread, one after the other, upright and as large as the way is wide.
void paintBeads(Picture& picture, Chance& chance, const Way& way, const std::string& thread,
                const std::vector<std::string>& things);

}  // namespace scenes
