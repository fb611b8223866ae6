/*
 * Passes questions about letters on to one platform face and keeps the advances it has answered.
 */
#pragma once

#include <memory>
#include <unordered_map>

#include "engine/text/Font.h"

namespace engine {

/// An outline font of the device.
class DeviceFont : public Font {
 public:
  explicit DeviceFont(std::shared_ptr<FontFace> face);

  bool has(char32_t sign) const override { return face_->has(sign); }
  double advance(char32_t sign) const override;
  double kerning(char32_t left, char32_t right) const override {
    return face_->kerning(left, right);
  }
  FontFace::Letter draw(char32_t sign, double pixelSize, double shift) const override {
    return face_->draw(sign, pixelSize, shift);
  }

 private:
  std::shared_ptr<FontFace> face_;
  // Filled by a const method without a lock, so two threads must not measure with one font at
  // once.
  mutable std::unordered_map<char32_t, double> advances_;
};

}  // namespace engine
