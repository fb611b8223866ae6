#include "tools/scenes/Light.h"

#include <cmath>
#include <cstdio>
#include <map>
#include <stdexcept>

namespace scenes {
namespace {

const std::map<std::string, Light> LIGHTS = {
    {"morning",
     {.sky = "#A9CFD6",
      .haze = "#F3DCC0",
      .lamp = "#FFF3D6",
      .dark = "#27424E",
      .pale = "#FBF4E4",
      .sea = "#5B9AA6",
      .ground = "#B9C58C",
      .path = "#E6D3AC",
      .leaves = {"#3E6B52", "#5C8A5B", "#86A968", "#B4C67E"},
      .papers = {"#E58F73", "#F3C06B", "#7FB3B0", "#D9A6B0", "#F2E3C4", "#8C7FB0", "#C7624E",
                 "#5E8F9E"},
      .night = false}},
    {"noon",
     {.sky = "#5FAFC9",
      .haze = "#BFE1E2",
      .lamp = "#FFD45C",
      .dark = "#1F3947",
      .pale = "#FFF9EA",
      .sea = "#2F7F9C",
      .ground = "#9DBB5C",
      .path = "#EBD29A",
      .leaves = {"#2E6A45", "#4B8B48", "#7BAA4A", "#B3C956"},
      .papers = {"#D9503C", "#FFC23F", "#2E86A6", "#F0F0E2", "#E8823A", "#3FA089", "#B9486F",
                 "#FBE3A1"},
      .night = false}},
    {"evening",
     {.sky = "#8D5A7C",
      .haze = "#F2A65E",
      .lamp = "#FFE08A",
      .dark = "#3A2A45",
      .pale = "#FCE9CB",
      .sea = "#6A5C8C",
      .ground = "#A3764F",
      .path = "#E9B27C",
      .leaves = {"#4A4A4C", "#6B6A4D", "#94814B", "#C29A50"},
      .papers = {"#D2543F", "#F6B84B", "#7A4A78", "#F4D9AE", "#B86A4A", "#4F6A86", "#E88C6A",
                 "#993F55"},
      .night = false}},
    {"night",
     {.sky = "#1F2F5A",
      .haze = "#41598C",
      .lamp = "#F7EBC3",
      .dark = "#121C38",
      .pale = "#DDE4EC",
      .sea = "#24406E",
      .ground = "#3B5468",
      .path = "#7F8BA6",
      .leaves = {"#1C3B4A", "#2B5558", "#427468", "#6B9579"},
      .papers = {"#7A4F86", "#F5C65A", "#3E7C9A", "#B3546A", "#8FA3C4", "#4B5E9C", "#D88455",
                 "#5A9A93"},
      .night = true}},
    {"autumn",
     {.sky = "#9FB9B8",
      .haze = "#EAD9B4",
      .lamp = "#FFEFC2",
      .dark = "#43302B",
      .pale = "#F8EEDA",
      .sea = "#5F8287",
      .ground = "#C19A55",
      .path = "#E2C79A",
      .leaves = {"#8C3F2B", "#BF6030", "#DD9138", "#EBBF5A"},
      .papers = {"#A5402F", "#E0A33E", "#4F7A78", "#EFE0C0", "#7C5A45", "#C96F3C", "#6F8560",
                 "#8A4560"},
      .night = false}},
    {"winter",
     {.sky = "#7E9DBA",
      .haze = "#D5E1E8",
      .lamp = "#FDF3DC",
      .dark = "#2B3A50",
      .pale = "#FAFBFA",
      .sea = "#5C82A0",
      .ground = "#E4EBEE",
      .path = "#BFCDD6",
      .leaves = {"#2F5558", "#4C7672", "#7C9E96", "#B7CBC6"},
      .papers = {"#B9443F", "#E9B95A", "#3F6E8C", "#F1E6D2", "#7E5F86", "#D17A5A", "#4F8A80",
                 "#8AA6C4"},
      .night = false}},
    {"harvest",
     {.sky = "#8FC0C4",
      .haze = "#F4E2B5",
      .lamp = "#FFE9A8",
      .dark = "#1E3A35",
      .pale = "#FCF5E1",
      .sea = "#4C8A90",
      .ground = "#C9A94E",
      .path = "#EAD3A0",
      .leaves = {"#24503F", "#3C6B48", "#C2922F", "#E9BE55"},
      .papers = {"#D2603C", "#F2C14E", "#3E7F8C", "#F6ECD3", "#8C5A78", "#E2934A", "#5E9A78",
                 "#B5485A"},
      .night = false}},
    {"spring",
     {.sky = "#9FD3E0",
      .haze = "#F7E3E4",
      .lamp = "#FFF0B8",
      .dark = "#2C4A52",
      .pale = "#FFFDF5",
      .sea = "#5FB0B8",
      .ground = "#A9D07C",
      .path = "#F2E0BE",
      .leaves = {"#3F8A5C", "#66AB5E", "#95C865", "#C9DF7F"},
      .papers = {"#EE8FA0", "#FFD166", "#62B6C4", "#FBF1E4", "#B08CCB", "#F2A56B", "#74C09A",
                 "#D9627E"},
      .night = false}},
};

}  // namespace

const Light& Light::called(const std::string& name) {
  const auto found = LIGHTS.find(name);
  if (found == LIGHTS.end()) throw std::invalid_argument("no light is called " + name);
  return found->second;
}

std::string mix(const std::string& from, const std::string& to, double part) {
  const auto channel = [part](const std::string& a, const std::string& b, int at) {
    const int first = std::stoi(a.substr(at, 2), nullptr, 16);
    const int last = std::stoi(b.substr(at, 2), nullptr, 16);
    return int(std::lround(first + (last - first) * part));
  };
  char text[8];
  std::snprintf(text, sizeof text, "#%02X%02X%02X", channel(from, to, 1), channel(from, to, 3),
                channel(from, to, 5));
  return text;
}

}  // namespace scenes
