#include "appconfig/URLs.h"

#include "appconfig/AppConfig.h"
#include "engine/base/Services.h"

namespace tarso {

namespace {
// Names that end in ".example" belong to nobody, so nothing answers until the game has servers.
const std::string DOMAIN_NAME = ".tarso.example";
const std::string STAGING_DOMAIN_NAME = ".staging.tarso.example";
const std::string SITE = "https://www" + DOMAIN_NAME;

constexpr const char* STAGING_PREFIX = "STAGING_";
}  // namespace

std::string URLs::storePage(std::string_view app, std::string_view platform) {
  return SITE + "/get/" + std::string(app) + "/" + std::string(platform);
}

URLs& URLs::instance() { return engine::service<URLs>(); }

URLs::URLs() {
  const std::string sharePage = "/1/puzzle.html?code=";

  addresses_ = {
      {"TARSO_PUZZLES_URL", SITE},
      {"TERMS_URL", SITE + "/terms.html"},
      {"PRIVACY_URL", SITE + "/privacy.html"},
      {"FACEBOOK_URL", SITE + "/lqx_facebook.html"},
      {"TWITTER_URL", SITE + "/lqx_twitter.html"},
      {"BETA_QUESTIONNAIRE_URL", SITE + "/beta.html"},
      {"SUBSCRIBE_URL", "https://news.tarso.example/subscribe?u=tarso&id=players"},
      {"UGC_SHARE_URL", "https://data" + DOMAIN_NAME + sharePage},
      {"UGC_SHARE_URL_STAGING", "https://data" + STAGING_DOMAIN_NAME + sharePage},
      {"LQX_DOWNLOAD_REDIRECT_URL", SITE + "/get/lqx"},
      {"ZR_DOWNLOAD_URL", SITE + "/get/zorvane"},
      {"DOWNLOAD_REDIRECT_URL", SITE + "/get/" + std::string(AppConfig::APP_TYPE)},
      {"SUPPORT_EMAIL", "support-" + std::string(AppConfig::APP_TYPE) + "@tarso.example"},
      {"DEVELOPER_URL", SITE + "/apps/ios"},
      {"DEVELOPER_URL_DROID", SITE + "/apps/droid"},
  };

  for (const auto& [suffix, platform] :
       {std::pair("_IOS", "ios"), std::pair("_DROID", "droid"), std::pair("_AMAZON", "amazon")}) {
    const std::string page = storePage(AppConfig::APP_TYPE, platform);
    addresses_["UPDATE_URL" + std::string(suffix)] = page;
    addresses_["RATE_URL" + std::string(suffix)] = page + "/rate";
    addresses_["SUPPORT_URL" + std::string(suffix)] = page + "/support";
  }

  addServers("", "");
  addServers(STAGING_PREFIX, "/staging");
}

void URLs::addServers(const std::string& prefix, const std::string& staging) {
  const auto address = [&](const std::string& name) {
    const std::string domain = staging.empty() ? DOMAIN_NAME : STAGING_DOMAIN_NAME;
    const std::string address =
        server_.empty() ? "https://" + name + domain : server_ + staging + "/" + name;
    targets_[address] = staging + "/" + name;
    return address;
  };
  // These answer differently in each edition.
  const std::string edition = "/" + std::string(AppConfig::APP_TYPE);
  addresses_[prefix + "TARSO_DATA_SERVER"] = address("data") + edition;
  addresses_[prefix + "TARSO_ADMIN_SERVER"] = address("admin") + edition;
  const std::string assets = address("assets") + edition;
  addresses_[prefix + "TARSO_ASSETS_SERVER"] = assets;
  addresses_[prefix + "TARSO_NEWS_ASSETS_LOCATION"] = assets + "/news/";
  addresses_[prefix + "TARSO_DAILY_ASSETS_LOCATION"] = assets + "/daily/";
  addresses_[prefix + "TARSO_PUZZLE_BG_ASSETS_LOCATION"] = assets + "/backgrounds/";

  // Players' puzzles and their pictures are common to all.
  addresses_[prefix + "TARSO_UGC_DATA_SERVER"] = address("ugc");
  addresses_[prefix + "TARSO_USERS_SERVER"] = address("users");
  addresses_[prefix + "TARSO_UPLOADS_LOCATION"] = address("assets") + "/uploads/";
}

void URLs::setServer(const std::string& address) { server_ = address; }

std::optional<std::string> URLs::serverTarget(std::string_view address) const {
  for (const auto& [beginning, target] : targets_) {
    if (!address.starts_with(beginning)) continue;
    const std::string_view rest = address.substr(beginning.size());
    if (rest.empty() || rest[0] == '/' || rest[0] == '?') return target + std::string(rest);
  }
  return std::nullopt;
}

std::string URLs::getURL(std::string_view name) const {
  const auto address = addresses_.find(name);
  return address == addresses_.end() ? std::string() : address->second;
}

std::string URLs::getServerURL(std::string_view name, bool useStagingServer) const {
  return getURL((useStagingServer ? STAGING_PREFIX : "") + std::string(name));
}

}  // namespace tarso
