/*
 * Throws up three to six puffs of gore and ten wisps of dust at one place, which drift apart with
 * random velocities taken from one flat ellipse.
 */
#include "game/particles/PoofOfSmoke.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "game/entities/Dust.h"
#include "game/entities/DustPool.h"
#include "game/entities/Gore.h"
#include "game/entities/GorePool.h"
#include "game/state/GameRandom.h"

namespace sod::Utils {
namespace {

constexpr int kDustCount = 10;

/// Smoke spreads sideways more than it rises.
Vector2 RandomDrift() {
    // The edge of the ellipse, not its inside: at most 1.4 sideways and 0.49 up or down.
    return Main::rand().NextVector2CircularEdge(2, 0.7f) * 0.7f;
}

} // namespace

void PoofOfSmoke(Vector2 position) {
    const int goreCount = Main::rand().Next(3, 7);
    for (int i = 0; i < goreCount; i++) {
        const Vector2 drift = RandomDrift();
        Gore& smoke = Main::gore[Gore::NewGore(position, drift, GoreID::Puff1 + Main::rand().Next(3))];
        smoke.scale = 0.7f;
        smoke.velocity *= 0.5f;
    }
    for (int i = 0; i < kDustCount; i++) {
        Dust& wisp = Main::dust[Dust::NewDust(position, 14, 14, DustID::Cloud, 0, 0, 100, {}, 1.5f)];
        wisp.position += Vector2(5, 5);
        // Replaces the velocity that NewDust gave. The next line keeps between half and all of it.
        wisp.velocity = RandomDrift();
        wisp.velocity *= Main::rand().NextFloat() * 0.5f + 0.5f;
    }
}

} // namespace sod::Utils
