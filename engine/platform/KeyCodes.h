#pragma once

namespace engine {

// Letters and digits have the code of their capital: S is 83. The rest:
constexpr unsigned KEY_BACKSPACE = 8;
constexpr unsigned KEY_TAB = 9;
constexpr unsigned KEY_ENTER = 13;
constexpr unsigned KEY_SPACE = 32;
constexpr unsigned KEY_END = 35;
constexpr unsigned KEY_HOME = 36;
constexpr unsigned KEY_LEFT = 37;
constexpr unsigned KEY_UP = 38;
constexpr unsigned KEY_RIGHT = 39;
constexpr unsigned KEY_DOWN = 40;
constexpr unsigned KEY_DELETE = 46;
constexpr unsigned KEY_MENU = 0x01000012;   ///< the device's own menu key
constexpr unsigned KEY_BACK = 0x01000016;   ///< the device's own back key; Escape on a desktop
constexpr unsigned KEY_PASTE = 0x01100001;  ///< control and V together

}  // namespace engine
