// The spray of sparks above a firework fountain that has been set off.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

// How the sparks of one fountain type are shaped. The defaults serve the types that SprayOf does
// not name.
struct Spray {
    /// The angle over which the sparks fan out.
    float spread = MathHelper::PiOver2;
    /// How much of a spark's own scatter remains.
    float scatter = 0.5f;
    // Multiplies a spark's final velocity on each axis, so the default makes the spray twice as
    // tall.
    Vector2 stretch{1.0f, 2.0f};
};

// Red keeps the full fan but halves its width. Blue makes a tight, tall jet with little scatter.
Spray SprayOf(int type) {
    switch (type) {
    case ProjectileID::FireworkFountainRed:
        return {.stretch = {0.5f, 2.0f}};
    case ProjectileID::FireworkFountainBlue:
        return {.spread = MathHelper::PiOver4, .scatter = 0.1f, .stretch = {1.0f, 2.5f}};
    default:
        return {};
    }
}

// Drawn anew for each spark, so one fountain can mix colours. The rainbow relies on five dust ids
// in a row, starting at Fireworks.
int PickSpark(int type) {
    switch (type) {
    case ProjectileID::FireworkFountainRed:
        return OneIn(5) ? DustID::FireworksYellow : DustID::Fireworks;
    case ProjectileID::FireworkFountainBlue:
        return DustID::FireworksBlue;
    case ProjectileID::FireworkFountainRainbow:
        return DustID::Fireworks + Main::rand().Next(5);
    default:
        return DustID::FireworksYellow;
    }
}

void ThrowSpark(const Projectile& fountain, int type, Vector2 launch, const Spray& spray) {
    Dust& spark = Emit(fountain, {.type = type, .alpha = 100, .pace = spray.scatter, .size = 0.6f, .fadeIn = 0.8f});
    // Done before the launch speed is added, so a spark's own scatter can only lift it.
    spark.velocity.Y = -Abs(spark.velocity.Y);
    // The draw is -2 to 2, so the spark moves 0 to 4 to the left.
    spark.position.X -= ToFloat(Main::rand().Next(-2, 3) + 2);
    spark.velocity = (spark.velocity + launch) * spray.stretch;
}

// The two ai slots hold the cell of the fountain tile. Loading is checked before anything else is
// read from the tile.
bool IsStanding(const Projectile& fountain) {
    const Tile tile = Main::tile(ToInt(fountain.ai[0]), ToInt(fountain.ai[1]));
    return tile.IsLoaded() && tile.active() && tile.type() == TileID::FireworkFountain;
}

} // namespace

void AI_073_FireworkFountain(Projectile& projectile) {
    // Tested every tick, so the spray ends as soon as the tile is removed.
    if (!IsStanding(projectile)) {
        projectile.Kill();
        return;
    }

    // It dies down in its last second.
    const float strength = Min(ToFloat(projectile.timeLeft) / 60, 1.0f) * 2;
    const Spray spray = SprayOf(projectile.type);
    for (int i = 0; i < 2; i++) {
        const int spark = PickSpark(projectile.type);
        // At full strength, 2, the speed lies between 1.7 and 2.1. With 30 ticks left the strength
        // is 1 and both are halved.
        const float speed = strength * (0.85f + 0.2f * Main::rand().NextFloat());
        // Turns by up to half the spread to either side of straight up, 45 degrees by default.
        const float turn = (Main::rand().NextFloat() - 0.5f) * spray.spread;
        ThrowSpark(projectile, spark, Vector2(0.0f, -speed).RotatedBy(ToDouble(turn)), spray);
    }

    if (projectile.type == ProjectileID::FireworkFountainBlue && projectile.timeLeft % 10 == 0) {
        const float speed = strength * (0.85f + 0.2f * Main::rand().NextFloat());
        // Nine sparks go up together at one speed, with sideways speeds from -0.8 to 0.8 in even
        // steps. With no scatter they rise as a neat row, and they use the default stretch, not
        // the blue fountain's.
        for (int i = -4; i <= 4; i++) {
            ThrowSpark(projectile, DustID::FireworksYellow, Vector2(ToFloat(i) / 5, -speed), {.scatter = 0});
        }
    }
}

} // namespace sod::ProjectileAI
