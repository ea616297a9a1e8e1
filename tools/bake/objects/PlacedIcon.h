#pragma once

#include "bake/kit/ArtBook.h"

namespace sod::bake::objects {

/// The icon of an item that places an object: the object itself, made smaller if it is large. It must have a line in
/// assets/art/objects.
Canvas PlacedIcon(const ArtBook& art, int item, int tile);

} // namespace sod::bake::objects
