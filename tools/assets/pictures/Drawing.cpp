#include "tools/assets/pictures/Drawing.h"

#include <librsvg/rsvg.h>

#include <cmath>
#include <memory>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

#include "tools/ReadFile.h"

namespace assets {

Drawing Drawing::fromSvg(const std::filesystem::path& file, const std::string& name,
                         const Palette& palette) {
  const std::string source = tools::readFile(file);
  // The parser knows only the text, so the path is put in front of its message here.
  try {
    return fromSvgText(source, name, palette);
  } catch (const std::exception& error) {
    throw std::runtime_error(file.string() + ": " + error.what());
  }
}

Drawing Drawing::fromSvgText(const std::string& source, const std::string& name,
                             const Palette& palette) {
  pugi::xml_document document;
  const pugi::xml_parse_result result = document.load_string(source.c_str());
  if (!result) throw std::runtime_error(result.description());
  const pugi::xml_node root = document.child("svg");

  Drawing drawing;
  double left = 0, top = 0;
  // A document without an svg root ends here too: pugixml then gives an empty text, which fails to
  // read. The four numbers need spaces between them, as a comma stops the stream.
  std::istringstream box(root.attribute("viewBox").value());
  if (!(box >> left >> top >> drawing.width_ >> drawing.height_) || drawing.width_ <= 0 ||
      drawing.height_ <= 0) {
    throw std::runtime_error("viewBox=\"0 0 WIDTH HEIGHT\" expected");
  }
  if (const pugi::xml_attribute attribute = root.attribute("data-origin")) {
    Point origin;
    std::istringstream point(attribute.value());
    if (!(point >> origin.x >> origin.y)) throw std::runtime_error("data-origin=\"X Y\" expected");
    drawing.origin_ = origin;
  }
  // A missing attribute gives 1, while text that is no number gives 0 and is refused below.
  drawing.enlarged_ = root.attribute("data-enlarged").as_int(1);
  if (drawing.enlarged_ < 1) throw std::runtime_error("data-enlarged=\"TIMES\" expected");
  drawing.svg_ = palette.recolour(source, name);
  return drawing;
}

Drawing Drawing::standIn(const std::string& name, double width, double height, Point origin,
                         const std::string& colour, const Palette& palette) {
  constexpr double ARM = 3, LETTER_HEIGHT = 7, LETTER_WIDTH = 3.4;
  const std::string& ink = palette.hex("BLACK");

  Drawing drawing;
  drawing.width_ = width;
  drawing.height_ = height;
  std::ostringstream svg;
  svg << "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 " << width << ' ' << height
      << "\">"
      << "<rect width=\"100%\" height=\"100%\" fill=\"" << palette.hex(colour) << "\"/>"
      << "<path d=\"M" << origin.x - ARM << ' ' << origin.y << 'h' << 2 * ARM << 'M' << origin.x
      << ' ' << origin.y - ARM << 'v' << 2 * ARM << "\" stroke=\"" << ink
      << "\" stroke-width=\"0.5\"/>";
  // Room is reckoned at 3.4 points a letter: a name of 6 letters needs 20.4 points of width, and
  // every name needs 14 of height.
  if (double(name.size()) * LETTER_WIDTH <= width && height >= 2 * LETTER_HEIGHT) {
    svg << "<text x=\"" << width / 2 << "\" y=\"" << height - LETTER_HEIGHT / 2
        << "\" text-anchor=\"middle\" font-family=\"PT Sans Narrow\" font-size=\"" << LETTER_HEIGHT
        << "\" fill=\"" << ink << "\">" << name << "</text>";
  }
  svg << "</svg>";
  drawing.svg_ = svg.str();
  return drawing;
}

Pixels Drawing::render(int pixelsPerPoint) const {
  // Rounded up, so that no part of a pixel is lost: 10.25 points at scale 2 give 21 pixels, and
  // the drawing is stretched a little to fill them.
  return render(static_cast<int>(std::ceil(width_ * pixelsPerPoint)),
                static_cast<int>(std::ceil(height_ * pixelsPerPoint)));
}

Pixels Drawing::render(int pixelWidth, int pixelHeight) const {
  GError* error = nullptr;
  const auto fail = [&]() {
    const std::string message = error->message;
    g_error_free(error);
    throw std::runtime_error(message);
  };
  const std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> handle(
      rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg_.data()), svg_.size(), &error),
      g_object_unref);
  if (!handle) fail();
  Pixels pixels(pixelWidth, pixelHeight);
  pixels.draw([&](cairo_t* context) {
    // The two factors differ when the picture is stretched. The page stays in points, since
    // librsvg by default keeps the proportions of a drawing inside a page of another shape.
    cairo_scale(context, pixelWidth / width_, pixelHeight / height_);
    const RsvgRectangle page{0, 0, width_, height_};
    // fail() throws through Pixels::draw(), which frees the cairo objects and passes the exception
    // on.
    if (!rsvg_handle_render_document(handle.get(), context, &page, &error)) fail();
  });
  return pixels;
}

}  // namespace assets
