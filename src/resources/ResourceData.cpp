/*
 * Works out file names and addresses of single pictures from a few fields, which the create
 * functions fill in for each kind. path() joins folder, name and level in one of two spellings,
 * one for servers and one for local files. The two reference methods list candidate places in
 * order of preference, and firstOf picks the first that holds a file. Level and suffix come from
 * Dimentions, which is given resolutionCap, so the same picture can have different names on
 * different screens.
 */
#include "resources/ResourceData.h"

#include "appconfig/CommonConfig.h"
#include "appconfig/PlatformConfig.h"
#include "appconfig/URLs.h"
#include "appearance/Dimentions.h"
#include "engine/base/Calendar.h"
#include "engine/base/Text.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "utils/NumberUtils.h"

namespace tarso {

using engine::Files;

namespace {
// Equal to the default resolutionCap, so imageScale() is 1 for a picture that keeps the default.
constexpr int TOP_LEVEL = 4;

// Reads the staging setting at each call, so pictures made after a switch get the other server.
std::string assetsServer() {
  return URLs::instance().getAssetsURL(StoreSpecialCodes::instance().getUseStagingServer());
}
}  // namespace

std::string ResourceData::path() const {
  const bool whole = usesWholeJigsaw();
  const std::string& name = whole ? jigsawTextureName : filename;
  // At level 4, the thumbnail of "Sea" thus names "Sea" at level 1 instead of "thumb_Sea" at level
  // 4.
  const std::string level =
      std::to_string(whole ? 1 : Dimentions::getAssetResolution(resolutionCap));
  return remote ? serverRoot + subfolder + engine::toLower(name) + "_at" + level + extension
                : bundleFolder + subfolder + name + "_@" + level + extension;
}

bool ResourceData::usesWholeJigsaw() const {
  return !jigsawTextureName.empty() && Dimentions::getAssetResolution(resolutionCap) == TOP_LEVEL;
}

double ResourceData::imageScale() const {
  // The cast keeps the fraction: levels 3 and 2 give 1.5, where whole numbers would give 1.
  return static_cast<double>(Dimentions::getAssetResolution(TOP_LEVEL)) /
         Dimentions::getAssetResolution(resolutionCap);
}

// Uses filename even where path() turns to the whole jigsaw, and leaves out both folders.
std::string ResourceData::packagedName() const {
  return filename + Dimentions::getResolutionSuffix(resolutionCap) + extension;
}

ResourceData::File ResourceData::getFileReference() const {
  // The order is the precedence: a stored file hides a packaged one.
  return firstOf({{&Files::stored(), packagedName()},
                  {&Files::stored(), path()},
                  {&Files::packaged(), CommonConfig::IMAGES_FOLDER + path()}});
}

ResourceData::File ResourceData::getPuzzleFileReference() const {
  // The place without bundleFolder comes last, so a pack's own file wins over it. It is also what
  // callers get when no file is found, so they must ask exists() before reading.
  return firstOf({{&Files::stored(), path()},
                  {&Files::packaged(), CommonConfig::IMAGES_FOLDER + path()},
                  {&Files::packaged(), subfolder + packagedName()}});
}

ResourceData::File ResourceData::firstOf(std::initializer_list<File> places) const {
  // Names come from downloads; one that leads into another folder names nothing.
  const bool leavesFolder = (filename + jigsawTextureName).find('/') != std::string::npos;
  // Both names were searched, since path() can use either. The folder fields aren't, because they
  // end with slashes of their own.
  if (leavesFolder) return {&Files::packaged(), {}};
  for (const File& place : places) {
    if (place.exists()) return place;
  }
  // Needs a list with at least one place.
  return *(places.end() - 1);
}

ResourceData ResourceData::createClueResourceData(const std::string& name,
                                                  const std::string& bundleFolder) {
  return {.filename = name,
          .subfolder = SUBFOLDER_CLUES,
          .bundleFolder = bundleFolder,
          .resolutionCap = PlatformConfig::CLUE_RES_LIMIT};
}

ResourceData ResourceData::createClueThumbResourceData(const std::string& name,
                                                       const std::string& bundleFolder) {
  return {.filename = getThumbnailName(name),
          .subfolder = SUBFOLDER_CLUES,
          .bundleFolder = bundleFolder};
}

// jigsawTextureName lets path() turn to the whole picture, while filename, and with it the
// texture's name, stays that of the thumbnail.
ResourceData ResourceData::createJigsawThumbResourceData(const std::string& name,
                                                         const std::string& bundleFolder) {
  return {.filename = getThumbnailName(name),
          .subfolder = SUBFOLDER_JIGSAWS,
          .bundleFolder = bundleFolder,
          .jigsawTextureName = name};
}

ResourceData ResourceData::createLocalJigsawResourceData(const std::string& name,
                                                         const std::string& bundleFolder) {
  return {.filename = name,
          .subfolder = SUBFOLDER_JIGSAWS,
          .bundleFolder = bundleFolder,
          .resolutionCap = PlatformConfig::JIGSAW_RES_LIMIT};
}

// Sets no subfolder, so the address must be the complete folder with its slash at the end; path()
// puts the name right behind it.
ResourceData ResourceData::createDailyPuzzleJigsawResourceData(const std::string& address,
                                                               const std::string& name) {
  return {.filename = name,
          .resolutionCap = PlatformConfig::JIGSAW_RES_LIMIT,
          .remote = true,
          .serverRoot = address};
}

ResourceData ResourceData::createJigsawUGCResourceData(const std::string& address) {
  // PuzzleImages::getJigsawTexture() looks for this same name, so the two must change together.
  return createDailyPuzzleJigsawResourceData(address, "image");
}

ResourceData ResourceData::createRemotePuzzleThumbResourceData(const std::string& address,
                                                               const std::string& packId,
                                                               const std::string& name) {
  ResourceData data = {.filename = getThumbnailName(name),
                       .remote = true,
                       .serverRoot = address,
                       .jigsawTextureName = name};
  // The path is the same with or without this. It makes the cache name tell the pictures apart:
  // "p/Sea" for the whole one, "p/thumb_Sea" for the thumbnail.
  if (data.usesWholeJigsaw()) data.filename = name;
  data.uniqueCacheName = packId + "/" + data.filename;
  return data;
}

ResourceData ResourceData::createRemoteChallengeThumbResourceData(const std::string& packId,
                                                                  const std::string& name) {
  return createRemotePuzzleThumbResourceData(
      assetsServer() + "/jigsaw_puzzle_assets/" + packId + "/", packId, name);
}

ResourceData ResourceData::createRemoteIconStripResourceData(const std::string& packId) {
  const std::string name = packId + "_strip";
  return {.filename = name,
          .remote = true,
          .serverRoot = assetsServer() + "/jigsaw_packs/icon_strips/",
          .uniqueCacheName = name};
}

// Has the same filename as the pack's remote strip, so either texture goes by one name.
ResourceData ResourceData::createLocalPackIconResourceData(const std::string& packId) {
  return {.filename = packId + "_strip", .subfolder = "pack_icons/"};
}

ResourceData ResourceData::createFrameBgResourceData(const std::string& name) {
  return {.filename = name, .subfolder = "frame_bgs/"};
}

ResourceData ResourceData::createExtraImageResourceData(const std::string& name,
                                                        const std::string& extension) {
  return {.filename = name, .extension = extension};
}

std::string ResourceData::getThumbnailName(const std::string& name) { return "thumb_" + name; }

std::string ResourceData::getRemoteSubfolderByDate(double date) {
  const engine::LocalTime day = engine::localTime(date);
  // Months count from 0 here: May is 4 and becomes "05".
  return std::to_string(day.year) + "/" + NumberUtils::zeroPad(day.month + 1, 2) + "/";
}

}  // namespace tarso
