#include "server/PuzzleCodes.h"

#include <cstdint>

namespace tarso {

namespace {

// Without 0, 1, I and O, which people take for one another.
constexpr std::string_view SIGNS = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
constexpr unsigned DIGITS = 8;
constexpr std::size_t LENGTH = 6;
constexpr std::size_t PHOTO_LENGTH = 7;

// A dealt puzzle is a number of 28 bits: a digit has 3 of them, each other sign 5.
constexpr std::uint32_t MASK = (1u << 28) - 1;
constexpr std::uint32_t FACTOR = 0x9E3779B;
constexpr std::uint32_t INVERSE = [] {
  std::uint32_t inverse = 1;
  for (int i = 0; i < 5; ++i) inverse *= 2 - FACTOR * inverse;
  return inverse & MASK;
}();

/// Neighbours get codes that look nothing alike.
constexpr std::uint32_t scatter(std::uint32_t number) {
  number = number * FACTOR & MASK;
  number ^= number >> 14;
  return number * FACTOR & MASK;
}
constexpr std::uint32_t gather(std::uint32_t number) {
  number = number * INVERSE & MASK;
  number ^= number >> 14;
  return number * INVERSE & MASK;
}
static_assert(gather(scatter(12345678)) == 12345678);

/// Six bits by which mistyped codes are found out.
constexpr std::uint32_t check(std::uint32_t content) {
  return (content ^ content >> 6 ^ content >> 12 ^ content >> 18) * 37 % 61;
}

}  // namespace

std::string PuzzleCodes::write(const Dealt& puzzle) {
  const std::uint32_t content = puzzle.round << 10 | puzzle.place << 2 | puzzle.set;
  std::uint32_t number = scatter(content << 6 | check(content));
  std::string code(LENGTH, SIGNS[number % DIGITS]);
  number /= DIGITS;
  for (std::size_t i = 1; i < LENGTH; ++i, number /= SIGNS.size()) {
    code[i] = SIGNS[number % SIGNS.size()];
  }
  return code;
}

std::optional<PuzzleCodes::Dealt> PuzzleCodes::readDealt(std::string_view code) {
  if (code.size() != LENGTH || SIGNS.find(code[0]) >= DIGITS) return std::nullopt;
  std::uint32_t number = 0;
  for (std::size_t i = LENGTH - 1; i > 0; --i) {
    const std::size_t sign = SIGNS.find(code[i]);
    if (sign == std::string_view::npos) return std::nullopt;
    number = number * SIGNS.size() + static_cast<std::uint32_t>(sign);
  }
  number = gather(number * DIGITS + static_cast<std::uint32_t>(SIGNS.find(code[0])));
  const std::uint32_t content = number >> 6;
  if ((number & 63) != check(content)) return std::nullopt;
  return Dealt{content & 3, content >> 2 & 255, content >> 10};
}

std::string PuzzleCodes::make(Kind kind, const std::function<unsigned(unsigned)>& draw) {
  const bool isPhoto = kind == Kind::PhotoJigsaw;
  const auto letters = static_cast<unsigned>(SIGNS.size()) - DIGITS;
  std::string code(1, isPhoto ? 'J' : SIGNS[DIGITS + draw(letters)]);
  while (code.size() < (isPhoto ? PHOTO_LENGTH : LENGTH)) code += SIGNS[draw(SIGNS.size())];
  code[1 + draw(static_cast<unsigned>(code.size()) - 1)] = SIGNS[draw(DIGITS)];
  return code;
}

std::string PuzzleCodes::nameOf(std::string_view code) {
  const bool isPhoto = code.size() >= PHOTO_LENGTH && code.starts_with('J');
  return std::string(isPhoto ? code.substr(0, PHOTO_LENGTH) : code);
}

}  // namespace tarso
