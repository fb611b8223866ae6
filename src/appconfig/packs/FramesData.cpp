#include "appconfig/packs/FramesData.h"

#include "engine/base/Error.h"
#include "engine/base/Lists.h"
#include "utils/NumberUtils.h"

namespace tarso {

namespace {

std::vector<FrameModel> makeFrames() {
  const std::pair<const char*, std::vector<std::string>> table[] = {
      {"FRAME_IRL", {"UK_ENG", "IRL", "UK_SCO", "UK_WAL", "UK_NI"}},
      {"FRAME_JPN", {"JPN", "KOR", "PRK"}},
      {"FRAME_NLD", {"NLD", "BEL", "LUX"}},
      {"FRAME_ATA", {"ATA"}},
      {"FRAME_CRI", {"CRI", "PAN", "NIC"}},
      {"FRAME_THA", {"THA", "MMR", "VNM", "KHM", "LAO"}},
      {"FRAME_FRA", {"FRA", "ESP", "PRT", "AND"}},
      {"FRAME_HTI", {"HTI", "DOM", "PRI"}},
      {"FRAME_IND", {"IND", "PAK", "NPL", "BTN", "LKA", "BGD"}},
      {"FRAME_SWE", {"NOR", "SWE", "FIN", "EST", "DNK", "LVA", "LTU"}},
      {"FRAME_BRA", {"BRA", "BOL", "PRY", "GUY", "SUR", "GUF"}},
      {"FRAME_USA_WA", {"USA_WA", "USA_ID", "USA_OR", "USA_MT", "USA_WYO"}},
      {"FRAME_CHN", {"CHN", "MNG", "TWN"}},
      {"FRAME_DEU", {"DEU", "POL", "CZE", "AUT", "SVK", "HUN"}},
      {"FRAME_ZAF", {"ZWE", "BWA", "ZAF", "LSO", "SWZ", "NAM"}},
      {"FRAME_GRL", {"GRL", "ISL"}},
      {"FRAME_ARG", {"ARG", "URY", "CHL", "FK_IS"}},
      {"FRAME_AU_NSW",
       {"AU_QLD", "AU_NSW", "AU_VIC", "AU_WA", "AU_NT", "AU_TAS", "AU_ACT", "AU_SA"}},
      {"FRAME_EGY", {"LBY", "EGY", "TCD", "SDN"}},
      {"FRAME_USA_OH", {"USA_WI", "USA_IL", "USA_MI", "USA_IN", "USA_OH"}},
      {"FRAME_COL", {"VEN", "COL", "ECU", "PER"}},
      {"FRAME_ITA", {"ITA", "MNE", "ALB", "SVN", "BIH", "HRV", "CHE"}},
      {"FRAME_MEX", {"MEX", "BLZ", "GTM", "HND", "SLV"}},
      {"FRAME_CAN_BC", {"CAN_BC", "CAN_AB", "CAN_SK"}},
      {"FRAME_IRQ", {"CYP", "SYR", "IRQ", "KWT", "LBN", "ISR", "JOR"}},
      {"FRAME_NY_MA", {"NY_SI", "NY_BX", "NY_BR", "NY_MA", "NY_QU"}}};
  std::vector<FrameModel> frames;
  for (const auto& [id, regions] : table) {
    frames.push_back({id, static_cast<int>(frames.size()), regions});
  }
  return frames;
}

}  // namespace

bool FrameModel::containsRegion(const std::string& regionId) const {
  return engine::contains(regionCodes, regionId);
}

const std::vector<FrameModel>& FramesData::frames() {
  static const std::vector<FrameModel> FRAMES = makeFrames();
  return FRAMES;
}

const FrameModel* FramesData::getFrameData(const std::string& frameId) {
  for (const FrameModel& frame : frames()) {
    if (frame.id == frameId) return &frame;
  }
  return nullptr;
}

const FrameModel& FramesData::getFrameFromRegionId(const std::string& regionId) {
  for (const FrameModel& frame : frames()) {
    if (frame.containsRegion(regionId)) return frame;
  }
  throw engine::Error("No region defined in frames : " + regionId);
}

std::string FramesData::getFrameAssetName(const std::string& regionId) {
  const FrameModel& frame = getFrameFromRegionId(regionId);
  return NumberUtils::zeroPad(frame.index + 1, 2) + "_" + frame.id;
}

}  // namespace tarso
