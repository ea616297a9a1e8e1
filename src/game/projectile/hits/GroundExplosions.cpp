// The dust and smoke of something heavy slamming into the ground.
#include "game/projectile/hits/GroundExplosions.h"

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "game/entities/DustPool.h"
#include "game/entities/Gore.h"
#include "game/entities/views/Objects.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {

Dust& ThrowUpTileDust(int x, int y, float lift) {
    // The call makes the dust and returns its slot, which is why the pool is indexed with it.
    Dust& dust = Main::dust[WorldGen::KillTile_MakeTileDust(x, y, Main::tile(x, y))];
    // Negative Y points up, so subtracting the lift raises the fleck, and the random factor then
    // spreads the speeds. A fleck at 1 with a lift of 4.5 becomes -3.5, and a draw of 0.5 leaves
    // -1.75.
    dust.velocity.Y = (dust.velocity.Y - lift) * Main::rand().NextFloat();
    return dust;
}

namespace {

// Passes only surface cells: a block with no block above it, whose tile type is not
// frame-important.
bool IsBareGround(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return WorldGen::IsBlock(tile) && !Main::tileFrameImportant[tile.type()] &&
           !WorldGen::IsBlock(Main::tile(x, y - 1));
}

/// `spread` is how far out the cell lies; the smoke grows and rises with it.
void BurstCell(const Projectile& projectile, int x, int y, int layer, float spread) {
    const int amount = WorldGen::KillTile_GetTileDustAmount(true, Main::tile(x, y));
    for (int index = 0; index < amount; index++) {
        // Layer 0 throws with a lift of 3 and leaves the size alone; layer 3 throws with 7.5 and
        // adds 0.09 to the scale.
        ThrowUpTileDust(x, y, layer * 1.5f + 3).scale += layer * 0.03f;
    }
    // Starts at 1, so the second round has one fleck fewer than the first. Layers 0 and 1 skip it.
    for (int index = 1; layer > 1 && index < amount; index++) {
        ThrowUpTileDust(x, y, layer + 1);
    }

    if (amount >= 1 && !OneIn(3)) {
        const int type = GoreID::Smoke1 + Main::rand().Next(3);
        // Higher layers shrink the smoke and distance from the middle enlarges it: layer 3 at
        // spread 0.4 gives 1 - 0.45 + 0.2 = 0.75.
        Gore& smoke = Gore::NewGoreDirect(projectile.position, {}, type, 1 - 0.15f * layer + spread * 0.5f);
        smoke.velocity.Y = (smoke.velocity.Y - (0.5f * layer + 0.1f + spread * layer)) * Main::rand().NextFloat();
        // The smoke is created at the projectile, so it has to be moved to its cell afterwards.
        smoke.position = {x * kTileSize + 20, y * kTileSize + 20};
    }
}

} // namespace

// Scans the tiles under the projectile's box, widened by `fluff` tiles on each side, once per
// layer, and lets BurstCell throw up whatever is bare ground. Only dust and smoke are made.
void Projectile::CreateGroundExplosion(float maxSpread, int fluff, int distFluff, int layerStart, int layerEnd,
                                       int layerJump) {
    constexpr int kWorldMargin = 10;
    const Point first = TopLeft().ToTileCoordinates();
    const Point last = BottomRight().ToTileCoordinates();
    const int left = first.X - fluff;
    const int right = last.X + fluff;
    const int middle = left / 2 + right / 2;

    // `layerEnd` is left out: 0, 2, 1 runs layers 0 and 1, while 1, 6, 4 runs layers 1 and 5.
    for (int layer = layerStart; layer < layerEnd; layer += layerJump) {
        for (int x = left; x <= right; x++) {
            for (int y = first.Y - fluff; y <= last.Y + fluff; y++) {
                // One cell too near the world's edge ends the whole burst, later layers included;
                // what has already been thrown up stays.
                if (!WorldGen::InWorld(x, y, kWorldMargin)) {
                    return;
                }
                // `distFluff` is in world units, unlike `fluff`, which counts tiles. The distance
                // is tested first, so tiles out of reach are not looked up.
                if (Distance({x * kTileSize, y * kTileSize}) <= distFluff + width / 2 && IsBareGround(x, y)) {
                    // With a `maxSpread` of 15, a column 3 tiles from the middle gets 3 / 7.5 =
                    // 0.4. Nothing caps the value at 1.
                    BurstCell(*this, x, y, layer, Abs(middle - x) / (maxSpread * 0.5f));
                }
            }
        }
    }
}

void MakeBoulderOfEarthExplosion(Projectile& boulder) {
    BoulderView{boulder}.ageOrBlast() = 40;
    const float speed = boulder.velocity.Length();
    const float fall = Abs(boulder.velocity.Y);
    // The weaker of the two measures decides. A boulder at speed 10 that falls at only 3 passes
    // this test but gets the middle burst, because its fall is below 4.
    if (speed < 4 || fall < 2) {
        boulder.CreateGroundExplosion(15, 7, 30, 0, 2, 1);
    } else if (speed < 8 || fall < 4) {
        boulder.CreateGroundExplosion(15, 7, 30, 1, 4, 2);
    } else {
        boulder.CreateGroundExplosion(20, 10, 50, 1, 6, 4);
    }

    for (int index = 0; index < 10; index++) {
        const Vector2 offset = Main::rand().NextVector2Circular(boulder.width / 2, boulder.height / 2);
        const Vector2 velocity = Main::rand().NextVector2Circular(3, 3);
        Dust& spark = Dust::NewDustPerfect(boulder.Center() + offset, DustID::GoldFlame, velocity, 0, {}, 0.6f);
        // Half of the sparks are large and float; the other five stay small and keep their
        // gravity.
        if (index < 5) {
            spark.noGravity = true;
            spark.scale = 1.8f;
        }
    }
}

void CreateImpactExplosion2_SleepyOctopod(const Projectile& projectile, Vector2 explosionOrigin,
                                          bool causedShockwaves) {
    using namespace ProjectileAI;
    constexpr int kDusts = 25;
    // Places 25 sparks, 14.4 degrees apart, on an ellipse around the origin, then narrows or
    // widens their sideways speed and lifts them by `rise`.
    const auto throwRing = [&](int alpha, float sideways, float rise) {
        for (int i = 0; i < kDusts; i++) {
            const float angle = MathHelper::TwoPi * ToFloat(i) / kDusts;
            Dust& spark =
                Emit(projectile, {.type = DustID::PixieDust,
                                  .alpha = alpha,
                                  .color = {20, 255, 100, 200},
                                  .place = explosionOrigin + Utils::ToRotationVector2(angle) * Vector2(7.0f, 4.9f),
                                  .fadeIn = 0.5f + 0.5f * Main::rand().NextFloat(),
                                  .noLight = true});
            spark.velocity = {spark.velocity.X * sideways, spark.velocity.Y - rise};
        }
    };
    throwRing(causedShockwaves ? 0 : 50, 0.5f, 3);
    // Without shockwaves a second ring joins the first and rises by 5 instead of 3.
    if (!causedShockwaves) {
        throwRing(100, 0.8f, 5);
    }
}

} // namespace sod
