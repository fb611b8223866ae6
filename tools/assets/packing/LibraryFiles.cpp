#include "tools/assets/packing/LibraryFiles.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "tools/assets/library/Library.h"

namespace assets {
namespace {

constexpr double UNLISTED_SIZE = 32;     // stand-in for a movie's own symbol
constexpr double LARGEST_STAND_IN = 64;  // where the list gives only an upper bound
/// A page holds no longer one at scale 3; taller movies have several.
constexpr double LONGEST_SYMBOL = 640;

/// One library as sources and stand-ins, before anything is drawn.
class LibraryPlan {
 public:
  LibraryPlan(Commission& commission, std::string name)
      : commission_(commission), name_(std::move(name)) {}

  // The first asset stays when a name comes twice.
  void add(const Asset& asset) { assets_.emplace(asset.name, asset); }

  void commission() {
    for (const auto& [name, asset] : assets_) {
      if (asset.kind == Asset::Kind::image) {
        addSymbol(name, asset.size);
      } else {
        addMovie(asset);
      }
    }
    // Built after the loop, because addSymbol() and addMovie() fill settings_ and the maps of
    // sources as they go.
    Product product{.sources = commission_.colourSources(), .settings = settings_};
    for (const char* folder : {"at1", "at2", "at3"}) {
      product.files.push_back(commission_.edition.folder + "/atlases/" + folder + "/" + name_ +
                              ".zip");
    }
    for (const auto& [name, symbol] : symbols_) {
      if (!symbol.source.empty()) product.sources.push_back(symbol.source);
    }
    for (const auto& [name, source] : movieSources_) product.sources.push_back(source);
    // The copy outlives the map of plans in addLibraryFiles(). Only commission_ stays a reference,
    // so the Commission itself must still be there when make() runs.
    product.make = [plan = *this] { return plan.make(); };
    commission_.workshop.add(std::move(product));
  }

 private:
  struct Symbol {
    std::filesystem::path source;  // empty for a stand-in
    ListedSize size;               // of a stand-in
  };

  void addSymbol(const std::string& name, ListedSize size) {
    if (symbols_.contains(name)) return;
    const std::filesystem::path shared = "symbols";
    // The most particular drawing wins: the edition's, then the library's, then the common one.
    for (const std::filesystem::path& folder :
         {shared / commission_.edition.name, shared / name_, shared}) {
      const std::filesystem::path source = commission_.find(folder / (name + ".svg"));
      if (source.empty()) continue;
      symbols_[name].source = source;
      return;
    }
    if (size.fit == ListedSize::Fit::none)
      size = {ListedSize::Fit::free, UNLISTED_SIZE, UNLISTED_SIZE};
    // Only the width counts here: a bound of 100 by 20 gives a sheet of 64 by 64, and one of 40 by
    // 90 gives 40 by 40.
    if (size.fit == ListedSize::Fit::within)
      size.width = size.height = std::min(size.width, LARGEST_STAND_IN);
    size.height = std::min(size.height, LONGEST_SYMBOL);
    symbols_[name].size = size;
    settings_ += name + ' ' + std::to_string(size.width) + ' ' + std::to_string(size.height) + '\n';
    commission_.standIns.add(name_, name);
  }

