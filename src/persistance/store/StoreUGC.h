#pragma once

#include "persistance/store/PersistentData.h"

namespace tarso {

/// What the player did with puzzles made by players, his own included. Timestamps are milliseconds
/// since 1970. Lists hold objects {code, timestamp, ...}, oldest first, each code once.
class StoreUGC : public PersistentData {
 public:
  static StoreUGC& instance();

  // How a shuffled puzzle ended.
  static constexpr int IN_PROGRESS = 0;
  static constexpr int COMPLETE = 1;
  static constexpr int ABANDONED = 2;

  engine::Json getRecentTop5();
  void addRecentTop5(const std::string& code, double timestamp);
  bool hasCompletedTop5Puzzle(const std::string& code);

  engine::Json getRecentlyCreated();
  void addRecentlyCreated(const std::string& code, double timestamp, const std::string& clue = {},
                          const std::string& imagesUrl = {});
  std::string getRecentlyCreatedToString();  ///< for the player to read

  engine::Json getRecentlyReported();
  void addRecentlyReported(const std::string& code, double timestamp);
  bool hasReportedUGCPuzzle(const std::string& code);

  engine::Json getRecentlyRated();
  void addRecentlyRated(const std::string& code, double timestamp);
  bool hasRatedUGCPuzzle(const std::string& code);

  engine::Json getRecentShuffles();
  /// Also counts it, when it comes from the daily shuffle and is new.
  void addRecentlyPlayedShufflePuzzle(const std::string& code, double timestamp,
                                      const std::string& clue = {},
                                      const std::string& gameModeCode = {},
                                      const std::string& referer = {});
  void updateCompleteStatusOnRecentlyPlayedShufflePuzzle(const std::string& code,
                                                         int completeStatus);
  bool hasPlayedShufflePuzzle(const std::string& code);

  int getNumPlayedShuffles();
  void setNumPlayedShuffles(int shuffles, double timestamp);
  int getBonusPlayCredits();
  void setBonusPlayCredits(int credits, double timestamp);

  bool hasPlayedUrated();
  void setHasPlayedUrated();
  bool isUnratedPuzzleTester();
  void setAsUnratedPuzzleTester(double timestamp);

  StoreUGC() : PersistentData("ugc") {}

 protected:
  void init() override;

 private:
  struct List;
  static const List TOP5, CREATED, REPORTED, RATED, SHUFFLES;

  engine::Json get(const List& list);
  void set(const List& list, engine::Json entries);
  bool holds(const List& list, const std::string& code);
  /// False when the code was listed already.
  bool add(const List& list, engine::Json entry);
};

}  // namespace tarso
