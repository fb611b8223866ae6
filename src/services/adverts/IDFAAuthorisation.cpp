#include "services/adverts/IDFAAuthorisation.h"

#include "engine/device/Adverts.h"

namespace tarso {

void IDFAAuthorisation::checkAuthorisation(const engine::Callback<>& answered) {
  engine::Adverts& adverts = engine::Adverts::instance();
  if (adverts.identifierAuthorisation() != engine::Authorisation::NotDetermined) return answered();
  adverts.identifierAuthorisationChanged.addOnce(answered);
  adverts.requestIdentifierAuthorisation();
}

}  // namespace tarso
