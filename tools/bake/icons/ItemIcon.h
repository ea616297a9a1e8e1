#pragma once

#include "bake/icons/Easel.h"
#include "bake/icons/ItemFacts.h"

namespace sod::bake {

/// The line for "Name@Tile" in the catalogue of the item's kind, else among the odds and ends. A block may have none.
const Entry* LineOf(const ArtBook& art, int type, const ItemFacts& facts);

/// The item's icon, outline included. `take` is that of `Subject`.
Canvas PaintItem(const ArtBook& art, const Easel& easel, int type, const ItemFacts& facts, int take);

} // namespace sod::bake
