#pragma once

#include "appconfig/packs/PackIds.h"

namespace tarso {

/// The partner edition's packs. "trv_b02_03" is the third theme of the second volume,
/// "trv_dp2016_07" the showcase of July 2016.
class PackIds_KT : public PackIds {
 public:
  static constexpr char PREFIX_KTQ_THEMED[] = "trv_b";
  static constexpr char PREFIX_KTQ_SHOWCASE[] = "trv_dp";
  static constexpr char PREFIX_KTQ_JIGSAW[] = "trv_jigsaw";
  static constexpr char TRV_STARTER[] = "trv_b01_00";
  static constexpr char JIGSAW_UGC[] = "trv_jigsaw_ugc";  ///< never shown to players

  PackIds_KT();

 private:
  static Table table();
};

}  // namespace tarso
