#include "ui/CounterViewCoins.h"

#include "app/PackLoader.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Time.h"
#include "engine/data/Timers.h"
#include "engine/text/TextField.h"
#include "models/economy/SoftCurrency.h"
#include "models/packs/PackData.h"
#include "resources/Atlases.h"
#include "utils/packs/PackUtils.h"

namespace tarso {

namespace {

constexpr double BADGE_CHECK_PERIOD = 1000;

/// A new player first learns to play.
bool isInUnfinishedStarterPack() {
  const auto& pack = PackLoader::instance().currentPackData();
  return pack && pack->id == PackIds::instance().starterPackId() &&
         !PackUtils::instance().isStarterPackComplete();
}

}  // namespace

std::shared_ptr<engine::Image> CounterViewCoins::createBGAsset() const {
  return Atlases::mcCommon().createImage("RoundedYellowBoxWithKeyline");
}

void CounterViewCoins::initIcon() {
  const MyMovieCreator& common = Atlases::mcCommon();
  icon_ = addChild(common.createImage("CoinIcon"));
  icon_->setSize(7, 10);
  icon_->setX(PADDING);
  plusImage_ = addChild(common.createImage("PlusIcon"));
  badge_ = addChild(common.createImage("NotificationSmall"));
  for (const auto& part : {icon_, plusImage_, badge_}) part->setTouchable(false);
  badge_->setVisible(false);

  // The first question ever also sets the time of the first free coins.
  SoftCurrency::instance().getDateForNextFreeCoinCollection();
  if (!isInUnfinishedStarterPack()) startChecking();
}

void CounterViewCoins::initText() {
  CounterView::initText();
  valueText_->setX(PADDING + icon_->width() + PADDING - 1);
}

void CounterViewCoins::startChecking() {
  checkForFreeCoins();
  engine::Timers::instance().every(BADGE_CHECK_PERIOD, this, &CounterViewCoins::checkForFreeCoins);
}

void CounterViewCoins::checkForFreeCoins() {
  badge_->setVisible(engine::Time::instance().wallMilliseconds() >
                     SoftCurrency::instance().getDateForNextFreeCoinCollection());
}

double CounterViewCoins::getRightHandWidth() const { return plusImage_->width() + PADDING; }

void CounterViewCoins::onResize(bool onlyChangeIfSignificant) {
  CounterView::onResize(onlyChangeIfSignificant);
  plusImage_->setPosition(getWidth() - plusImage_->width() - PADDING,
                          (getHeight() - plusImage_->height()) / 2);
  badge_->setPosition(getWidth() - badge_->width() + 5, -4);
  icon_->setY((getHeight() - icon_->height()) / 2 + 1);
}

}  // namespace tarso
