#pragma once

#include "bake/objects/Drawing.h"

namespace sod::bake::objects {

/// The piece `slot.NAME` in the look's ramps, with what its material does to it and an outline.
Canvas DressedPiece(const ArtBook& art, std::string_view name, const Look& look);

} // namespace sod::bake::objects
