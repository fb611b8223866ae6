/*
 * Scenes for trying touches, a capture of the stage and sounds by hand. Trays moves a picture
 * between parents as it is held and let go; the other scenes build their objects once and let
 * callbacks act on them. Those callbacks hold a raw pointer to what the page shows, and a shared
 * one to the sounds, which no page holds.
 */
#include "appearance/Colours.h"
#include "engine/display/HitImage.h"
#include "engine/display/Quad.h"
#include "engine/display/RenderTexture.h"
#include "engine/display/Stage.h"
#include "engine/sound/SoundEffect.h"
#include "engine/sound/SoundPlayer.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "gallery/SamplePicture.h"
#include "sound/Sounds.h"

namespace tarso {
namespace {

using engine::make;
using engine::TouchPhase;

/// Two trays and a picture that lies in one of them. While it is held it belongs to neither.
class Trays : public engine::Sprite {
 protected:
  void init() override {
    Sprite::init();
    for (const double x : {0.0, 150.0}) {
      const auto tray = addChild(make<Sprite>());
      tray->addChild(make<engine::Quad>(140, 120, Colours::ROW_PAPER));
      tray->setX(x);
    }
    picture_ = trayAt(0).addChild(createSamplePicture());
    picture_->setPosition(35, 25);
    picture_->touched.add(this, &Trays::carry);
  }

 private:
  // The trays span 0 to 140 and 150 to 290, so 145 is the middle of the gap. The indices rely on
  // init adding the trays before the picture.
  Sprite& trayAt(double x) { return static_cast<Sprite&>(*children()[x < 145 ? 0 : 1]); }

  void moveTo(Sprite& holder) {
    // Worked out before addChild, while parent() is still the old one. A picture at x 35 in the
    // right tray, which stands at 150, gets 185 when it moves to this sprite.
    const engine::Point place = holder.toLocal(picture_->parent()->toGlobal(picture_->position()));
    holder.addChild(picture_);
    picture_->setPosition(place);
  }

  void carry(engine::TouchEvent& event) {
    event.stopPropagation();  // the page would scroll
    const auto touch = event.touch(*picture_);
    if (touch->phase == TouchPhase::Began) moveTo(*this);
    if (touch->phase == TouchPhase::Moved)
      picture_->setPosition(picture_->position() + touch->movementIn(*this));
    // The tray is chosen by the point 35 to the right of the picture's x: let go at 100 it gives
    // 135 and the left tray, at 120 it gives 155 and the right one.
    if (touch->isOver()) moveTo(trayAt(picture_->x() + 35));
  }

  std::shared_ptr<engine::Image> picture_;
};

const GalleryScene TOUCHES("Engine: touches", [](GalleryPage& page) {
  page.add("a held picture changes its parent and stays in the hand", make<Trays>());
  page.startLine();
  constexpr double DENSITY = 2;
  const auto sign = Atlases::mcCommon().createImage("IconSound");
  sign->setScale(2);
  const auto holder = make<engine::Sprite>();
  holder->addChild(sign);
  // Texture and hit map come from the same bitmap, so what can be pressed matches what is drawn.
  // The bitmap and the texture must also share one density.
  const engine::Bitmap drawn = engine::bitmapOf(*holder, DENSITY);
  const auto exact =
      page.add("pressed only where it is drawn",
               make<engine::HitImage>(engine::Texture::create(drawn, DENSITY),
                                      std::make_shared<const engine::HitMap>(drawn, 0.3)));
  exact->touched.add(exact.get(), [exact = exact.get()](engine::TouchEvent& event) {
    exact->setAlpha(event.touch(*exact)->isOver() ? 1 : 0.4);
  });
});

const GalleryScene COPIES("Engine: a copy of the stage", [](GalleryPage& page) {
  const auto frame = make<engine::Sprite>();
  frame->addChild(make<engine::Quad>(160, 284, Colours::ROW_PAPER));
  page.offer("COPY", [frame = frame.get()] {
    // The stage is asked for at the press, when the frame has long been added to the page below.
    // Further presses lay new copies over the earlier ones.
    engine::Stage& stage = *frame->stage();
    const auto copy = make<engine::Image>(engine::Texture::create(stage.capture()));
    copy->setSize(160, 284);
    frame->addChild(copy);
  });
  page.startLine();
  page.add("", frame);
});

const GalleryScene SOUNDS("Engine: sounds", [](GalleryPage& page) {
  const auto effect = make<engine::SoundEffect>(Sounds::CONFIRM);
  page.offer("QUIET", [effect] { effect->play(0.2); });
  page.offer("LOUD", [effect] { effect->play(2); });
  // The three buttons share this player, so pausing and going back act on the music that the first
  // one started. Their closures keep it alive once the lambda has returned.
  const auto music = make<engine::SoundPlayer>("music/music_blitz.mp3");
  page.startLine();
  page.offer("MUSIC", [music] { music->play(engine::SoundPlayer::WITHOUT_END); });
  page.offer("PAUSE", [music] { music->pause(); });
  page.offer("FROM THE START", [music] { music->seekToStart(); });
});

}  // namespace
}  // namespace tarso
