/*
 * Picks a tutorial puzzle's place by the edition that AppConfig names, from one row of numbers for
 * each lesson.
 */
#include "appconfig/packs/TutorialLevels.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"

namespace tarso {

namespace {

// Any edition other than MQ and LQX gets the first number, so getLevelHint() gives 3 there and 2
// in both others.
int levelOfEdition(int kt, int lqx, int mq) {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return mq;
  return AppConfig::APP_TYPE == CommonConfig::LQX ? lqx : kt;
}

}  // namespace

int TutorialLevels::getLevelClue() { return levelOfEdition(1, 1, -1); }
int TutorialLevels::getLevelCurrency() { return levelOfEdition(1, 1, 1); }
int TutorialLevels::getLevelHint() { return levelOfEdition(3, 2, 2); }
int TutorialLevels::getLevelJigsaw() { return levelOfEdition(9, -1, -1); }
int TutorialLevels::getLevelFreeHint() { return levelOfEdition(3, 2, -1); }
int TutorialLevels::getLevelAskFriend() { return levelOfEdition(3, 3, -1); }

}  // namespace tarso
