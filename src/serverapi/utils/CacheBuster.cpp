#include "serverapi/utils/CacheBuster.h"

#include <cmath>

#include "engine/base/Json.h"
#include "engine/base/Random.h"

namespace tarso {

std::string CacheBuster::applyCacheBuster(const std::string& url) {
  return url + (url.find('?') == std::string::npos ? "?" : "&") + cacheBuster();
}

std::string CacheBuster::cacheBuster(int digits) {
  return "rand=" + engine::numberToText(std::floor(engine::random() * std::pow(10, digits)));
}

}  // namespace tarso
