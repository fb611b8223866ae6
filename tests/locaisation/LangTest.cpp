/*
 * Checks how texts are looked up, how the language is chosen and stored, and how dates, regions
 * and captions are put into words. Each test starts without services and with French as the stored
 * choice. The game is not localised unless a test says so, and then English is spoken whatever is
 * stored. The stored choice is looked at when Lang is first used, so a test sets the flag and the
 * choice before that.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "appconfig/AppConfig.h"
#include "engine/base/Calendar.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "locaisation/Lang.h"
#include "locaisation/Languages.h"
#include "ports/LanguageSetting.h"

namespace tarso {

using engine::Json;
using testing::ElementsAre;
using testing::IsEmpty;

struct LangTest : testing::Test {
  void SetUp() override {
    engine::Services::dropAll();
    // Neither English nor UNDEFINED, so a test can see whether the choice was followed or
    // corrected.
    LanguageSetting::instance().setLanguage(Languages::FRENCH);
  }
  // The other tests count on a game that is not localised.
  void TearDown() override { AppConfig::setLocalised(false); }
};

TEST_F(LangTest, AMissingTextShowsItsKey) {
  EXPECT_EQ(Lang::t("NO_SUCH_KEY"), "<NO_SUCH_KEY>");
  EXPECT_EQ(Lang::find("NO_SUCH_KEY"), nullptr);
}

TEST_F(LangTest, TheGameAsksOnlyForTextsThatExist) {
  // The path is relative, so the tests have to run in the folder that holds src; elsewhere the
  // iterator throws.
  for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
    if (entry.path().extension() != ".cpp" && entry.path().extension() != ".h") continue;
    std::ifstream file(entry.path());
    for (std::string line; std::getline(file, line);) {
      for (const std::string question : {"Lang::t(\"", "Lang::find(\""}) {
        // Goes on from the next character, as a line can ask for more than one text.
        for (auto at = line.find(question); at != line.npos; at = line.find(question, at + 1)) {
          const auto key = at + question.size(), end = line.find('"', key);
          // In a call such as Lang::t("MODE_" + name) a " +" follows the closing quote: the key is
          // put together at run time, and its first part alone would not be found.
          const bool isWhole = line.substr(end + 1, 2) != " +";
          EXPECT_TRUE(!isWhole || Lang::find(line.substr(key, end - key))) << entry.path() << line;
        }
      }
    }
  }
}

TEST_F(LangTest, UnlessItIsLocalisedEveryChoiceIsEnglish) {
  // The call is made for its effect alone: the first use corrects the stored French.
  Lang::instance();
  EXPECT_EQ(LanguageSetting::instance().language(), Languages::UNDEFINED)
      << "corrected by the first look-up";
  Lang::setLanguage(Languages::GERMAN);
  EXPECT_EQ(Lang::instance().language(), Languages::ENGLISH);
  EXPECT_EQ(LanguageSetting::instance().language(), Languages::UNDEFINED);
}

TEST_F(LangTest, ALocalisedGameSpeaksWhatThePlayerChose) {
  AppConfig::setLocalised(true);
  EXPECT_EQ(Lang::instance().language(), Languages::FRENCH);
  EXPECT_TRUE(Lang::instance().isLote());
  // The refused language changes nothing, and the lines below still get French.
  EXPECT_THROW(Lang::setLanguage("Klingon"), engine::Error);
  EXPECT_EQ(Lang::instance().getCountryName("can_qc"), "QUÉBEC");
  EXPECT_THAT(Lang::instance().getCountryNameExtended("ATG"), IsEmpty()) << "only English is split";
  // An empty text counts as found and is returned as it is, while a key that the table lacks is
  // shown in brackets.
  EXPECT_EQ(Lang::t("CONF_UNLOCK_PACK_TITLE"), "") << "English never stands in";
  EXPECT_EQ(Lang::t("MENU_GET_MORE_HINTS"), "<MENU_GET_MORE_HINTS>");
  Lang::setLanguage(Languages::SPANISH);
  EXPECT_EQ(Lang::instance().getCountryName("ESP"), "SPAIN") << "its names are English";
  EXPECT_EQ(Lang::instance().getCountryNameExtended("ATG").size(), 3u);
  // Empty means that the game's own fonts will do; Chinese below needs one from the device.
  EXPECT_EQ(Lang::instance().useDeviceFont(), "");
  Lang::setToNextLanugage();
  EXPECT_EQ(LanguageSetting::instance().language(), Languages::CHINESE_S);
  EXPECT_EQ(Lang::getLocalisedFromObject(Json{{"zh-cn", "猫"}, {"en", "Cat"}}), "猫");
  Lang::reset();
  EXPECT_NE(Lang::instance().useDeviceFont(), "") << "the game has begun anew, and still speaks it";
}

TEST_F(LangTest, AStoredLanguageThatIsUnknownIsEnglish) {
  AppConfig::setLocalised(true);
  // Stored directly, as Lang::setLanguage() would throw; a bad value found in the settings is
  // replaced without an error.
  LanguageSetting::instance().setLanguage("Klingon");
  EXPECT_EQ(Lang::instance().language(), Languages::ENGLISH);
  EXPECT_FALSE(Lang::instance().isLote());
}

TEST_F(LangTest, TheDevicesCodeIsReadWhole) {
  EXPECT_EQ(Lang::getLanugageFromCapabilitiesLangCode("fr-CA"), Languages::FRENCH);
  // A region that is not known gives no language at all, and is not cut down to "fr".
  EXPECT_EQ(Lang::getLanugageFromCapabilitiesLangCode("fr-BE"), Languages::UNDEFINED);
}

TEST_F(LangTest, ADateFillsTheFirstPlaceOfEachKind) {
  // Months count from 0, so this is noon on 5 May 2019, a Sunday.
  const double sunday = engine::millisecondsOf({2019, 4, 5, 12});
  const Lang& lang = Lang::instance();
  // Only the first <DATE> is filled, and the second stays as it was written.
  EXPECT_EQ(lang.processDate(sunday, "<DATE> <MONTH_NAME> <YEAR>, <DATE>"),
            "5 " + Lang::t("MONTH_MAY") + " 2019, <DATE>");
  EXPECT_EQ(lang.processDate(sunday, "<DAY_NAME>"), Lang::t("DAY_SUN"));
  // The last flag names the day "yesterday" for the very same date.
  EXPECT_EQ(lang.processDate(sunday, "<DAY_NAME>", false, true), Lang::t("DAY_YESTERDAY"));
}

TEST_F(LangTest, RegionsAreNamedWithoutTheirCountry) {
  const Lang& lang = Lang::instance();
  EXPECT_EQ(lang.getCountryName("usa_ca"), "CALIFORNIA");
  EXPECT_EQ(lang.getCountryName("NY_MA", false), "Manhattan");
  // A code without a name is shown like a missing key, in capitals.
  EXPECT_EQ(lang.getCountryName("cod"), "<COD>");
  // A split name has three parts, and those not needed are empty, be it the first or the last. A
  // name that is not split gives an empty list.
  EXPECT_THAT(lang.getCountryNameExtended("CAF"), ElementsAre("", "CENTRAL AFRICAN ", "REPUBLIC"));
  EXPECT_THAT(lang.getCountryNameExtended("ATG"), ElementsAre("ANTIGUA AND", "BARBUDA", ""));
  EXPECT_THAT(lang.getCountryNameExtended("FRA"), IsEmpty());
}

TEST_F(LangTest, CaptionsAreTakenInTheCurrentLanguage) {
  EXPECT_EQ(Lang::getLocalisedFromObject(Json{{"fr", "Chat"}, {"en", "Cat"}}), "Cat");
  // No other language stands in for the current one, so a caption in French alone comes back
  // empty.
  EXPECT_EQ(Lang::getLocalisedFromObject(Json{{"fr", "Chat"}}), "");
  EXPECT_EQ(Lang::getLocalisedFromObject(Json()), "");
}

}  // namespace tarso
