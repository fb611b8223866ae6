/*
 * Passes the language on to Settings in both directions and keeps no copy itself.
 */
#include "persistance/store/StoredLanguage.h"

#include "persistance/store/Settings.h"

namespace tarso {

std::string StoredLanguage::language() { return Settings::instance().language(); }
void StoredLanguage::setLanguage(const std::string& name) {
  Settings::instance().setLanguage(name);
}

}  // namespace tarso
