/*
 * Gives this installation a lasting random identity and uploads content with HTTP PUT. identify()
 * answers before it returns, upload() when the request has finished.
 */
#include "engine/device/ObjectStore.h"

#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/data/Http.h"
#include "engine/data/KeyValueStore.h"

namespace engine {
namespace {

constexpr char IDENTITY[] = "identity";

std::string drawIdentity() {
  constexpr std::string_view DIGITS = "0123456789abcdef";
  std::string identity;
  for (int i = 0; i < 32; ++i) identity += DIGITS[Random::instance().index(DIGITS.size())];
  return identity;
}

}  // namespace

ObjectStore& ObjectStore::instance() { return service<ObjectStore>(); }

void ObjectStore::identify(const Callback<std::string>& answered) {
  const auto store = KeyValueStore::open("object_store");
  // Drawn once, and flushed before it is handed out, so that later starts find the same one. A
  // value that isn't text is replaced.
  if (!store->get(IDENTITY).is_string()) {
    store->set(IDENTITY, drawIdentity());
    store->flush();
  }
  answered(toText(store->get(IDENTITY)));
}

void ObjectStore::upload(const std::string& address, std::string content,
                         const Callback<bool>& answered) {
  const auto request = Http::instance().put(address, std::move(content));
  request->finished.add(this, [answered](const HttpReply& reply) {
    // Whole division accepts the statuses 200 to 299: 204 gives 2, 304 gives 3. A reply that never
    // arrived counts as failure.
    answered(reply.arrived() && reply.status / 100 == 2);
  });
}

}  // namespace engine
