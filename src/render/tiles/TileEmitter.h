// Spawning particles from a tile, on any drawing thread.
#pragma once

#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/state/TileSize.h"
#include "render/scene/SceneState.h"
#include "render/tiles/TileDrawInfo.h"

namespace sod {

using ParticleLock = std::unique_lock<std::recursive_mutex>;

/// The pools take no locks of their own, so the bands take turns at them.
inline ParticleLock LockParticles() {
    static std::recursive_mutex pools;
    return ParticleLock(pools);
}

/// A particle that has just been spawned. The pools stay locked for as long as it is held.
template <class Particle>
struct Spawned {
    Particle* operator->() const { return &particle; }

    ParticleLock lock;
    Particle& particle;
};

using SpawnedDust = Spawned<Dust>;
using SpawnedGore = Spawned<Gore>;

/// The cell that is being drawn, as a source of particles. Places are pixels from its top left corner.
struct TileEmitter {
    explicit TileEmitter(const TileDrawInfo& draw)
        : x(draw.x), y(draw.y), type(draw.typeCache), frameX(draw.tileCache.frameX()), frameY(draw.tileCache.frameY()),
          random(draw._rand) {}

    bool OneIn(int chances) const { return random.Next(chances) == 0; }
    /// For what has that chance in every tick, where nothing else repeats it for each tick of the frame.
    bool OneInTicks(int chances) const { return random.Next(chances) < Main::ticksInFrame; }
    bool IsFrame(int wantedX, int wantedY) const { return frameX == wantedX && frameY == wantedY; }
    Vector2 At(int offsetX, int offsetY) const { return {x * kTileSize + offsetX, y * kTileSize + offsetY}; }

    SpawnedDust DustIn(Rectangle box, int dustType, int alpha = 0, float scale = 1, Color color = {}) const {
        return {LockParticles(),
                Dust::NewDustDirect(At(box.X, box.Y), box.Width, box.Height, dustType, 0, 0, alpha, color, scale)};
    }

    SpawnedDust DustInCell(int dustType, int alpha = 0, float scale = 1, Color color = {}) const {
        return DustIn({0, 0, 16, 16}, dustType, alpha, scale, color);
    }

    /// Gore that is scattered a little, as most is.
    static SpawnedGore LooseGore(Vector2 position, Vector2 velocity, int goreType, float scale = 1) {
        return {LockParticles(), Gore::NewGoreDirect(position, velocity, goreType, scale)};
    }

    static SpawnedGore ExactGore(Vector2 position, Vector2 velocity, int goreType, float scale = 1) {
        return {LockParticles(), Gore::NewGorePerfect(position, velocity, goreType, scale)};
    }

    int x;
    int y;
    int type;
    int frameX;
    int frameY;
    UnifiedRandom& random;
};

/// Smoke, bubbles, fog and leaves, which come from invisible tiles too.
void EmitAmbientParticles(const TileEmitter& tile, int leafFrequency);

} // namespace sod
