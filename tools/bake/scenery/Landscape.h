#pragma once

#include "bake/kit/ArtBook.h"

namespace sod::bake {

/// One layer of a surface backdrop, which repeats sideways. `scenery` and `depth` name lines of surface.art; `ground`
/// is the row that lies level with the player.
Canvas DrawLandscape(const ArtBook& art, const Entry& user, std::string_view scenery, std::string_view depth,
                     int ground, std::uint32_t seed);

/// The daytime sky from the zenith down, for the game to tint by the hour.
Canvas DrawSkyGradient(int width, int height, int horizon);

} // namespace sod::bake
