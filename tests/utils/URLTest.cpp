/*
 * Checks how an address is cut into parts without decoding them. The protocol is the word right
 * before "://", and without one no parameters are read.
 */
#include <gmock/gmock.h>

#include "utils/URL.h"

namespace tarso {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

TEST(URL, IsSplitAsItStands) {
  const URL url = URL::parse("x tarso://open.example:80/a:b/c?code=AB12%20&b=1=2&c&code=Q&&");
  EXPECT_EQ(url.protocol, "tarso");
  EXPECT_EQ(url.host, "open.example");
  EXPECT_EQ(url.port, "80");
  EXPECT_EQ(url.path, "/a:b/c");
  // The map is sorted by key. A later code replaces the earlier one, a value ends at a second
  // equals sign, and an empty piece gives an empty key.
  EXPECT_THAT(url.parameters,
              ElementsAre(Pair("", ""), Pair("b", "1"), Pair("c", ""), Pair("code", "Q")));
  EXPECT_EQ(URL::parse("t://h?code=A%20B").parameters.at("code"), "A%20B");
}

TEST(URL, PartsMayBeMissing) {
  const URL url = URL::parse("1://http://host:x#top");
  EXPECT_EQ(url.protocol, "http");
  EXPECT_EQ(url.host, "host");
  EXPECT_EQ(url.port, "");
  // A port must be digits, so ":x" falls to the path.
  EXPECT_EQ(url.path, ":x#top");
  EXPECT_THAT(url.parameters, IsEmpty());
}

TEST(URL, ATextWithoutProtocolIsNoAddress) {
  for (const char* text : {"", "://", "3://x?code=1", "code=AB12", "a:/b?code=1"}) {
    EXPECT_THAT(URL::parse(text).parameters, IsEmpty()) << text;
  }
}

}  // namespace tarso
