#pragma once

#include "bake/kit/Canvas.h"

#include <memory>
#include <optional>
#include <string>

namespace sod::bake {

/// One character drawn in white; its alpha is the coverage.
struct Letter {
    Canvas picture;
    int left = 0;   ///< from the pen to the picture's left edge
    int ascent = 0; ///< from the baseline up to the picture's top edge
    float advance = 0;
};

/// An installed outline font at one size.
class Typeface {
public:
    /// `file` is relative to the system's TrueType folder. `boldness` thickens strokes, in 64ths of a pixel, and
    /// `tightness` is how much of that takes no room on the line.
    Typeface(const std::string& file, int pixelSize, int boldness = 0, int tightness = 0);
    ~Typeface();

    /// Nothing when the font lacks the character.
    std::optional<Letter> Render(char32_t character) const;
    /// Writes a line of ASCII text with its pen starting at `baseline`.
    void Write(Canvas& canvas, Spot baseline, std::string_view text, Rgba color) const;

private:
    struct Handles;
    std::unique_ptr<Handles> handles_;
    int boldness_;
    int tightness_;
};

} // namespace sod::bake
