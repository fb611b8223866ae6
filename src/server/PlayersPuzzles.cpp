#include "server/PlayersPuzzles.h"

#include <cmath>

#include "server/PuzzleCodes.h"
#include "server/SentPictures.h"
#include "utils/SafeIds.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

constexpr std::size_t LARGEST_PUZZLE = 500'000;
constexpr std::size_t MOST_MEMBERS = 1000;  // more would hold up everybody
constexpr std::size_t MOST_OPINIONS = 1000;
constexpr double BEST_RATING = 5;

std::string puzzleFile(const std::string& code) { return "puzzles/" + code + ".json"; }
std::string opinionsFile(const std::string& code) { return "opinions/" + code + ".json"; }

std::optional<Json> readObject(const KeptFiles& kept, const std::string& name) {
  const auto text = kept.read(name);
  auto content = text ? engine::parseJson(*text) : std::nullopt;
  return content && content->is_object() ? std::move(content) : std::nullopt;
}

/// There is something to play: pieces, or a picture to be cut.
bool isPuzzle(const Json& puzzle) {
  const Json& pieces = member(puzzle, "tileGroups");
  const Json& answers = member(member(puzzle, "gameModel"), "answers");
  const bool hasPieces = pieces.is_array() && !pieces.empty();
  const bool hasAnswers = answers.is_array() && !answers.empty();
  return hasPieces || hasAnswers || member(puzzle, "images_url").is_string();
}

}  // namespace

ServerReply PlayersPuzzles::create(const ServerRequest& request, const std::string& sharePage) {
  const std::string text = request.field("puzzle");
  if (text.size() > LARGEST_PUZZLE) return ServerReply::refusal(413, "The puzzle is too large");
  auto puzzle = engine::parseJson(text, MOST_MEMBERS);
  if (!puzzle || !isPuzzle(*puzzle)) return ServerReply::refusal(400, "This is no puzzle");
  Json pictures = member(*puzzle, "images_url");
  const bool isPhotoJigsaw = !pictures.is_null();
  if (pictures.is_string() && pictures.get<std::string>().starts_with('/')) {
    (*puzzle)["images_url"] = pictures = pictures.get<std::string>().substr(1);
  }
  if (isPhotoJigsaw &&
      !(pictures.is_string() && SentPictures::isName(pictures.get<std::string>()))) {
    return ServerReply::refusal(400, "The pictures lie elsewhere");
  }
  // Games would load its pictures from any address that stands there.
  puzzle->erase("imagesUrl");
  const std::string code = newCode(isPhotoJigsaw);
  (*puzzle)["code"] = code;
  if (!kept_.write(puzzleFile(code), engine::writeJson(*puzzle))) {
    return ServerReply::refusal(507, "There is no room");
  }
  return ServerReply::of(
      {{"code", code}, {"link", sharePage + code}, {"modified", std::floor(request.now)}});
}

std::string PlayersPuzzles::newCode(bool isPhotoJigsaw) {
  const auto kind = isPhotoJigsaw ? PuzzleCodes::Kind::PhotoJigsaw : PuzzleCodes::Kind::Word;
  for (;;) {
    std::string code =
        PuzzleCodes::make(kind, [this](unsigned count) { return chance_() % count; });
    if (!kept_.exists(puzzleFile(code))) return code;
  }
}

std::optional<Json> PlayersPuzzles::find(const std::string& code,
                                         const std::string& pictures) const {
  if (!isSafeId(code)) return std::nullopt;
  auto puzzle = readObject(kept_, puzzleFile(PuzzleCodes::nameOf(code)));
  if (!puzzle) return std::nullopt;
  puzzle->erase("imagesUrl");  // earlier servers kept it
  (*puzzle)["code"] = code;
  const Json& path = member(*puzzle, "images_url");
  if (path.is_string()) {
    const std::string folder = path.get<std::string>();
    (*puzzle)["images_url"] = pictures + folder + (folder.ends_with('/') ? "" : "/");
  }
  return puzzle;
}

ServerReply PlayersPuzzles::rate(const ServerRequest& request, bool isAdmin) {
  const std::string privacy = request.field("privacy");
  const double rating = engine::toNumber(request.field("rating"));
  const double weighting = engine::toNumber(request.field("weighting"));
  const bool isRating = rating >= 1 && rating <= BEST_RATING;
  if (!isRating && !request.field("rating").empty()) {
    return ServerReply::refusal(400, "This is no rating");
  }
  Json opinion = {{"time", std::floor(request.now)}};
  if (isRating) opinion["rating"] = rating;
  opinion["weighting"] = isAdmin && weighting > 1 ? weighting : 1;
  if (isAdmin && !privacy.empty()) opinion["privacy"] = privacy;
  return keepOpinion(request, "ratings", std::move(opinion));
}

ServerReply PlayersPuzzles::report(const ServerRequest& request) {
  return keepOpinion(request, "reports", {{"time", std::floor(request.now)}});
}

/// Of a puzzle that the server dealt as well. The oldest go when there are too many.
ServerReply PlayersPuzzles::keepOpinion(const ServerRequest& request, const char* kind,
                                        Json opinion) {
  const std::string code = PuzzleCodes::nameOf(request.field("code"));
  const bool isKnown =
      isSafeId(code) && (PuzzleCodes::readDealt(code) || kept_.exists(puzzleFile(code)));
  if (!isKnown) return ServerReply::unknown("puzzle");
  Json opinions = readObject(kept_, opinionsFile(code)).value_or(Json::object());
  Json& list = opinions[kind];
  if (!list.is_array()) list = Json::array();
  if (list.size() >= MOST_OPINIONS) list.erase(list.begin());
  list.push_back(std::move(opinion));
  if (!kept_.write(opinionsFile(code), engine::writeJson(opinions))) {
    return ServerReply::refusal(507, "There is no room");
  }
  return ServerReply::of(Json::object());
}

}  // namespace tarso
