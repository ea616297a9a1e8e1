#pragma once

#include "bake/kit/Typeface.h"

namespace sod::bake {

/// An installed Japanese font that was drawn in dots.
class DotFont {
public:
    /// `name` is that of a file in the system's folder of such fonts, without its ending.
    explicit DotFont(const std::string& name);
    ~DotFont();

    /// A letter one pixel to the dot. Nothing when the font lacks it.
    std::optional<Letter> Render(char16_t character) const;

private:
    struct Handles;
    std::unique_ptr<Handles> handles_;
};

} // namespace sod::bake
