#include "locaisation/Lang.h"

#include <algorithm>
#include <array>
#include <sstream>

#include "appconfig/AppConfig.h"
#include "engine/base/Calendar.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/base/Text.h"
#include "locaisation/Languages.h"
#include "ports/LanguageSetting.h"
#include "utils/StringUtils.h"

namespace tarso {

/// Its texts are those of art/texts whose names end in the code.
struct Language {
  const char* name;
  const char* code;
  const char* deviceFont = "";
};

namespace {

constexpr std::array LANGUAGES = {
    Language{Languages::ENGLISH, "en"},  Language{Languages::FRENCH, "fr"},
    Language{Languages::GERMAN, "de"},   Language{Languages::SPANISH, "es"},
    Language{Languages::ITALIAN, "it"},  Language{Languages::BRAZILIAN, "pt-br"},
    Language{Languages::JAPANESE, "jp"}, Language{Languages::CHINESE_S, "zh-cn", "PingFangSC-Thin"},
};

const Language* findLanguage(std::string_view name) {
  if (name == Languages::UNDEFINED) name = Languages::ENGLISH;
  const auto found = std::find_if(LANGUAGES.begin(), LANGUAGES.end(),
                                  [name](const Language& each) { return each.name == name; });
  return found == LANGUAGES.end() ? nullptr : &*found;
}

std::string textOrKey(const TextTable& table, std::string_view key) {
  const auto entry = table.find(key);
  return entry == table.end() ? "<" + std::string(key) + ">" : entry->second;
}

}  // namespace

Lang& Lang::instance() { return engine::service<Lang>(); }

void Lang::init() { chooseStored(); }

std::string Lang::t(std::string_view key) { return textOrKey(instance().texts_, key); }

std::string Lang::t(std::string_view key, std::string_view place, const std::string& value) {
  return StringUtils::replaceFirst(t(key), place, value);
}

const std::string* Lang::find(std::string_view key) {
  const TextTable& texts = instance().texts_;
  const auto entry = texts.find(key);
  return entry == texts.end() ? nullptr : &entry->second;
}

std::string Lang::getLocalisedFromObject(const engine::Json& captions) {
  const engine::Json& caption = engine::member(captions, instance().getIso());
  return caption.is_string() ? caption.get<std::string>() : std::string();
}

bool Lang::knows(const std::string& name) { return findLanguage(name) != nullptr; }

void Lang::setLanguage(const std::string& name) { instance().choose(name); }

void Lang::reset() { instance().chooseStored(); }

void Lang::setToNextLanugage() {
  const auto& all = Languages::ALL_LANGUAGES;
  const auto current = std::find(all.begin(), all.end(), instance().language());
  const bool wraps = current == all.end() || current + 1 == all.end();
  setLanguage(wraps ? all.front() : *(current + 1));
}

void Lang::chooseStored() {
  const std::string name = LanguageSetting::instance().language();
  choose(knows(name) ? name : Languages::UNDEFINED);
}

void Lang::choose(const std::string& name) {
  const std::string chosen = AppConfig::IS_LOCALISED ? name : Languages::UNDEFINED;
  const Language* language = findLanguage(chosen);
  if (!language) throw engine::Error("Language not found" + chosen);
  language_ = language;
  const std::string code = language->code;
  texts_ = readTextTable(code);
  texts_.merge(readTextTable("quiz-" + code));
  regions_ = readTextTable("regions-" + code);
  regionLines_ = readTextTable("region-lines-" + code);
  if (regions_.empty()) {
    regions_ = readTextTable("regions-en");
    regionLines_ = readTextTable("region-lines-en");
  }
  LanguageSetting::instance().setLanguage(chosen);
}

std::string Lang::language() const { return language_->name; }

std::string Lang::getIso() const { return language_->code; }

std::string Lang::useDeviceFont() const { return language_->deviceFont; }

bool Lang::isLote() const { return language() != Languages::ENGLISH; }

std::string Lang::getLanugageFromCapabilitiesLangCode(std::string_view code) {
  static const std::map<std::string_view, const char*> CODES = {
      {"it", Languages::ITALIAN},        {"de", Languages::GERMAN},
      {"fr", Languages::FRENCH},         {"fr-CA", Languages::FRENCH},
      {"es", Languages::SPANISH},        {"es-MX", Languages::SPANISH},
      {"zh-Hans", Languages::CHINESE_S}, {"zh-CN", Languages::CHINESE_S},
      {"zh-Hant", Languages::CHINESE_S}, {"zh-HK", Languages::CHINESE_S},
      {"zh-TW", Languages::CHINESE_S},   {"pt", Languages::BRAZILIAN},
      {"pt-BR", Languages::BRAZILIAN},
  };
  const auto language = CODES.find(code);
  return language == CODES.end() ? Languages::UNDEFINED : language->second;
}

std::string Lang::processDate(double date, std::string format, bool asToday,
                              bool asYesterday) const {
  constexpr std::array DAYS = {"DAY_SUN", "DAY_MON", "DAY_TUE", "DAY_WED",
                               "DAY_THU", "DAY_FRI", "DAY_SAT"};
  constexpr std::array MONTHS = {"MONTH_JAN", "MONTH_FEB", "MONTH_MAR", "MONTH_APR",
                                 "MONTH_MAY", "MONTH_JUN", "MONTH_JUL", "MONTH_AUG",
                                 "MONTH_SEP", "MONTH_OCT", "MONTH_NOV", "MONTH_DEC"};
  const engine::LocalTime time = engine::localTime(date);
  const char* day = asToday ? "DAY_TODAY" : asYesterday ? "DAY_YESTERDAY" : DAYS[time.weekday];
  const auto fill = [&format](std::string_view place, const std::string& value) {
    format = StringUtils::replaceFirst(std::move(format), place, value);
  };
  fill("<DAY_NAME>", textOrKey(texts_, day));
  fill("<MONTH_NAME>", textOrKey(texts_, MONTHS[time.month]));
  fill("<YEAR>", std::to_string(time.year));
  fill("<DATE>", std::to_string(time.day));
  return format;
}

std::string Lang::getCountryName(std::string_view code, bool upperCase) const {
  std::string name = textOrKey(regions_, engine::toUpper(code));
  name.resize(std::min(name.size(), name.find(" (")));  // the country that a region belongs to
  return upperCase ? engine::toUpper(name) : name;
}

std::string Lang::getFullCountryName(std::string_view code) const {
  return engine::toUpper(textOrKey(regions_, engine::toUpper(code)));
}

std::vector<std::string> Lang::getCountryNameExtended(std::string_view code) const {
  const auto entry = regionLines_.find(code);
  if (entry == regionLines_.end()) return {};
  std::vector<std::string> lines(3);
  std::istringstream text(entry->second);
  for (std::string& line : lines) std::getline(text, line);
  return lines;
}

}  // namespace tarso
