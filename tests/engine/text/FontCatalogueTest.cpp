/*
 * Checks that a registered font is preferred to the device's for a letter, and takes it out of the
 * shared catalogue again at the end.
 */
#include <gtest/gtest.h>

#include "engine/base/Services.h"
#include "engine/text/FontCatalogue.h"
#include "tests/engine/text/PrintedFont.h"

namespace engine {
namespace {

TEST(FontCatalogue, OffersTheGamesOwnFontForMissingLettersFirst) {
  Services::dropAll();
  auto& catalogue = FontCatalogue::instance();
  EXPECT_NE(catalogue.findWith(U'A'), nullptr) << "the device has one";
  PrintedFont().registerAs("own");
  EXPECT_EQ(catalogue.findWith(U'A'), catalogue.find("own"));
  catalogue.remove("own");
}

}  // namespace
}  // namespace engine