  void addMovie(const Asset& asset) {
    const std::filesystem::path folder = "movies", file = asset.name + ".txt";
    std::filesystem::path source = commission_.find(folder / commission_.edition.name / file);
    if (source.empty()) source = commission_.find(folder / file);
    if (!source.empty()) {
      movieSources_[asset.name] = source;
      // The movie decides which symbols are needed, even ones that the list does not name.
      for (const std::string& symbol : Movie::read(source).symbols())
        addSymbol(symbol, listedSize(symbol));
      return;
    }
    commission_.standIns.add(name_, asset.name);
    settings_ += asset.name + ' ' + std::to_string(asset.frames);
    // Its own symbols are placed by their corner, those of the list by their registration point.
    const Point zero =
        asset.registrationPoint(asset.size.width, asset.size.height).value_or(Point{});
    // With a registration point of (50, 30) the sheet starts at (-50, -30), which puts that point
    // on the movie's zero.
    const Movie::Pose corner{.x = -zero.x, .y = -zero.y};
    std::vector<Movie::Layer> layers;
    for (const std::string& layer :
         asset.layers.empty() ? std::vector<std::string>{"all"} : asset.layers) {
      const bool listed = assets_.contains(layer);
      // A layer that is no asset gets a symbol of the movie's own: layer "arm" of movie "bear"
      // becomes "bear_arm", and without listed layers there is just "bear_all".
      const std::string symbol = listed ? layer : asset.name + "_" + layer;
      addSymbol(symbol, listed ? listedSize(layer) : asset.size);
      layers.push_back({layer, {{.symbol = symbol, .pose = listed ? Movie::Pose{} : corner}}});
      settings_ += ' ' + layer;
    }
    settings_ += '\n';
    standInMovies_.emplace(asset.name, Movie(std::max(1, asset.frames), std::move(layers)));
  }

  ListedSize listedSize(const std::string& symbol) const {
    const auto asset = assets_.find(symbol);
    return asset == assets_.end() ? ListedSize{} : asset->second.size;
  }

  std::vector<std::string> make() const {
    Library library;
    for (const auto& [name, symbol] : symbols_) {
      const auto asset = assets_.find(name);
      // A symbol outside the list has its zero at the corner, which the corner pose in addMovie()
      // counts on. For a listed one, nullopt means that the list gives no point.
      const auto registrationPoint = [&](double width, double height) {
        return asset == assets_.end() ? std::optional(Point{})
                                      : asset->second.registrationPoint(width, height);
      };
      if (symbol.source.empty()) {
        const auto [fit, width, height] = symbol.size;
        const Point origin =
            registrationPoint(width, height).value_or(Point{width / 2, height / 2});
        library.addSymbol(
            name, Drawing::standIn(name, width, height, origin, "LIGHT_BLUE", commission_.palette),
            origin);
        continue;
      }
      Drawing drawing = Drawing::fromSvg(symbol.source, name, commission_.palette);
      const std::optional<Point> listed = registrationPoint(drawing.width(), drawing.height());
      const std::optional<Point> origin = drawing.origin() ? drawing.origin() : listed;
      if (!origin) throw std::runtime_error(symbol.source.string() + " needs a data-origin");
      library.addSymbol(name, std::move(drawing), *origin);
    }
    for (const auto& [name, source] : movieSources_) library.addMovie(name, Movie::read(source));
    for (const auto& [name, movie] : standInMovies_) library.addMovie(name, movie);
    // One result for each of the at1, at2 and at3 files, in that order.
    return library.pack({{1}, {1, 2}, {1, 3}});
  }

  Commission& commission_;
  std::string name_;
  std::map<std::string, Asset> assets_;
  std::map<std::string, Symbol> symbols_;
  std::map<std::string, std::filesystem::path> movieSources_;
  std::map<std::string, Movie> standInMovies_;
  std::string settings_;
};

}  // namespace

void addLibraryFiles(Commission& commission, const std::vector<Asset>& assets) {
  std::map<std::string, LibraryPlan> plans;
  for (const Asset& asset : assets) {
    if (asset.kind != Asset::Kind::image && asset.kind != Asset::Kind::movie) continue;
    plans.try_emplace(asset.place, commission, asset.place).first->second.add(asset);
  }
  for (auto& [name, plan] : plans) {
    try {
      plan.commission();
    } catch (const std::exception& error) {
      // Told when its turn comes, so that everything else is made all the same.
      commission.workshop.add(
          {.files = {name},
           .make = [error = std::runtime_error(error.what())]() -> std::vector<std::string> {
             throw error;
           }});
    }
  }
}

}  // namespace assets
