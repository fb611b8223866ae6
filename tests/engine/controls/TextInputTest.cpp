/*
 * Drives a text input through the application's window events, as a keyboard and a finger would,
 * and checks its text, caret, focus and picture. Typed text and keys carry no target, so they
 * reach the input that has the focus. Each test starts with fresh services and a stage that holds
 * one focused input.
 */
#include <gtest/gtest.h>

#include "engine/app/Application.h"
#include "engine/base/Services.h"
#include "engine/controls/TextInput.h"
#include "engine/display/RenderTexture.h"

namespace engine {
namespace {

struct TextInputTest : testing::Test {
  std::shared_ptr<TextInput> input;

  void SetUp() override {
    Services::dropAll();
    app().startStage();
    input = add(200);
    input->focus();
  }
  void TearDown() override { Services::dropAll(); }

  static Application& app() { return Application::instance(); }
  static std::shared_ptr<TextInput> add(double width) {
    return app().stage().addChild(make<TextInput>(width, 30, TextFormat{"PT Sans Narrow", 20}));
  }
  static void type(const std::string& text) {
    app().handle({WindowEvent::Kind::Text, 0, 0, 0, 0, text});
  }
  static void press(std::initializer_list<unsigned> keys) {
    for (const unsigned key : keys) app().handle({WindowEvent::Kind::KeyDown, 0, 0, 0, key, {}});
  }
  static void tap(double x, double y) {
    app().handle({WindowEvent::Kind::TouchBegan, 1, x, y});
    app().handle({WindowEvent::Kind::TouchEnded, 1, x, y});
    app().step();
  }
};

TEST_F(TextInputTest, IsEditedAtItsCaret) {
  type("größe");
  // The caret moves before the "e", and the key takes away the whole ß, though it has two bytes.
  press({KEY_LEFT, KEY_BACKSPACE});
  EXPECT_EQ("gröe", input->text());
  // Backspace at the start does nothing, and neither do the right and delete keys at the end.
  press({KEY_HOME, KEY_DELETE, KEY_BACKSPACE});
  type("G");
  press({KEY_END, KEY_RIGHT, KEY_DELETE});
  type("n");
  EXPECT_EQ("Gröen", input->text());
  Window::instance().setClipboardText("one\ntwo\n");
  press({KEY_PASTE});
  // The line break between the words becomes a blank and the last one is dropped.
  EXPECT_EQ("Gröenone two", input->text()) << "one line stays one";
}

TEST_F(TextInputTest, TakesOnlyWhatIsAllowed) {
  // The allowed characters are written like a class in a regular expression: a-z is a range, a
  // backslash makes the next character literal, and a hyphen at the end stands for itself. What
  // isn't allowed is replaced by something similar that is, such as é by e or œ by oe, and dropped
  // if there is nothing.
  const struct {
    const char* allowed;
    const char* typed;
    const char* text;
  } cases[] = {{"a-z A-Z", "No. 1 day", "No  day"},
               {"0-9\\-", "1-2/3", "1-23"},
               {"\\\\a\\-c", "a\\b-c", "a\\-c"},
               {"%&-", "5%&-", "%&-"},
               {"ÓÜß€", "Üß€u", "Üß€"},
               {"a-zÉ '\\-", "éÉçï’x—😀\u00A0", "eÉci'x- "},
               {"a-zA-Z", "øŁßœÆ", "oLssoeAE"}};
  for (const auto& [allowed, typed, text] : cases) {
    input->setText("");
    input->setAllowed(allowed);
    type(typed);
    EXPECT_EQ(text, input->text()) << allowed;
  }
  input->setText("any text");
  // Only typing is filtered: the blank stays, though the last rule allows letters alone.
  EXPECT_EQ("any text", input->text());
}

TEST_F(TextInputTest, HoldsNoMoreThanItsMaximum) {
  input->setMaximum(5);
  type("äöüäöü");
  // Five characters fit, although they take ten bytes.
  EXPECT_EQ("äöüäö", input->text());
  press({KEY_BACKSPACE, KEY_HOME});
  type("xy");
  // Four characters were left, so only the x finds room, and nothing is pushed out at the end.
  EXPECT_EQ("xäöüä", input->text());
}

TEST_F(TextInputTest, CapitalisesWhileTyping) {
  using Capitals = TextInput::Capitals;
  const struct {
    Capitals capitals;
    const char* text;
  } cases[] = {{Capitals::None, "é one. twoß"},
               {Capitals::All, "É ONE. TWOSS"},
               {Capitals::Word, "É One. Twoß"},
               {Capitals::Sentence, "É one. Twoß"}};
  for (const auto& [capitals, text] : cases) {
    input->setText("");
    input->setCapitals(capitals);
    // Each key comes alone, so the input has to judge from the text before the caret whether a
    // word or sentence begins.
    for (const char* key : {"é", " ", "o", "n", "e", ".", " ", "t", "w", "o", "ß"}) type(key);
    EXPECT_EQ(text, input->text());
  }
}

TEST_F(TextInputTest, IsCorrectedFromInsideItsChange) {
  input->setMultiline(true);
  int confirmed = 0;
  input->changed.add([&] {
    std::string text = input->text();
    // A text without line breaks needs no correction, which also ends the matter should setText()
    // announce its change in turn.
    if (std::erase(text, '\n') == 0) return;
    input->setText(text);
    ++confirmed;
  });
  type("ab");
  press({KEY_LEFT, KEY_ENTER});
  EXPECT_EQ("ab", input->text());
  EXPECT_EQ(1, confirmed);
  // The break had moved the caret to 2; after the correction it must stand between "a" and "b"
  // again.
  EXPECT_EQ(1u, input->caret());
  input->setText("a\nb\nc");
  EXPECT_EQ("abc", input->text());
  EXPECT_EQ(2, confirmed);
}

TEST_F(TextInputTest, GetsTheFocusByATouchAndLosesItWithTheStage) {
  const auto other = add(200);
  other->setY(50);
  other->setText("HHHHH");
  // The touch lands within the letters, so the "x" goes neither before nor after all of them.
  tap(100, 60);
  EXPECT_TRUE(other->hasFocus());
  EXPECT_FALSE(input->hasFocus());
  type("x");
  EXPECT_EQ("", input->text());
  EXPECT_NE("xHHHHH", other->text());
  EXPECT_NE("HHHHHx", other->text());
  // To the right of the text the caret goes to its end.
  tap(190, 60);
  type("y");
  EXPECT_EQ('y', other->text().back());
  other->removeFromParent();
  EXPECT_FALSE(other->hasFocus());
  // Nobody has the focus now, so the key is lost.
  type("z");
  EXPECT_EQ('y', other->text().back());
  input->focus();
  press({KEY_ENTER});
  EXPECT_FALSE(input->hasFocus()) << "the return key ends the editing of one line";
}

TEST_F(TextInputTest, KeepsItsCaretInSight) {
  const auto shownAt = [&](double x) {  // whether there is ink near a place
    const Bitmap picture = bitmapOf(*input, 1);
    for (int y = 0; y < picture.height(); ++y) {
      // Looks at a strip ten pixels wide over the whole height, so the exact shape of a letter
      // doesn't matter.
      for (int column = static_cast<int>(x); column < x + 10; ++column) {
        if (picture.alphaAt(column, y) > 128) return true;
      }
    }
    return false;
  };
  input->setMargins(5, 3);
  // The text is much wider than the field. With the caret at its end, the last H stands at the
  // right margin and the blanks fill the middle.
  type(std::string(40, 'H') + std::string(20, ' ') + "H");
  EXPECT_TRUE(shownAt(185));
  EXPECT_FALSE(shownAt(100)) << "the blanks";
  press({KEY_HOME});
  EXPECT_TRUE(shownAt(100));
  // The text that is scrolled out of sight must not widen the bounds.
  EXPECT_EQ((Rect{0, 0, 200, 30}), input->bounds(nullptr));
  input->setWidth(100);
  EXPECT_EQ((Rect{0, 0, 100, 30}), input->bounds(nullptr));
}

}  // namespace
}  // namespace engine
