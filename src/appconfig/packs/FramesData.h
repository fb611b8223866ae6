#pragma once

#include <string>
#include <vector>

namespace tarso {

/// A picture of the challenge gallery that is split into regions of the world, a golden puzzle
/// each.
struct FrameModel {
  std::string id;
  int index = 0;  ///< place in the gallery
  std::vector<std::string> regionCodes;

  bool containsRegion(const std::string& regionId) const;
};

/// The frames in the order of the gallery.
struct FramesData {
  static const std::vector<FrameModel>& frames();

  /// Null for an unknown id.
  static const FrameModel* getFrameData(const std::string& frameId);
  /// Throws for a region that no frame holds.
  static const FrameModel& getFrameFromRegionId(const std::string& regionId);

  /// The name of the frame's pictures, "02_FRAME_JPN".
  static std::string getFrameAssetName(const std::string& regionId);
};

}  // namespace tarso
