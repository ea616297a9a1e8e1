#pragma once

#include "bake/kit/Canvas.h"
#include "bake/kit/Chance.h"

#include <optional>
#include <string_view>

namespace sod::bake {

class ArtBook;

struct Seedbed {
    const ArtBook& art;
    Spot size;
    Ramp ramp;
    /// Flowers and fruit; on rocks, what grows on top.
    std::optional<Ramp> accent;
    Dice dice;
};

/// Grows a picture of `bed.size` that stands on its bottom edge; nothing when there is no such motif.
std::optional<Canvas> GrowMotif(std::string_view motif, Seedbed bed);

} // namespace sod::bake
