#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/platform/Window.h"

namespace engine {

TEST(WindowTest, AMouseThatIsDraggedOutOfTheWindowStaysAtItsEdge) {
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
  const WindowEvent moved = window.events().back();
  EXPECT_EQ(moved.kind, WindowEvent::Kind::TouchMoved);
  EXPECT_EQ(moved.x, 0);
  EXPECT_EQ(moved.y, window.height() - 1);
}

}  // namespace engine
