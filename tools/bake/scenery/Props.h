#pragma once

#include "bake/kit/Canvas.h"
#include "bake/kit/Chance.h"

#include <optional>
#include <string_view>

namespace sod::bake {

struct PropColors {
    Ramp body;
    Ramp trunk;
    std::optional<Ramp> snow;
};

/// Something that stands in a backdrop, `height` pixels tall, with its foot at the bottom centre and no outline.
/// Nothing when there is no such shape.
std::optional<Canvas> DrawProp(std::string_view shape, int height, const PropColors& colors, Dice& dice);

} // namespace sod::bake
