#include "services/adverts/VideoAds.h"

#include "engine/base/Services.h"

namespace tarso {

VideoAds& VideoAds::instance() { return engine::service<VideoAds>(); }

}  // namespace tarso
