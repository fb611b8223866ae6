/*
 * Checks how JSON is read, written and converted. Reading gives an empty result for texts that are
 * damaged, too deep or too large, and mends broken emoji; writing keeps the order of members and
 * the form of whole numbers. The loose conversions follow the rules of JavaScript for numbers,
 * truth and equality.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "engine/base/Json.h"

namespace engine {
namespace {

TEST(Json, WritesWholeNumbersWithoutFractionOrExponent) {
  // JSON knows neither NaN nor a use for a negative zero, so they become null and 0.
  const Json value = {{"time", 1.6094592e12}, {"half", 0.5}, {"list", {1.0, -0.0}}, {"bad", NAN}};
  EXPECT_EQ(R"({"time":1609459200000,"half":0.5,"list":[1,0],"bad":null})", writeJson(value));
}

TEST(Json, KeepsOrderAndUnknownMembers) {
  const std::string text = R"({"z":1,"a":null,"m":{"y":"é","b":[]}})";
  EXPECT_EQ(text, writeJson(*parseJson(text)));
}

TEST(Json, AnswersDamagedAndHostileTexts) {
  // The 100000 open brackets would exhaust the stack if each level were read by a nested call
  // without a limit.
  for (const std::string& text : {std::string(""), std::string("{"), std::string("nul"),
                                  std::string("{} x"), std::string(100000, '[')}) {
    EXPECT_FALSE(parseJson(text)) << text.substr(0, 10);
  }
  // A null in the text is a value, not a failure.
  EXPECT_TRUE(parseJson("null")->is_null());
}

TEST(Json, RefusesObjectsThatWouldTakeSecondsToRead) {
  const auto object = [](int members) {
    std::string text = "{";
    for (int i = 0; i < members; ++i) text += "\"" + std::to_string(i) + "\":1,";
    return text + "\"z\":1}";
  };
  EXPECT_FALSE(parseJson(object(80000)));
  std::string list = "[";
  // Each object has 15001 members, far fewer than the 80001 refused above; it is their sum that
  // counts.
  for (int i = 0; i < 20; ++i) list += object(15000) + ",";
  EXPECT_FALSE(parseJson(list + "0]")) << "many large ones";
  EXPECT_TRUE(parseJson(object(3000)));
}

TEST(Json, ReplacesHalfAnEmoji) {
  // Each half without its partner becomes one replacement character, while a proper pair stays an
  // emoji. In the fourth case the first half is alone and the second one pairs with the third. An
  // escaped backslash before "ud83d" is plain text.
  const std::pair<const char*, const char*> cases[] = {
      {R"(["\ud83d\ude00"])", R"(["😀"])"},  {R"(["Zo\ud83d"])", R"(["Zo�"])"},
      {R"(["\uDE00\uD83D"])", R"(["��"])"}, {R"(["\ud83d\ud83d\ude00"])", R"(["�😀"])"},
      {R"(["\\ud83d"])", R"(["\\ud83d"])"}, {R"(["\ud83d\n"])", R"(["�\n"])"}};
  for (const auto& [text, read] : cases) {
    const auto value = parseJson(text);
    ASSERT_TRUE(value) << text;
    EXPECT_EQ(writeJson(*value), read);
  }
}

TEST(Json, ConvertsLoosely) {
  struct Case {
    Json value;
    int whole;
    bool truthy;
    std::string text;
  };
  // Fractions are cut towards zero, so -1.5 gives -1. 4294967297 is 2^32 + 1 and wraps around to
  // 1. An empty array is true, unlike an empty text.
  const Case cases[] = {
      {"4", 4, true, "4"},
      {" 4.9 ", 4, true, " 4.9 "},
      {"x", 0, true, "x"},
      {"", 0, false, ""},
      {nullptr, 0, false, "null"},
      {true, 1, true, "true"},
      {-1.5, -1, true, "-1.5"},
      {0, 0, false, "0"},
      {4294967297.0, 1, true, "4294967297"},
      {NAN, 0, false, "NaN"},
      {Json::array(), 0, true, "[]"},
  };
  for (const Case& c : cases) {
    EXPECT_EQ(c.whole, toWhole(c.value)) << c.text;
    EXPECT_EQ(c.truthy, isTruthy(c.value)) << c.text;
    EXPECT_EQ(c.text, toText(c.value));
  }
  EXPECT_TRUE(looselyEqual(12, "12"));
  EXPECT_TRUE(looselyEqual(1, true));
  EXPECT_TRUE(looselyEqual(1, 1.0));
  EXPECT_FALSE(looselyEqual(0, nullptr));
  EXPECT_FALSE(looselyEqual("a", "b"));
  EXPECT_FALSE(looselyEqual(NAN, NAN));
}

}  // namespace
}  // namespace engine
