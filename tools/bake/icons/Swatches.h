#pragma once

#include "bake/kit/ArtBook.h"

#include <optional>

namespace sod::bake {

/// A piece of the block as it looks in the world; nothing for a tile that is no block.
std::optional<Canvas> BlockSwatch(const ArtBook& art, int tile);
/// A piece of the wall: larger and darker than a block's.
Canvas WallSwatch(const ArtBook& art, int wall);

} // namespace sod::bake
