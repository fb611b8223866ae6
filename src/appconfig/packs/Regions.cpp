/*
 * Turns region codes into points on a world map in Miller's projection, as fractions of its width
 * and height. A lookup goes from the code in capitals to whole degrees in a constant table, then
 * to x by simple proportion and to y through millerHeight(). Regions beyond a set longitude are
 * moved one map width to the left, so they get a negative x. An unknown code is no error: it gets
 * a fixed point in the ocean.
 */
#include "appconfig/packs/Regions.h"

#include <cmath>
#include <map>
#include <numbers>

#include "engine/base/Text.h"

namespace tarso {

namespace {

// West and south are negative. The longitude comes first, so {133, -24} means 133 east and 24
// south.
struct Place {
  int east, north;  // degrees
};

// Stands in for any code that the table lacks; its x is 145 / 360, about 0.40.
constexpr Place ATLANTIC = {-35, 25};
// The comparison is strict: "SAU" at 45 stays at 0.625, while "AZE" at 47 moves to about -0.37.
// The x values thus span less than one map width.
constexpr int FARTHEST_EAST = 45;  // that is still counted from the map's left edge

// The table is built on the first call and then shared, and the reference stays valid until the
// program ends. Later calls cost only the lookup.
const std::map<std::string, Place>& places() {
  // Keys must be in capitals, since getPoint() converts the code before it searches; a key with a
  // small letter would never be found. If a key appears twice, the map keeps just one of the
  // entries without complaint. Points needn't be unique: the five codes that begin with "NY_"
  // share {-74, 41}.
  static const std::map<std::string, Place> PLACES = {
      {"ABW", {-70, 13}},      {"AFG", {65, 34}},      {"AGO", {18, -12}},
      {"AIA", {-63, 18}},      {"ALB", {20, 41}},      {"AND", {2, 43}},
      {"ARE", {54, 23}},       {"ARG", {-64, -29}},    {"ARM", {45, 41}},
      {"ATA", {0, -74}},       {"ATG", {-62, 17}},     {"AUS", {133, -24}},
      {"AUT", {15, 48}},       {"AU_ACT", {149, -35}}, {"AU_NSW", {147, -32}},
      {"AU_NT", {134, -22}},   {"AU_QLD", {145, -24}}, {"AU_SA", {136, -30}},
      {"AU_TAS", {147, -42}},  {"AU_VIC", {143, -37}}, {"AU_WA", {122, -26}},
      {"AZE", {47, 40}},       {"BDI", {30, -3}},      {"BEL", {5, 51}},
      {"BEN", {2, 10}},        {"BFA", {-1, 13}},      {"BGD", {90, 24}},
      {"BGR", {25, 43}},       {"BHR", {51, 26}},      {"BHS", {-78, 25}},
      {"BIH", {18, 44}},       {"BLR", {28, 53}},      {"BLZ", {-89, 18}},
      {"BMU", {-65, 32}},      {"BOL", {-65, -17}},    {"BRA", {-50, -13}},
      {"BRB", {-60, 13}},      {"BRN", {115, 4}},      {"BTN", {90, 28}},
      {"BWA", {24, -22}},      {"CAF", {21, 7}},       {"CAN", {-113, 58}},
      {"CAN_AB", {-115, 55}},  {"CAN_BC", {-126, 57}}, {"CAN_MB", {-97, 56}},
      {"CAN_NB", {-66, 47}},   {"CAN_NL", {-62, 54}},  {"CAN_NS", {-65, 44}},
      {"CAN_NT", {-119, 64}},  {"CAN_NU", {-99, 65}},  {"CAN_ON", {-88, 52}},
      {"CAN_PE", {-63, 46}},   {"CAN_QC", {-73, 53}},  {"CAN_SK", {-106, 52}},
      {"CAN_YT", {-135, 62}},  {"CHE", {8, 47}},       {"CHL", {-69, -24}},
      {"CHL_EI", {-109, -27}}, {"CHN", {109, 31}},     {"CIV", {-6, 8}},
      {"CMR", {12, 5}},        {"COG", {16, 0}},       {"COL", {-73, 3}},
      {"COM", {43, -12}},      {"CPV", {-24, 15}},     {"CRI", {-84, 10}},
      {"CUB", {-76, 21}},      {"CYM", {-81, 19}},     {"CYP", {33, 35}},
      {"CZE", {15, 50}},       {"DEU", {10, 51}},      {"DJI", {42, 11}},
      {"DMA", {-61, 15}},      {"DNK", {9, 56}},       {"DOM", {-71, 19}},
      {"DZA", {3, 27}},        {"ECU", {-78, -1}},     {"EGY", {29, 26}},
      {"ERI", {38, 16}},       {"ESH", {-11, 27}},     {"ESP", {-3, 40}},
      {"EST", {26, 59}},       {"ETH", {39, 8}},       {"FIN", {27, 63}},
      {"FJI", {178, -18}},     {"FK_IS", {-59, -52}},  {"FRA", {3, 47}},
      {"GAB", {12, -1}},       {"GBR", {-2, 53}},      {"GEO", {43, 42}},
      {"GGY", {-3, 49}},       {"GHA", {-1, 7}},       {"GIB", {-5, 36}},
      {"GIN", {-10, 10}},      {"GLP", {-62, 16}},     {"GMB", {-15, 14}},
      {"GNB", {-15, 12}},      {"GNQ", {11, 2}},       {"GRC", {22, 40}},
      {"GRD", {-62, 12}},      {"GRL", {-40, 77}},     {"GTM", {-91, 15}},
      {"GUF", {-53, 4}},       {"GUM", {145, 13}},     {"GUY", {-59, 3}},
      {"HKG", {114, 22}},      {"HND", {-87, 15}},     {"HRV", {16, 46}},
      {"HTI", {-72, 19}},      {"HUN", {20, 47}},      {"IDN", {114, -1}},
      {"IM", {-5, 54}},        {"IND", {79, 22}},      {"IRL", {-7, 53}},
      {"IRN", {55, 32}},       {"IRQ", {43, 33}},      {"ISL", {-19, 65}},
      {"ISR", {35, 31}},       {"ITA", {11, 45}},      {"JAM", {-77, 18}},
      {"JEY", {-2, 49}},       {"JOR", {36, 31}},      {"JPN", {139, 36}},
      {"KAZ", {69, 49}},       {"KEN", {38, 0}},       {"KGZ", {75, 42}},
      {"KHM", {105, 13}},      {"KIR", {-157, 2}},     {"KNA", {-63, 17}},
      {"KOR", {128, 36}},      {"KWT", {47, 30}},      {"LAO", {103, 20}},
      {"LBN", {36, 34}},       {"LBR", {-9, 6}},       {"LBY", {15, 27}},
      {"LCA", {-61, 14}},      {"LIE", {10, 47}},      {"LKA", {81, 7}},
      {"LSO", {28, -29}},      {"LTU", {24, 55}},      {"LUX", {6, 50}},
      {"LVA", {26, 57}},       {"MAR", {-7, 32}},      {"MCO", {7, 44}},
      {"MDA", {28, 48}},       {"MDG", {47, -18}},     {"MDV", {73, 4}},
      {"MEX", {-102, 24}},     {"MKD", {21, 41}},      {"MLI", {-2, 19}},
      {"MLT", {14, 36}},       {"MMR", {96, 22}},      {"MNE", {19, 43}},
      {"MNG", {105, 46}},      {"MOZ", {38, -14}},     {"MRT", {-10, 19}},
      {"MSR", {-62, 17}},      {"MTQ", {-61, 15}},     {"MUS", {58, -20}},
      {"MWI", {34, -13}},      {"MYS", {114, 2}},      {"NAM", {17, -20}},
      {"NCL", {165, -21}},     {"NER", {10, 18}},      {"NGA", {7, 9}},
      {"NIC", {-85, 13}},      {"NLD", {6, 52}},       {"NOR", {10, 61}},
      {"NPL", {82, 29}},       {"NY_BR", {-74, 41}},   {"NY_BX", {-74, 41}},
      {"NY_MA", {-74, 41}},    {"NY_QU", {-74, 41}},   {"NY_SI", {-74, 41}},
      {"NZL", {169, -45}},     {"OMN", {58, 22}},      {"PAK", {67, 28}},
      {"PAN", {-81, 8}},       {"PER", {-73, -13}},    {"PHL", {121, 17}},
      {"PLW", {135, 8}},       {"PNG", {143, -6}},     {"POL", {20, 52}},
      {"PRI", {-67, 18}},      {"PRK", {126, 40}},     {"PRT", {-8, 41}},
      {"PRY", {-60, -22}},     {"PSE", {35, 32}},      {"PYF", {-149, -18}},
      {"QAT", {51, 25}},       {"REU", {56, -21}},     {"ROU", {25, 46}},
      {"RUS", {97, 63}},       {"RWA", {30, -2}},      {"SAU", {45, 23}},
      {"SDN", {30, 17}},       {"SEN", {-15, 15}},     {"SGP", {104, 1}},
      {"SJM", {18, 79}},       {"SLB", {160, -10}},    {"SLE", {-12, 9}},
      {"SLV", {-89, 14}},      {"SOM", {43, 2}},       {"SRB", {21, 44}},
      {"SSD", {30, 7}},        {"SUR", {-56, 4}},      {"SVK", {19, 49}},
      {"SVN", {15, 46}},       {"SWE", {18, 65}},      {"SWZ", {31, -27}},
      {"SYR", {38, 35}},       {"TCD", {20, 17}},      {"TGO", {1, 9}},
      {"THA", {101, 15}},      {"TJK", {70, 39}},      {"TKM", {59, 40}},
      {"TLS", {126, -9}},      {"TON", {-175, -21}},   {"TTO", {-61, 10}},
      {"TUN", {10, 35}},       {"TUR", {34, 39}},      {"TUV", {179, -9}},
      {"TWN", {121, 24}},      {"TZA", {34, -5}},      {"UGA", {33, 2}},
      {"UKR", {33, 49}},       {"UK_ENG", {-1, 52}},   {"UK_NI", {-7, 55}},
      {"UK_SCO", {-4, 57}},    {"UK_WAL", {-4, 52}},   {"URY", {-56, -33}},
      {"USA", {-98, 38}},      {"USA_AK", {-151, 66}}, {"USA_AL", {-87, 32}},
      {"USA_AR", {-93, 35}},   {"USA_AZ", {-112, 35}}, {"USA_CA", {-118, 36}},
      {"USA_CO", {-106, 39}},  {"USA_CT", {-73, 42}},  {"USA_DE", {-75, 39}},
      {"USA_FL", {-82, 28}},   {"USA_GA", {-83, 32}},  {"USA_HI", {-156, 20}},
      {"USA_IA", {-93, 42}},   {"USA_ID", {-115, 44}}, {"USA_IL", {-89, 40}},
      {"USA_IN", {-86, 41}},   {"USA_KS", {-100, 39}}, {"USA_KY", {-84, 38}},
      {"USA_LA", {-93, 32}},   {"USA_MA", {-72, 42}},  {"USA_MD", {-77, 39}},
      {"USA_ME", {-69, 45}},   {"USA_MI", {-85, 43}},  {"USA_MN", {-95, 47}},
      {"USA_MO", {-92, 38}},   {"USA_MS", {-90, 33}},  {"USA_MT", {-112, 47}},
      {"USA_NC", {-79, 35}},   {"USA_ND", {-101, 47}}, {"USA_NE", {-100, 42}},
      {"USA_NEV", {-117, 40}}, {"USA_NH", {-72, 43}},  {"USA_NJ", {-75, 41}},
      {"USA_NM", {-106, 34}},  {"USA_NY", {-75, 43}},  {"USA_OH", {-83, 40}},
      {"USA_OK", {-97, 35}},   {"USA_OR", {-120, 44}}, {"USA_PA", {-79, 41}},
      {"USA_RI", {-72, 42}},   {"USA_SC", {-81, 34}},  {"USA_SD", {-102, 45}},
      {"USA_TN", {-87, 36}},   {"USA_TX", {-98, 31}},  {"USA_UT", {-112, 39}},
      {"USA_VA", {-78, 38}},   {"USA_VT", {-73, 45}},  {"USA_WA", {-120, 47}},
      {"USA_WI", {-90, 45}},   {"USA_WV", {-81, 38}},  {"USA_WYO", {-108, 43}},
      {"UZB", {64, 42}},       {"VAT", {12, 42}},      {"VCT", {-61, 13}},
      {"VEN", {-64, 7}},       {"VNM", {105, 21}},     {"VUT", {167, -15}},
      {"WSM", {-172, -14}},    {"XKX", {21, 43}},      {"YEM", {45, 15}},
      {"ZAF", {25, -30}},      {"ZMB", {26, -15}},     {"ZWE", {30, -19}}};
  return PLACES;
}

/// The height of a latitude on Miller's map of the world.
double millerHeight(double north) {
  // std::tan works in radians, the table in degrees.
  const double radians = north * std::numbers::pi / 180;
  // The equator gives tan(pi/4) = 1 and so height 0; the north is positive and the south its
  // mirror image. The factor 0.4 keeps the angle clear of a right angle even at a pole, where it
  // is 45 + 36 = 81 degrees and the height about 2.30, so the result stays finite for every
  // latitude.
  return 1.25 * std::log(std::tan(std::numbers::pi / 4 + 0.4 * radians));
}

}  // namespace

engine::Point Regions::getPoint(const std::string& regionCode) {
  // Both follow from millerHeight(): 83.5 north gives 1.979 and 76 south gives -1.682, which are
  // 3.661 apart. They belong to the picture of the map; one cut at other latitudes needs new
  // values. The table's latitudes, from -74 to 79, lie within these limits, so y stays between 0
  // and 1.
  constexpr double TOP = 1.979, HEIGHT = 3.661;  // the map runs from 83.5 north to 76 south
  const auto found = places().find(engine::toUpper(regionCode));
  // The place is copied, so both branches give a plain value.
  const Place place = found == places().end() ? ATLANTIC : found->second;
  // Longitude -180 becomes 0 and 180 becomes 1. The divisor must be a floating-point number,
  // because whole-number division would give 0 for nearly all places.
  const double x = (place.east + 180) / 360.0;
  // Moving the east by a whole width keeps neighbours across the date line together: "FJI" at 178
  // gets about -0.006 and "TON" at -175 gets 0.014. Subtracting from TOP makes y grow downwards.
  // For "AUS", x is 313 / 360 - 1, about -0.13, and y is (1.979 + 0.427) / 3.661, about 0.66.
  return {place.east > FARTHEST_EAST ? x - 1 : x, (TOP - millerHeight(place.north)) / HEIGHT};
}

// The order is that of the map's keys, by character code, in which an underscore follows the
// capitals: "AUT" comes before "AU_ACT". The point for unknown codes has no entry here. Each call
// builds a new list.
std::vector<std::string> Regions::codes() {
  std::vector<std::string> codes;
  for (const auto& [code, place] : places()) codes.push_back(code);
  return codes;
}

}  // namespace tarso
