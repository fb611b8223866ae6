#include "screens/results/ResultsScreen.h"

#include "engine/base/Services.h"

namespace tarso {

ResultsScreens& ResultsScreens::instance() { return engine::service<ResultsScreens>(); }

}  // namespace tarso
