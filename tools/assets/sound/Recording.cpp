#include "tools/assets/sound/Recording.h"

#include <stdexcept>

namespace assets {

Recording render(const std::string&) { throw std::runtime_error("there are no instruments yet"); }

}  // namespace assets
