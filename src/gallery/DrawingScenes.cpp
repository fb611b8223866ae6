/*
 * Three gallery scenes that try out masks, filters and ways of drawing a picture on copies of one
 * sample picture. A scene's lambda runs when GalleryPage builds it; it captures nothing, since
 * GalleryScene keeps a plain function pointer. page.add hands the object back, so its mask, filter
 * or size is set after it has joined the page, and the page measures it at layout.
 */
#include "appearance/Colours.h"
#include "engine/display/Image.h"
#include "engine/display/Mask.h"
#include "engine/display/filters/BlurFilter.h"
#include "engine/display/filters/ColourFilter.h"
#include "engine/display/filters/FilterChain.h"
#include "engine/display/filters/ShadowFilter.h"
#include "engine/motion/AnimationClock.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "gallery/SamplePicture.h"

namespace tarso {
namespace {

using engine::make;
using engine::Mask;
using engine::ShadowFilter;

// The mask coordinates are the picture's own and centre on {35, 35}: a circle of radius 34 spans 1
// to 69 both ways.
void addMasked(GalleryPage& page, const char* caption, const Mask& mask) {
  page.add(caption, createSamplePicture())->setMask(mask);
}

const GalleryScene MASKS("Engine: masks", [](GalleryPage& page) {
  addMasked(page, "a rectangle", Mask::rectangle({10, 10, 50, 40}));
  addMasked(page, "a circle", Mask::circle({35, 35}, 34));
  for (const double share : {0.2, 0.6}) addMasked(page, "a share", Mask::pie({35, 35}, share));
  const auto shape = Atlases::mcCommon().createImage("IconSound")->texture();
  addMasked(page, "a picture", Mask::picture(shape, {0, 0, 70, 70}));
  // Two masks nest here: the sprite cuts a circle and its child a share of one about the same
  // centre, so only what lies inside both is seen.
  const auto disc = page.add("a share of a circle", make<engine::Sprite>());
  disc->setMask(Mask::circle({35, 35}, 34));
  disc->addChild(createSamplePicture())->setMask(Mask::pie({35, 35}, 0.6));
  const auto turning = page.add("turning", make<engine::Sprite>());
  const auto inside = turning->addChild(createSamplePicture());
  // With pivot and position both at {35, 35}, the picture turns about that point without moving:
  // unturned, its own {0, 0} still falls on {0, 0} of the parent.
  inside->setPivot(35, 35);
  inside->setPosition(35, 35);
  inside->setMask(Mask::rectangle({15, 15, 40, 40}));
  // Each call adds a fixed 0.01, so the speed follows how often the signal is sent, not the time
  // passed. The closure holds a raw pointer because a shared one would keep the picture alive for
  // as long as the clock kept the closure.
  engine::AnimationClock::stage().frame.add(
      inside.get(), [inside = inside.get()] { inside->setRotation(inside->rotation() + 0.01); });
});

void addFiltered(GalleryPage& page, const char* caption, std::shared_ptr<engine::Filter> filter) {
  page.add(caption, createSamplePicture())->setFilter(std::move(filter));
}

template <class Adjust>
void addAdjusted(GalleryPage& page, const char* caption, Adjust adjust) {
  // The filter is adjusted in place through a reference before a picture gets it.
  const auto filter = make<engine::ColourFilter>();
  adjust(*filter);
  addFiltered(page, caption, filter);
}

const GalleryScene FILTERS("Engine: filters", [](GalleryPage& page) {
  addFiltered(page, "none", nullptr);
  addFiltered(page, "soft", make<engine::BlurFilter>(2, 2));
  addFiltered(page, "soft to the side", make<engine::BlurFilter>(4, 0));
  addAdjusted(page, "brighter", [](auto& filter) { filter.adjustBrightness(0.3); });
  addAdjusted(page, "darker", [](auto& filter) { filter.adjustBrightness(-0.3); });
  addAdjusted(page, "grey", [](auto& filter) { filter.adjustSaturation(-1); });
  addAdjusted(page, "contrast", [](auto& filter) { filter.adjustContrast(0.5); });
  addAdjusted(page, "one colour", [](auto& filter) { filter.tint(Colours::RED); });
  addFiltered(page, "outline", ShadowFilter::outline(Colours::WHITE, 1, 2));
  addFiltered(page, "glow", ShadowFilter::glow(Colours::YELLOW, 1, 3));
  addFiltered(page, "shadow", ShadowFilter::dropShadow(6, 0.8, Colours::BLACK, 0.5, 1));
  const std::vector<std::shared_ptr<engine::Filter>> both = {
      ShadowFilter::outline(Colours::BLACK, 1, 1),
      ShadowFilter::dropShadow(5, 0.8, Colours::BLACK, 0.2, 0)};
  addFiltered(page, "outline and shadow", make<engine::FilterChain>(both));
});

const GalleryScene PICTURES("Engine: pictures", [](GalleryPage& page) {
  // Both pictures end at 130 by 90, so the slicing is their only difference.
  for (const bool sliced : {false, true}) {
    const auto picture = page.add(sliced ? "in nine slices" : "stretched", createSamplePicture());
    if (sliced) picture->setNineSlice({32, 32, 6, 6});
    picture->setSize(130, 90);
  }
  page.add("repeated", createSamplePicture())->setTiled(150, 70, 35, 35);
  page.startLine();
  page.add("turned", createSamplePicture())->setRotation(0.4);
  page.add("skewed", createSamplePicture())->setSkew(0.3, 0);
  page.add("faint", createSamplePicture())->setAlpha(0.4);
  page.startLine();
  page.add("tinted", createSamplePicture())->setColour(Colours::YELLOW);
  // The sample picture serves only as the source of a texture here; the image shown is a new one.
  page.add("rows as columns", make<engine::Image>(createSamplePicture()->texture()->transposed()));
});

}  // namespace
}  // namespace tarso
