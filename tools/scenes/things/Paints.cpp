#include "tools/scenes/things/Paints.h"

#include <cmath>
#include <map>
#include <set>
#include <stdexcept>
#include <vector>

#include "tools/scenes/Light.h"

namespace scenes {
namespace {

const std::map<std::string, std::string> COLOURS = {
    {"white", "#FFF9EA"}, {"cream", "#F1E3C2"},  {"sand", "#EBD29A"},   {"tan", "#D2A875"},
    {"gold", "#D9A02E"},  {"yellow", "#FFC23F"}, {"orange", "#E8823A"}, {"red", "#D9503C"},
    {"brick", "#A94A35"}, {"rose", "#B9486F"},   {"pink", "#E9A6A0"},   {"plum", "#7A5180"},
    {"navy", "#2B4A73"},  {"blue", "#2E86A6"},   {"water", "#6FB3C8"},  {"ice", "#DCECF2"},
    {"teal", "#3FA089"},  {"leaf", "#2E6A45"},   {"green", "#4B8B48"},  {"lime", "#9DBB4A"},
    {"olive", "#7C8A3C"}, {"brown", "#8A5A3B"},  {"stone", "#B9AE98"},  {"grey", "#8E999E"},
    {"peach", "#F4C6A0"}, {"bronze", "#C98F62"}, {"dark", "#24343F"}};
/// What "any" to "any3" may be: the three always differ.
const std::vector<std::string> ANY = {"red",  "yellow", "blue", "orange",
                                      "teal", "rose",   "plum", "white"};
const std::vector<std::string> FUR = {"orange", "white", "grey", "brown", "tan", "stone"};
/// Of the same person.
const std::vector<std::string> SKIN = {"#F6CDAA", "#F0BE95", "#E2A878", "#C68A5C",
                                       "#9A623F", "#75492F", "#F4D2B4"};
const std::vector<std::string> HAIR = {"#B4582C", "#DFAE4A", "#5A3A2C", "#33262B",
                                       "#241E25", "#1E1A20", "#D8D6D0"};

}  // namespace

Paints Paints::choose(Chance& chance, const std::string& fur, const std::string& tint,
                      double part) {
  const double draw = chance.between(0, double(ANY.size()));
  const int any = int(draw), person = int((draw - any) * double(SKIN.size()));
  return {tint, part, any, person, fur.empty() ? FUR[any % FUR.size()] : fur};
}

std::string Paints::of(const std::string& colour, double tone) const {
  if (colour == "any" && !own.empty()) return toned(own, tone);
  if (colour == "skin") return toned(mix(SKIN[person], tint, part), tone);
  if (colour == "hair") return toned(mix(HAIR[person], tint, part), tone);
  std::string known = colour == "fur" ? fur : colour;
  if (colour.starts_with("any")) {
    const int which = colour.size() > 3 ? colour[3] - '1' : 0;
    known = ANY[(any + 3 * which) % ANY.size()];
    if (known == "white" && hasWhite) known = "lime";
  }
  return toned(mix(COLOURS.at(known), tint, part), tone);
}

void checkPaint(const std::string& name) {
  static const std::set<std::string> CHANGING = {"any", "any2", "any3", "fur", "skin", "hair"};
  if (!COLOURS.contains(name) && !CHANGING.contains(name))
    throw std::runtime_error("no colour is called " + name);
}

std::string toned(const std::string& colour, double tone) {
  return mix(colour, COLOURS.at(tone < 0 ? "dark" : "white"), std::abs(tone));
}

}  // namespace scenes
