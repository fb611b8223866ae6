/*
 * Loads a library as a chain of jobs: one opens the archive and parses its description, then one
 * for each page reads and decodes the picture. After each job a callback turns the result into
 * textures and symbols and asks for the next page. When the pages run out, the movies are added
 * and the library is handed over. The first failure ends the chain, and each callback holds the
 * load so that it lives until then.
 */
#include "engine/movies/LibraryLoad.h"

#include "engine/base/Error.h"
#include "engine/data/Jobs.h"
#include "engine/data/Zip.h"
#include "engine/loading/PictureData.h"
#include "engine/movies/LibraryDescription.h"

namespace engine {
namespace {

std::optional<std::string> textIn(const Zip& zip, const std::string& name) {
  const std::optional<Bytes> bytes = zip.read(name);
  if (!bytes) return std::nullopt;
  return std::string(bytes->begin(), bytes->end());
}

/// What the work answered, or why it could not.
template <class Value>
struct Outcome {
  Value value;
  std::string error;
};

// An exception ends here and becomes a text, with the value left as it was built. Callers take an
// empty value for failure, so the work must answer something that can be empty, such as a pointer
// or an optional.
template <class Work>
auto attempt(Work work) {
  Outcome<decltype(work())> outcome;
  try {
    outcome.value = work();
  } catch (const std::exception& error) {
    outcome.error = error.what();
  }
  return outcome;
}

}  // namespace

/// The opened archive; read by one thread at a time.
struct LibraryLoad::Source {
  Zip zip;
  LibraryDescription description;
  const LibraryDescription::Group* group;

  static std::shared_ptr<Source> open(const Files& files, const std::string& file,
                                      double pixelsAPoint) {
    std::optional<Zip> zip = Zip::open(files, file);
    if (!zip) throw Error("can't read " + file);
    const std::optional<std::string> version = textIn(*zip, "version");
    // A wrong version is told before a missing library.json, since the layout of another version
    // may differ.
    if (version && *version != "2")
      throw Error("Zip is version " + *version + " but the code needs 2");
    const std::optional<std::string> json = textIn(*zip, "library.json");
    if (!json) throw Error("library.json missing from zip");
    if (!version) throw Error("version missing from zip");
    const auto source = std::make_shared<Source>(
        Source{std::move(*zip), LibraryDescription::parse(*json), nullptr});
    // Points into the source's own description, so it is set once that has its final place.
    source->group = &source->description.groupFor(pixelsAPoint);
    return source;
  }

  PictureData read(const LibraryDescription::Page& page) const {
    std::optional<std::string> file = textIn(zip, page.file);
    if (!file) throw Error("Expected an atlas '" + page.file + "', but it wasn't in the zip");
    std::optional<PictureData> picture = PictureData::decode(std::move(*file));
    if (!picture) throw Error("can't decode the atlas " + page.file);
    return std::move(*picture);
  }
};

LibraryLoad::LibraryLoad(const Files& files, std::string file, double pixelsAPoint)
    : files_(files), file_(std::move(file)), pixelsAPoint_(pixelsAPoint) {}

void LibraryLoad::start() {
  library_ = make<AnimationLibrary>();
  // The job gets copies and so never touches the load itself.
  const auto open = [files = files_, file = file_, density = pixelsAPoint_] {
    return attempt([&] { return Source::open(files, file, density); });
  };
  Jobs::instance().run(open, [self = share(this)](const Outcome<std::shared_ptr<Source>>& opened) {
    if (!opened.value) return self->fail(opened.error);
    self->source_ = opened.value;
    self->readPage(0);
  });
}

// Works as a loop over the pages, with a job between one round and the next.
void LibraryLoad::readPage(std::size_t index) {
  if (cancelled_) return;
  if (index == source_->group->pages.size()) {
    for (const auto& [name, movie] : source_->description.movies) library_->addMovie(name, movie);
    source_.reset();
    loaded.dispatch(library_);
    return;
  }
  const LibraryDescription::Page& page = source_->group->pages[index];
  // The page is a part of the source. The job holds the source itself, and source_ keeps it for
  // the callback.
  const auto read = [source = source_, &page] {
    return attempt([&] { return std::make_optional(source->read(page)); });
  };
  Jobs::instance().run(
      read, [self = share(this), &page, index](const Outcome<std::optional<PictureData>>& picture) {
        if (self->cancelled_) return;
        if (!picture.value) return self->fail(picture.error);
        const auto texture = picture.value->createTexture(page.scale);
        for (const auto& symbol : page.symbols) {
          self->library_->addImage(symbol.name, texture->part(symbol.area), symbol.origin.x,
                                   symbol.origin.y);
        }
        // Asked for only now, so a single job reads the archive and one decoded page is held at a
        // time.
        self->readPage(index + 1);
      });
}

void LibraryLoad::fail(const std::string& reason) {
  // The archive is let go even when nobody is told.
  source_.reset();
  if (!cancelled_) failed.dispatch(reason);
}

}  // namespace engine
