/*
 * Stacks three boxes, for the product, the meaning of its name and the credits, then the links and
 * two pictures. Each method that draws a box takes the y of its top and returns its bottom, and
 * initContent() adds the gaps between them. A box is made after its contents, once its height is
 * known, and is put beneath them at index 0. The pictures arrive later through the loader and
 * share one spot, where a tap swaps them.
 */
#include "screens/about/AboutScreen_MQ.h"

#include "appconfig/AppConfig.h"
#include "appearance/Colours.h"
#include "engine/base/Text.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "resources/ImageLoader.h"
#include "sound/Sounds.h"
#include "ui/CircleMaskedImage.h"

namespace tarso {

using engine::make;

namespace {

// Panel and boxes are measured from the left edge with this width, while addCentred() uses
// getContentWidth(); the two must agree for the texts to stand in the middle of their boxes.
constexpr double CONTENT_WIDTH = 295;
constexpr double PAD = 10;
constexpr double MEANING_WIDTH = 200;
constexpr double HEADING_GAP = 12;
constexpr double DEVICE_FONT_RAISE = 4;  // the device's letters stand lower in their lines
constexpr const char* PICTURES[] = {"about1", "about2"};

/// In the language's font.
std::shared_ptr<engine::TextField> createLines(const std::string& text, double width,
                                               engine::Colour colour) {
  const auto field = make<engine::TextField>(
      width, 0, text,
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, colour, engine::HorizontalAlign::Centre,
                           engine::VerticalAlign::Top));
  field->setSizing(engine::TextField::Sizing::Height);
  return field;
}

}  // namespace

AboutScreen_MQ::~AboutScreen_MQ() = default;

void AboutScreen_MQ::initContent() {
  double y = drawProduct(PAD);
  y = drawMeaning(y + PAD);
  y = drawCredits(y + PAD) + PAD;
  const auto panel = make<engine::Quad>(CONTENT_WIDTH, y);
  panel->setAlpha(0.5);
  panel->setTouchable(false);
  // Index 0 once more, and after the boxes, so that the panel ends up behind them. Added before
  // them, it would lie on top.
  content()->addChildAt(panel, 0);
  loadPictures(drawFooterButtons(y + PAD) + PHOTO_GAP);
}

void AboutScreen_MQ::drawBox(double top, double bottom) {
  // 275 wide, which leaves 10 free on either side of the panel.
  const auto box = make<engine::Quad>(CONTENT_WIDTH - 2 * PAD, bottom - top);
  box->setPosition(PAD, top);
  box->setTouchable(false);
  content()->addChildAt(box, 0);
}

double AboutScreen_MQ::drawProduct(double y) {
  const double logoEnd = addCentred(Atlases::mcMenu().createImage("QVLogo"), y + PAD);
  const std::string product = engine::toUpper(Lang::t("INTRO_TITLE")) + " v";
  const double end =
      addText(product + AppConfig::APP_VERSION_PRETTY, Fonts::FONT_SIZE_SMALLER, logoEnd + PAD);
  // From y = 10, a logo 40 high ends at 60 and the text starts at 70; if that is 20 high, the box
  // runs from 10 to 100.
  drawBox(y, end + PAD);
  return end + PAD;
}

double AboutScreen_MQ::drawMeaning(double y) {
  const double imageEnd = addCentred(Atlases::mcMenu().createImage("TarsoPron"), y + PAD);
  const auto meaning = createLines(Lang::t("ABOUT_TARSO_MEANING"), MEANING_WIDTH, Colours::BLACK);
  const double end = addCentred(meaning, imageEnd + PAD);
  drawBox(y, end + PAD);
  return end + PAD;
}

double AboutScreen_MQ::addHeading(const std::string& text, double y) {
  const double raise = Lang::instance().useDeviceFont().empty() ? 0 : DEVICE_FONT_RAISE;
  return addCentred(createLines(text, getContentWidth(), Colours::UI_BLUE), y - raise) + raise;
}

double AboutScreen_MQ::drawCredits(double y) {
  struct Credit {
    std::string heading;
    const char* names;
  };
  // Takes off in advance the gap that the loop adds before each heading, so the first one lands at
  // y + PAD.
  double end = y + PAD - HEADING_GAP;
  for (const Credit& credit :
       {Credit{Lang::t("ABOUT_CREATED"), "MIRKA TOIVONEN\nOLE LINDQVIST"},
        {Lang::instance().isLote() ? Lang::t("ABOUT_MUSIC") : "Audio by", "JONAS WILDE"},
        {Lang::t("ABOUT_THANKS"), "ADA BRANDT\nTOMAS LEAL\nCLARA NOVAK\nSAM WHITLOCK"}}) {
    end = addHeading(credit.heading, end + HEADING_GAP);
    end = addText(credit.names, Fonts::FONT_SIZE_MEDIUM, end);
  }
  drawBox(y, end + PAD);
  return end + PAD;
}

engine::Colour AboutScreen_MQ::getFooterButtonColour() const { return Colours::FOOTER_GRAY; }

void AboutScreen_MQ::loadPictures(double y) {
  loader_ = make<ImageLoader>();
  loader_->assetsLoadedSignal.addOnce(this, &AboutScreen_MQ::showPictures, y);
  loader_->loadLocalAssets({ResourceData::createExtraImageResourceData(PICTURES[0], ".jpg"),
                            ResourceData::createExtraImageResourceData(PICTURES[1], ".jpg")});
}

void AboutScreen_MQ::showPictures(double y) {
  for (const char* name : PICTURES) {
    // Looked up by the bare name, without the extension that loadPictures() passes.
    const auto texture = loader_->getAsset(name);
    if (!texture) continue;
    const auto image = make<engine::Image>(texture);
    image->setScale(VANITY_IMAGE_WIDTH / image->width());
    const auto picture = make<CircleMaskedImage>(image);
    addCentred(picture, y);
    // Tested before the picture joins the list, so the first one that loaded is shown, even if
    // that is the second name.
    picture->setVisible(pictures_.empty());
    picture->touched.add(this, [this, picture = picture.get()](engine::TouchEvent& event) {
      if (event.touch(*picture, engine::TouchPhase::Began)) swapPictures();
    });
    pictures_.push_back(picture);
  }
  onContentChanged();
}

void AboutScreen_MQ::swapPictures() {
  Sounds::playSound(Sounds::HINT_REVEAL_CLUE);
  // Of two pictures one starts visible, so flipping both always leaves one in sight.
  for (const auto& picture : pictures_) picture->setVisible(!picture->visible());
}

void AboutScreen_MQ::destroy() {
  // Made in initContent(), so the page must have been drawn before. The base call has to follow,
  // as it destroys the back handler.
  loader_->destroy();
  AboutScreen::destroy();
}

}  // namespace tarso
