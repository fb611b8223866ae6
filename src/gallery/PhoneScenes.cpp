/*
 * Offers a rewarded advert and the achievements list, and reports the advert's progress on the
 * page.
 */
#include "engine/device/GameServices.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "services/adverts/VideoAds.h"

namespace tarso {
namespace {

const GalleryScene PHONE("What a phone shows", [](GalleryPage& page) {
  // Keeps only the pointer to the text, so it must be given strings that last, such as the
  // literals below.
  const auto tell = [&page](const char* news) {
    return engine::Callback<>(&page, [&page, news] { page.say(news); });
  };
  page.offer("Advert", [&page, tell] {
    VideoAds& adverts = VideoAds::instance();
    if (!adverts.hasRewardedVideo()) return page.say("there are none without --adverts");
    adverts.showRewardedVideo(tell("started"), tell("rewarded"), tell("closed"));
  });
  page.offer("Achievements", [] { engine::GameServices::instance().showAchievements(); });
});

}  // namespace
}  // namespace tarso
