// What a host knows of whoever plays there, for those who decide whose something is.
#pragma once

#include "base/math/Vector2.h"
#include "game/state/TileSize.h"

namespace sod::Netplay {

/// How far from a player the host takes their word on what is there. It is far more than an arm's length, for a slow
/// line shows players where they were some time ago.
inline constexpr float kBeside = 300 * kTileSize;
/// Whether a player may have their hands in what is there.
bool IsBeside(int player, Vector2 place);

} // namespace sod::Netplay
