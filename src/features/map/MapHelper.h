#pragma once

namespace sod::MapHelper {

/// How many kinds of thing a map cell can show.
int LookupCount();
/// The lookup index of one variant of a tile type.
int TileToLookup(int tileType, int option);

} // namespace sod::MapHelper
