/*
 * Shows progress rings at fixed shares and countdowns at fixed distances from now. The ground
 * behind them is chosen from the theme's text colour, so it is set before the items are added.
 * Deadlines are worked out as the page is built, and so the countdowns start afresh whenever it is
 * built again.
 */
#include "appearance/Colours.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Time.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "ui/CollectionPercentCompleteRing.h"
#include "ui/countdown/FreeCoinsCountdownTimer.h"
#include "ui/header/ProgressRingGolden.h"

namespace tarso {
namespace {

using engine::make;

// Both ends, empty and full, with two shares between them.
constexpr double SHARES[] = {0, 0.29, 0.75, 1};

/// Rows on which rings and countdowns stand.
engine::Colour rowColour() {
  const auto ink = SkinTheme::instance().getColour(ThemeKeys::MENU_ITEM_TEXT_COLOUR);
  // White ink gets the strip colour and any other ink the paper colour, so that rings and digits
  // stand out in either kind of theme.
  return ink == Colours::WHITE ? Colours::STRIP : Colours::ROW_PAPER;
}

const GalleryScene RINGS("Rings", [](GalleryPage& page) {
  page.setGround(rowColour());
  for (const double share : SHARES) {
    page.add("", make<CollectionPercentCompleteRing>(share, 50));
  }
});

const GalleryScene JIGSAW_RINGS("Rings of packs and levels",
                                [](GalleryPage& page) {
                                  page.setGround(rowColour());
                                  for (const double share : SHARES)
                                    page.add("", make<PercentCompleteRing>(share, 50));
                                  page.setGround(Colours::STRIP);
                                  // Two lines of four golden rings, one line for each height.
                                  for (const double height : {43, 30}) {
                                    page.startLine();
                                    for (const double share : SHARES)
                                      page.add("", make<ProgressRingGolden>(share, height));
                                  }
                                },
                                Atlases::MAIN_MENU_ASSETS, {"MQ"});

// Takes seconds but returns a moment on the wall clock in milliseconds: 10 gives now plus 10000.
double secondsFromNow(double seconds) {
  return engine::Time::instance().wallMilliseconds() + seconds * 1000;
}

const GalleryScene COUNTDOWNS("Countdowns", [](GalleryPage& page) {
  page.setGround(rowColour());
  // More than a day, ten minutes, and ten seconds, the last short enough to watch it run out.
  for (const double seconds : {26 * 3600, 600, 10}) {
    const auto timer = page.add("", make<FreeCoinsCountdownTimer>());
    timer->setDeadline(secondsFromNow(seconds));
    // Comes after setDeadline, so that this first refresh has a deadline to work from.
    timer->update(false);
  }
  page.startLine();
  page.add("", make<OfferCountdownTimer>(secondsFromNow(26 * 3600), true));
  page.add("", make<OfferCountdownTimer>(secondsFromNow(10)));
});

}  // namespace
}  // namespace tarso
