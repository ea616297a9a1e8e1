#pragma once

#include "bake/kit/ArtBook.h"

#include <optional>

namespace sod::bake::objects {

/// The icon of an item that places an object: the object itself, made smaller if it is large. Nothing where
/// assets/art/objects does not draw the tile.
std::optional<Canvas> PlacedIcon(const ArtBook& art, int item, int tile);

} // namespace sod::bake::objects
