/*
 * Wipes the player's data by calling the stores, files and services that hold it, in an order that
 * differs by edition. The instance is picked once for the edition, and callers use it through the
 * base class. In both versions the cloud save is deleted before the shared stores are cleared,
 * because clearing writes defaults that would otherwise be deleted with it.
 */
#include "persistance/reset/DataClearer.h"

#include "app/PackLoader.h"
#include "appconfig/Edition.h"
#include "engine/base/Services.h"
#include "locaisation/Lang.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "models/levels/LevelModel.h"
#include "models/packs/PackDataManager.h"
#include "models/packs/PackFiles.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "persistance/store/Settings.h"
#include "persistance/store/StoreAnalytics.h"
#include "persistance/store/StoreExtras.h"
#include "persistance/store/StoreFeed.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "persistance/store/StoreHintTokens.h"
#include "persistance/store/StoreHints.h"
#include "persistance/store/StoreNews.h"
#include "persistance/store/StoreNoAdDays.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "persistance/store/StoreUGC.h"
#include "screens/ScreenMemory.h"
#include "services/cache/ImageCacheBuckets.h"
#include "services/gameservices/GameServiceManager.h"
#include "services/userdata/CloudDataStore.h"

namespace tarso {

namespace {

/// The stores write their defaults into the cloud afterwards, so that they reach other devices too.
void deleteCloudSave() {
  CloudDataStore& cloud = CloudDataStore::instance();
  if (cloud.shouldSync()) cloud.resetData();
}

void clearPuzzleFiles() {
  MidPuzzleProgressManager::clearAll();
  PackFiles::deleteAllParcels();
}

// The stores both editions have. Hints are kept in different stores, so each caller clears its own
// afterwards.
void clearSharedStores() {
  Settings::instance().clearAll();
  StoreUGC::instance().clearAll();
  StoreSpecialCodes::instance().clearAll();
  StoreCoins::instance().clearAll();
  StoreAnalytics::instance().clearAll();
  StoreNews::instance().clearAll();
  StoreGoldenPieces::instance().clearAll();
  StoreFeed::instance().clearAll();
}

void forgetScreens() {
  GoldenPuzzlePacks::instance().reset();
  LevelModel::instance().resetPendingPresentation();
  ScreenMemory::instance().forget();
}

}  // namespace

DataClearer& DataClearer::instance() {
  // The classic class is named for two of the three choices.
  return engine::service<DataClearer>(
      &constructByEdition<DataClearer, DataClearer_Classic, DataClearer_Classic, DataClearer_MQ>);
}

// Takes no progress away: just downloaded parcels, the pack sources and the cached images.
void DataClearer::clearStorage() {
  PackFiles::deleteDownloadedParcels();
  PackDataManager::instance().resetSources();
  ImageCacheBuckets::instance().deleteAllCaches();
}

// A soft reset keeps unlocked packs unlocked, and deletes the downloaded parcels where a full one
// deletes all.
void DataClearer_Classic::clearAllData(bool soft) {
  if (soft) {
    MidPuzzleProgressManager::clearAll();
    PackFiles::deleteDownloadedParcels();
    UserData::gameProgress().resetPackProgressKeepUnlocked();
  } else {
    clearPuzzleFiles();
    UserData::instance().clearUserData();
  }
  PackLoader::instance().reset();
  if (!soft) GameServiceManager::instance().resetAchievements();
  deleteCloudSave();
  // Coins, settings, hints and the other stores below survive a soft reset, as do the
  // achievements.
  if (soft) return;
  clearSharedStores();
  StoreHints::instance().clearAll();
  StoreNoAdDays::instance().clearAll();
  StoreExtras::instance().clearAll();
  forgetScreens();
}

// The cloud save goes first here, so whatever the later steps write ends up in the emptied one.
// `soft` decides about the achievements and nothing else.
void DataClearer_MQ::clearAllData(bool soft) {
  deleteCloudSave();
  clearPuzzleFiles();
  UserData::gameProgress().clearPackProgress();
  if (!soft) GameServiceManager::instance().resetAchievements();
  PackLoader::instance().reset();
  clearSharedStores();
  StoreHintTokens::instance().clearAll();
  UserData::extras().clearAll();
  forgetScreens();
  Lang::reset();
}

}  // namespace tarso
