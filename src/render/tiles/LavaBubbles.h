#pragma once

#include "base/random/UnifiedRandom.h"
#include "content/ids/DustID.h"
#include "game/entities/Dust.h"
#include "game/state/TileSize.h"

namespace sod {

inline constexpr int kMaxLavaBubbles = 200;

/// A bubble that drifts within the lava of a cell.
inline void SpawnLavaBubble(int x, int y) {
    Dust::NewDust(Vector2(x * kTileSize, y * kTileSize), 16, 16, DustID::Lava, 0, 0, 0, Color::White);
}

/// A drop that leaps out of lava, now and then a long way.
inline void SpawnLavaSpurt(Vector2 position, UnifiedRandom& random) {
    Dust& drop = Dust::NewDustDirect(position, 16, 8, DustID::Lava, 0, 0, 50, Color::White, 1.5f);
    drop.velocity *= Vector2(1.6f, 0.8f);
    drop.velocity.Y -= 0.1f * random.Next(1, 7);
    if (random.Next(10) == 0) {
        drop.velocity.Y *= random.Next(2, 5);
    }
    drop.noGravity = true;
}

} // namespace sod
