#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"
#include "locaisation/TextTable.h"

namespace tarso {

struct Language;

/// Every text that the game shows, by its key, in the player's language. Texts may hold places like
/// "<NUMBER>" that the caller fills.
///
///     title->setText(Lang::t("PAUSE_MENU_CONTINUE"));
///
/// A change of language redraws nothing; whoever changes it does.
class Lang : public engine::Object {
 public:
  static Lang& instance();

  /// "<KEY>" for a key that the language lacks. English never stands in for another language.
  static std::string t(std::string_view key);
  /// The same, or nullptr.
  static const std::string* find(std::string_view key);
  /// With the first `place` filled: Lang::t("LEVEL_NUM_LONG", "<NUMBER>", "5"). Further ones are
  /// for StringUtils::replaceFirst.
  static std::string t(std::string_view key, std::string_view place, const std::string& value);

  /// Titles of the dialogs that tell of a failure and of a success.
  static std::string OOPS() { return t("ERROR_GENERIC_TITLE"); }
  static std::string SUCCESS() { return t("SUCCESS_GENERIC_TITLE"); }

  /// The caption in the current language, from one text for each ISO code; empty when there is
  /// none.
  static std::string getLocalisedFromObject(const engine::Json& captions);

  // The choice of language, by the names in Languages. Unless AppConfig::IS_LOCALISED, every choice
  // is English.

  static bool knows(const std::string& name);
  /// Also stores the choice. Throws for a name that is no language.
  static void setLanguage(const std::string& name);
  /// Takes the stored choice again, after it was changed elsewhere.
  static void reset();
  static void setToNextLanugage();
  /// For the device's code of its language, such as "fr-CA"; UNDEFINED for all that we don't speak.
  static std::string getLanugageFromCapabilitiesLangCode(std::string_view code);

  // The current language.

  std::string language() const;
  /// The code under which puzzles and news hold their captions, and which names the files of texts.
  std::string getIso() const;
  std::string getFont() const { return "gothamCondensedBook_26"; }
  /// A font of the device in which the language is drawn; empty: the bitmap font.
  std::string useDeviceFont() const;
  /// Any language but English: pictures with English lettering are to be avoided, and some boxes
  /// are wider.
  bool isLote() const;
  bool supportsFeedCaptions() const { return true; }
  bool supportsResultsText() const { return true; }

  /// Fills the first "<DAY_NAME>", "<MONTH_NAME>", "<YEAR>" and "<DATE>" of a format.
  std::string processDate(double date, std::string format, bool asToday = false,
                          bool asYesterday = false) const;

  /// A country or part of one by its code, in any case: "CALIFORNIA", or "California" as written.
  /// "<CODE>" for one that is not known.
  std::string getCountryName(std::string_view code, bool upperCase = true) const;
  /// With the country that it belongs to: "CALIFORNIA (USA)".
  std::string getFullCountryName(std::string_view code) const;

  /// The three lines, some of them empty, on which a long name is written in capitals. Nothing for
  /// a name that fits on one, and for a code that isn't in capitals. Only English names are split.
  std::vector<std::string> getCountryNameExtended(std::string_view code) const;

 protected:
  void init() override;

 private:
  void choose(const std::string& name);
  /// As it was stored, which may have been by a game that spoke other languages.
  void chooseStored();

  const Language* language_ = nullptr;
  TextTable texts_;
  TextTable regions_;
  TextTable regionLines_;
};

}  // namespace tarso
