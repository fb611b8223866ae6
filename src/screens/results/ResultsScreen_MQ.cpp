#include "screens/results/ResultsScreen_MQ.h"

#include "appconfig/packs/PackIds_MQ.h"
#include "appconfig/packs/TutorialLevels.h"
#include "appearance/Dimentions.h"
#include "locaisation/Lang.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "screens/results/ResultsFooter_MQ.h"
#include "sound/Sounds.h"
#include "ui/header/HeaderCurrencyViewCrown.h"
#include "ui/header/HeaderView.h"
#include "utils/StringUtils.h"

namespace tarso {
namespace {

constexpr const char* PROMO_PACK = "mq_special_promo";

struct Captions {
  std::string first;
  std::string second;
};

Captions captionsOf(const GameInitData& launch) {
  const auto* puzzle = dynamic_cast<const PuzzleData_MQ*>(launch.puzzleData.get());
  if (!puzzle) return {};
  return {Lang::getLocalisedFromObject(puzzle->caption1),
          Lang::getLocalisedFromObject(puzzle->caption2)};
}

}  // namespace

/// The pieces are counted there for the first time, with a word of explanation.
double ResultsScreen_MQ::getHeaderHeight() const {
  constexpr double HEIGHT_OF_TUTORIAL = 45;
  const bool explains =
      launch().isStarterPack() && launch().puzzleData->index == TutorialLevels::getLevelCurrency();
  return explains ? HEIGHT_OF_TUTORIAL : Dimentions::HEADER_HEIGHT / 2;
}

void ResultsScreen_MQ::rewardCurrency(int reward) {
  const auto& pack = launch().packData;
  if (!pack || !PackIds::instance().isGoldenPack(pack->id)) {
    return ResultsScreen::rewardCurrency(reward);
  }
  const HeaderView* header = HeaderView::currentHeader();
  const auto counter = header ? header->currencyView() : nullptr;
  if (auto* crown = dynamic_cast<HeaderCurrencyViewCrown*>(counter.get())) crown->makeCrown(true);
}

bool ResultsScreen_MQ::isPromo() const {
  return launch().packData && launch().packData->id.find(PROMO_PACK) != std::string::npos;
}

bool ResultsScreen_MQ::shouldShowFooter() const {
  const Captions captions = captionsOf(launch());
  return Lang::instance().supportsResultsText() &&
         !(captions.first.empty() && captions.second.empty());
}

std::shared_ptr<ResultsFooter> ResultsScreen_MQ::createFooter() const {
  const Captions captions = captionsOf(launch());
  PictureRemark remark = {.caption1 = StringUtils::standariseCharacters(captions.first),
                          .caption2 = StringUtils::standariseCharacters(captions.second),
                          .isPromo = isPromo(),
                          .link = isPromo() ? getCtaString() : "",
                          .isPressable = isInteractive()};
  if (launch().date) {
    remark.date = StringUtils::standariseCharacters(
        Lang::instance().processDate(*launch().date, Lang::t("DATE_FORMAT_RESULTS")));
  }
  return engine::make<ResultsFooter_MQ>(std::move(remark));
}

bool ResultsScreen_MQ::isInteractive() const { return isPromo() || ResultsScreen::isInteractive(); }

std::string ResultsScreen_MQ::getCtaString() const { return Lang::t("FEED_PLAY_NOW") + " >"; }

void ResultsScreen_MQ::handleFooterLinkPress() {
  Sounds::playSound(Sounds::FORWARD);
  openLink(isPromo() ? PackIds_MQ::getPromoLinkDroid(launch().packData->id)
                     : launch().puzzleData->resultsLink);
}

}  // namespace tarso
