/*
 * A link gives the same kept event whether it started the program or came later; a start without
 * one is STANDARD.
 */
#include "engine/device/Invocations.h"

#include "engine/base/Services.h"

namespace engine {

Invocations& Invocations::instance() { return service<Invocations>(); }

void Invocations::start(const std::string& url) {
  if (url.empty())
    invoked.dispatch(STANDARD, {});
  else
    open(url);
}

void Invocations::open(const std::string& url) { invoked.dispatch(OPEN_URL, {url, "system"}); }

}  // namespace engine
