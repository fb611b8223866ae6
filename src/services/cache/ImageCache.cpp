#include "services/cache/ImageCache.h"

#include <algorithm>
#include <string_view>

#include "engine/base/Text.h"
#include "engine/data/Files.h"
#include "services/cache/FileRequestQueueItem.h"

namespace tarso {

using engine::Files;

namespace {

/// Host and path, without what stands around them.
std::string_view placeOf(std::string_view url) {
  const std::size_t scheme = std::min(url.find_first_of("/?"), url.size());
  const bool isWhole =
      url.substr(scheme).starts_with("//") && (scheme == 0 || url[scheme - 1] == ':');
  if (isWhole) url.remove_prefix(scheme + 2);
  return url.substr(0, url.find('?'));
}

bool leadsAstray(std::string_view place) {
  const auto parts = engine::split(place, '/');
  return std::any_of(parts.begin(), parts.end(),
                     [](std::string_view part) { return part == "." || part == ".."; });
}

}  // namespace

void ImageCache::init() {
  URLRequestQueue::init();
  Files::cached().makeFolder(name_);
  itemCompleteSignal.add(this, [this](const std::string& url, const std::string& id) {
    imageCompleteSignal.dispatchGuarded(cacheFileForUrl(url), id);
  });
  itemErrorSignal.add(this, [this](const std::string&, const std::string& id) {
    imageErrorSignal.dispatchGuarded(id);
  });
}

void ImageCache::load(const std::string& url, const std::string& id) {
  const std::string file = cacheFileForUrl(url);
  if (file.empty()) return imageErrorSignal.dispatch(id);
  if (!loadOnly_ && isUrlCacheAvailable(url)) return imageCompleteSignal.dispatch(file, id);
  add(engine::make<FileRequestQueueItem>(url, id, file));
}

bool ImageCache::isUrlCacheAvailable(const std::string& url) const {
  const std::string file = cacheFileForUrl(url);
  return !file.empty() && Files::cached().isFile(file);
}

std::string ImageCache::cacheFileForUrl(const std::string& url) const {
  constexpr std::string_view FORBIDDEN("\\\0", 2);
  const std::string_view place = placeOf(url);
  const bool hasHost =
      !place.empty() && std::string_view("/#:").find(place[0]) == std::string::npos;
  const bool hasFile = place.find('/') != std::string::npos && !place.ends_with('/');
  if (!hasHost || !hasFile || leadsAstray(place) ||
      url.find_first_of(FORBIDDEN) != std::string::npos) {
    return {};
  }
  return name_ + "/" + std::string(place);
}

std::string ImageCache::cachePathForUrl(const std::string& url) const {
  const std::string file = cacheFileForUrl(url);
  return file.empty() ? file : Files::cached().path(file);
}

void ImageCache::deleteCache() {
  Files::cached().removeFolder(name_);
  Files::cached().makeFolder(name_);
}

}  // namespace tarso
