/*
 * Pushes invented events into SDL's queue and checks what Window::events() makes of them. The
 * window is one shared instance, so events from elsewhere may be waiting too.
 */
#include <SDL.h>
#include <gtest/gtest.h>

#include <csignal>

#include "engine/platform/KeyCodes.h"
#include "engine/platform/Window.h"

namespace engine {

TEST(WindowTest, WhatIsDraggedOutOfTheWindowStaysAtItsEdge) {
  Window& window = Window::instance();
  SDL_Event event = {};
  event.type = SDL_MOUSEBUTTONDOWN;
  event.button.button = SDL_BUTTON_LEFT;
  SDL_PushEvent(&event);
  event = {};
  event.type = SDL_MOUSEMOTION;
  event.motion.x = -70;
  event.motion.y = 5000;
  SDL_PushEvent(&event);
  event = {};
  event.type = SDL_FINGERMOTION;  // in widths and heights of the window
  event.tfinger.x = -0.1f;
  event.tfinger.y = 3;
  SDL_PushEvent(&event);
  const auto events = window.events();
  // Other events may come first, so only the last two are looked at: the mouse and the finger.
  ASSERT_GE(events.size(), 2u);
  for (const WindowEvent& moved : {events.end()[-2], events.back()}) {
    EXPECT_EQ(moved.kind, WindowEvent::Kind::TouchMoved);
    EXPECT_EQ(moved.x, 0);
    EXPECT_EQ(moved.y, window.height() - 1);
  }
}

TEST(WindowTest, OnlyTheBackKeyIsNotRepeatedWhileItIsHeld) {
  Window& window = Window::instance();
  // Empties the queue, so that the comparison below sees just the four key events.
  window.events();
  for (const SDL_Keycode key : {SDLK_ESCAPE, SDLK_BACKSPACE}) {
    for (const bool repeats : {false, true}) {
      SDL_Event event = {};
      event.type = SDL_KEYDOWN;
      event.key.keysym.sym = key;
      event.key.repeat = repeats;
      SDL_PushEvent(&event);
    }
  }
  std::vector<unsigned> keys;
  for (const WindowEvent& event : window.events()) keys.push_back(event.key);
  EXPECT_EQ(keys, (std::vector<unsigned>{KEY_BACK, KEY_BACKSPACE, KEY_BACKSPACE}));
}

TEST(WindowTest, AProgramWithoutOneToSeeCanBeStoppedBySignals) {
  Window::instance();
  // std::signal returns the handler that was set before, so this shows that creating the window
  // left SIGTERM at its default.
  EXPECT_EQ(std::signal(SIGTERM, SIG_DFL), SIG_DFL);
}

}  // namespace engine
