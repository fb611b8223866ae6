/*
 * Starting ignores the configuration and only runs the advertising identifier's authorisation
 * check.
 */
#include "external/TrackingAppsFlyer.h"

#include "services/adverts/IDFAAuthorisation.h"

namespace tarso {

void TrackingAppsFlyer::start(const TrackingParameters& /*config*/) {
  IDFAAuthorisation::checkAuthorisation({});
}

}  // namespace tarso
