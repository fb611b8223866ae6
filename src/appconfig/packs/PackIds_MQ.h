#pragma once

#include "appconfig/packs/PackIds.h"

namespace tarso {

/// The jigsaw edition's packs.
class PackIds_MQ : public PackIds {
 public:
  static constexpr char PREFIX_MQ_CLASSIC[] = "mq_classic";
  static constexpr char PREFIX_MQ_DESTINATION[] = "mq_destination";  ///< then a region's code
  static constexpr char PREFIX_MQ_SPECIAL[] = "mq_special";          ///< then a theme
  static constexpr char PREFIX_MQ_GOLDEN[] = "mq_golden";
  static constexpr char PREFIX_MQ_DAILY[] = "mq_daily";  ///< then a month: "mq_daily_2020_06_jun"
  static constexpr char PREFIX_MQ_BONUS_DAILY[] = "mq_daily_bonus";
  static constexpr char PREFIX_MQ_SECRET[] = "mq_secret";
  static constexpr char MQ_STARTER[] = "mq_classic_00";

  PackIds_MQ();

  std::optional<double> getDateFromArchiveId(std::string_view archivePackId) const override;
  std::string getArchivePackId(double date, bool isBonus = false) const override;

  /// The store page of the app that a promotional pack is made for; empty without one.
  static std::string getPromoLink(std::string_view packId);  ///< on iOS
  static std::string getPromoLinkDroid(std::string_view packId);

 private:
  static Table table();
};

}  // namespace tarso
