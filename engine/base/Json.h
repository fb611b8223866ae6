#pragma once

#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/JsonForward.h"

namespace engine {

/// Nothing when the text is not JSON, or is nested deeper or has objects with more members than any
/// honest file; the text "null" is a null value. Time grows with the square of `mostMembers`: the
/// usual number takes half a second.
std::optional<Json> parseJson(std::string_view text, std::size_t mostMembers = 20000);

/// Compact text. Whole numbers are written without fraction and exponent however they are held, and
/// numbers that JSON doesn't know (not a number, infinite) as null.
std::string writeJson(const Json& value);

/// The member, or null when `object` is no object or has no such member. Ask `contains` where
/// absent and null differ.
const Json& member(const Json& object, std::string_view name);

// The loose conversions on which stored data relies: files hold "4" where 4 was meant.

/// Texts are read as numbers; true is 1; false, null and the empty text are 0; all else is not a
/// number.
double toNumber(const Json& value);

/// Cut to a whole number of 32 bits, wrapping; 0 for what is no number.
int toWhole(const Json& value);

/// As a person would read it: texts as they are, whole numbers without fraction, "null", "true".
std::string toText(const Json& value);

/// False for null, false, 0, not-a-number and the empty text.
bool isTruthy(const Json& value);

/// 12 equals "12", 1 equals true, and null equals only null. Lists and objects are compared by
/// value.
bool looselyEqual(const Json& one, const Json& other);

/// A number as text, whole ones without fraction: 4, 0.5, 1609459200000.
std::string numberToText(double number);

}  // namespace engine
