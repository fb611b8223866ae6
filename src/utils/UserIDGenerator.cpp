/*
 * Draws each of the eight characters independently from the shared random source, so one may occur
 * more than once in an id.
 */
#include "utils/UserIDGenerator.h"

#include <string_view>

#include "engine/base/Random.h"

namespace tarso {

std::string UserIDGenerator::getRandomIdString() {
  constexpr int LENGTH = 8;
  constexpr std::string_view ALPHABET = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
  std::string id;
  while (id.size() < LENGTH) id += ALPHABET[engine::Random::instance().index(ALPHABET.size())];
  return id;
}

}  // namespace tarso
