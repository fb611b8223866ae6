#include "tools/assets/font/FontSubset.h"

#include <hb-subset.h>

#include <memory>
#include <stdexcept>

namespace assets {
namespace {

template <class T>
using Owned = std::unique_ptr<T, void (*)(T*)>;

}  // namespace

std::string subsetFont(const std::filesystem::path& file, std::u32string_view letters) {
  const Owned<hb_blob_t> content(hb_blob_create_from_file(file.c_str()), hb_blob_destroy);
  const Owned<hb_face_t> face(hb_face_create(content.get(), 0), hb_face_destroy);
  const Owned<hb_subset_input_t> wanted(hb_subset_input_create_or_fail(), hb_subset_input_destroy);
  for (const char32_t letter : letters) {
    hb_set_add(hb_subset_input_unicode_set(wanted.get()), letter);
  }
  const Owned<hb_face_t> subset(hb_subset_or_fail(face.get(), wanted.get()), hb_face_destroy);
  if (!subset) throw std::runtime_error("can't take letters out of " + file.string());
  const Owned<hb_blob_t> made(hb_face_reference_blob(subset.get()), hb_blob_destroy);
  unsigned length = 0;
  const char* data = hb_blob_get_data(made.get(), &length);
  return {data, length};
}

}  // namespace assets
