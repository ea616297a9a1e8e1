// The light that tiles give off.
#pragma once

#include "base/random/FastRandom.h"
#include "game/world/tiles/Tile.h"

namespace sod::TileLights {

// The glowing mosses, whose blocks, bricks, tufts and walls all shine alike.
inline constexpr Vector3 kLavaMoss{0.25f, 0.1f, 0.0f};
inline constexpr Vector3 kKryptonMoss{0.0f, 0.25f, 0.0f};
inline constexpr Vector3 kXenonMoss{0.0f, 0.16f, 0.34f};
inline constexpr Vector3 kArgonMoss{0.3f, 0.0f, 0.17f};
inline constexpr Vector3 kVioletMoss{0.3f, 0.0f, 0.35f};

/// The light of an active tile; none for one that is switched off. Flames draw their flicker from `random`.
Vector3 LightOf(Tile tile, int x, int y, FastRandom& random);

/// The light of a type that always shines the same; none for any other.
Vector3 SteadyLight(int type);
/// The light of a lit candle, chandelier, lantern, lamp or candelabra, by its style.
Vector3 FurnitureFlame(int type, int style);

/// Swings slowly, from 15 upward.
float Pulse();
/// The colour that cycles through the rainbow.
Vector3 Disco();
Vector3 DemonFlame();
Vector3 FallingLava(float brightness, FastRandom& random);

} // namespace sod::TileLights
