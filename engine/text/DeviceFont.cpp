/*
 * Takes the line measures from the face once, at construction, and asks it for each letter's
 * advance only the first time.
 */
#include "engine/text/DeviceFont.h"

namespace engine {

DeviceFont::DeviceFont(std::shared_ptr<FontFace> face) : face_(std::move(face)) {
  const double ascent = face_->ascent();
  setMeasures({ascent + face_->descent(), ascent, face_->capitalHeight()});
}

double DeviceFont::advance(char32_t sign) const {
  const auto [entry, isNew] = advances_.try_emplace(sign);
  if (isNew) entry->second = face_->advance(sign);
  return entry->second;
}

}  // namespace engine
