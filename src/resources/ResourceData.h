#pragma once

#include <initializer_list>
#include <string>

#include "engine/data/Files.h"

namespace tarso {

/// One picture that is no atlas symbol: where it lies, in the package, in the player's storage or
/// on a server, and how its file is named for this screen.
struct ResourceData {
  /// Files of the puzzles' pictures.
  static constexpr const char* SUBFOLDER_CLUES = "clues/";
  static constexpr const char* SUBFOLDER_JIGSAWS = "jigsaws/";

  std::string filename;   ///< without level and extension; also the name of the loaded texture
  std::string subfolder;  ///< by kind, with a slash at the end, or empty
  std::string extension = ".jpg";
  std::string bundleFolder;  ///< of a pack's pictures, with a slash at the end, or empty
  int resolutionCap = 4;     ///< the highest level that there are files for

  bool remote = false;
  std::string serverRoot;       ///< address of the folder
  std::string uniqueCacheName;  ///< name of the loaded texture of a remote picture

  /// Set for a jigsaw's thumbnail: the name of the whole picture, whose smallest file takes the
  /// thumbnail's place on the sharpest screens.
  std::string jigsawTextureName;

  /// On the server, or among the pictures of the package and of the storage.
  std::string path() const;

  /// How much larger a capped picture must be shown to match one that isn't.
  double imageScale() const;

  struct File {
    const engine::Files* files;
    std::string name;
    bool exists() const { return files->isFile(name); }
  };
  /// Of a local picture: the first of its possible places that holds a file, or the last one. They
  /// are the storage, on top or in the picture's folder, and the package.
  File getFileReference() const;
  /// The same for a picture of the puzzle that is played: the storage, the package, and the package
  /// without the pack's folder.
  File getPuzzleFileReference() const;

  // The pictures of a puzzle. The bundle folder is that of its pack.

  static ResourceData createClueResourceData(const std::string& name,
                                             const std::string& bundleFolder = {});
  static ResourceData createClueThumbResourceData(const std::string& name,
                                                  const std::string& bundleFolder = {});
  static ResourceData createJigsawThumbResourceData(const std::string& name,
                                                    const std::string& bundleFolder = {});
  static ResourceData createLocalJigsawResourceData(const std::string& name,
                                                    const std::string& bundleFolder = {});

  // Pictures on servers, below the address of a folder.

  static ResourceData createDailyPuzzleJigsawResourceData(const std::string& address,
                                                          const std::string& name);
  static ResourceData createJigsawUGCResourceData(const std::string& address);
  static ResourceData createRemotePuzzleThumbResourceData(const std::string& address,
                                                          const std::string& packId,
                                                          const std::string& name);
  static ResourceData createRemoteChallengeThumbResourceData(const std::string& packId,
                                                             const std::string& name);
  /// The icons of a pack, side by side.
  static ResourceData createRemoteIconStripResourceData(const std::string& packId);

  // Other pictures of the package.

  static ResourceData createLocalPackIconResourceData(const std::string& packId);
  static ResourceData createFrameBgResourceData(const std::string& name);
  static ResourceData createExtraImageResourceData(const std::string& name,
                                                   const std::string& extension = ".png");

  /// "thumb_" and the name.
  static std::string getThumbnailName(const std::string& name);
  /// "2019/05/", the folder of a day's pictures.
  static std::string getRemoteSubfolderByDate(double date);

 private:
  bool usesWholeJigsaw() const;
  std::string packagedName() const;
  File firstOf(std::initializer_list<File> places) const;
};

}  // namespace tarso
