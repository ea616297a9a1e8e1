/*
 * Spawns the larger wrecks and the side effects some deaths have on the world. WreckMachine and
 * WreckShip share Explode for their fire, and the ship first loses its hull and then fills with
 * smoke. PopBalloon throws its shreds through FlingShred and lets the caller choose their gore.
 * DropLava and OpenVortexPortal go beyond looks: one fills a tile, the other shoots a projectile,
 * and both do nothing when no place suits.
 */
#include "game/npc/effects/Wreckage.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/effects/Hit.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Tile.h"

namespace sod::HitEffects {
namespace {

// Each flame sheds two motes, so 5 flames make 10. The first always floats and flies fast; the
// caller sets the speed and weight of the second.
void Explode(const Hit& hit, int flames, float sparkBoost, bool sparksFloat) {
    for (int left = flames; left > 0; --left) {
        hit.Shed({.type = DustID::Torch, .alpha = 100, .scale = 2.5f, .noGravity = true}).velocity *= 5;
        hit.Shed({.type = DustID::Torch, .alpha = 100, .scale = 1.5f, .noGravity = sparksFloat}).velocity *= sparkBoost;
    }
}

void FlingShred(Vector2 center, float spread, int type) {
    const Vector2 position = center + Main::rand().NextVector2Circular(spread, spread);
    Gore& shred = Gore::NewGorePerfect(position, Main::rand().NextVector2Circular(2, 2), type);
    shred.velocity.Y -= Main::rand().NextFloat();
    // Scaling comes after the upward kick, so the kick grows too, to as much as 4.
    shred.velocity *= 4;
}

void BreakUpHull(const NPC& npc) {
    const Vector2 forward = Vector2(npc.spriteDirection == 1 ? -1 : 1, 0).RotatedBy(ToDouble(npc.rotation));
    // `along` is in hull lengths from the middle.
    const auto place = [&](int gore, float along, float above = 0, Vector2 stray = {}) {
        // The distance along the hull follows its tilt, but `above` lifts straight up whatever the
        // rotation.
        Gore::NewGore(npc.Center() - Vector2(60, 60 + above) + forward * (along * npc.width) + stray, npc.velocity,
                      gore, npc.scale);
    };

    place(GoreID::PirateShip6, 1.0f / 2);
    place(GoreID::PirateShip5, 1.0f / 3);
    for (const float shift : {-0.1f, 0.0f, 0.1f}) {
        for (const float along : {0.45f, 0.4f, 0.35f}) {
            place(GoreID::PirateShip7, along + shift);
        }
    }

    // The doubled entry at -0.15 makes that spot twice as dense. Three rounds give 15 pieces, and
    // the stray of up to 40 keeps them from stacking.
    constexpr Vector2 kRigging[] = {{0.35f, 200}, {0.15f, 200}, {-0.35f, 200}, {-0.15f, 300}, {-0.15f, 300}};
    for (int round = 0; round < 3; ++round) {
        for (const auto [along, above] : kRigging) {
            const Vector2 stray = Main::rand().NextVector2Square(-40, 40);
            place(Main::rand().NextFromList({GoreID::PirateShip8, GoreID::PirateShip11, GoreID::PirateShip12}), along,
                  above, stray);
        }
    }

    for (const float above : {160, 220}) {
        place(GoreID::PirateShip3, 0.15f, above);
        place(GoreID::PirateShip3, -0.15f, above);
    }
    for (const int deck : {-1, 0, 1}) {
        // Gives -20, 20 and 60, so the lowest deck lies below the centre.
        const float above = 20 + 40 * deck;
        place(GoreID::PirateShip2, 0.1f * deck + 0.25f, above);
        place(GoreID::PirateShip1, 0.1f * deck - 0.45f, above);
        place(GoreID::PirateShip4, 0.1f * deck + 0.05f, above);
    }
}

// Measures a square, edges included: 7 tiles cover a block of 15 by 15.
bool IsWithin(Point cell, Point center, int tiles) {
    return Abs(cell.X - center.X) <= tiles && Abs(cell.Y - center.Y) <= tiles;
}

} // namespace

void WreckMachine(const Hit& hit) {
    hit.Spray({.type = DustID::Smoke, .alpha = 100, .scale = 1.5f}, {.count = 10, .boost = 1.4f});
    Explode(hit, 5, 3, false);
    for (const Vector2 outward : {Vector2(1, 1), Vector2(-1, 1), Vector2(1, -1), Vector2(-1, -1)}) {
        Gore& cloud = Gore::NewGoreDirect(hit.npc.position, {}, RandomBetween(GoreID::Smoke1, GoreID::Smoke3));
        cloud.velocity = cloud.velocity * 0.4f + outward;
    }
}

// Leaves solid tiles and tiles already holding liquid as they are.
void DropLava(const NPC& npc) {
    const Point cell = CenterTile(npc);
    Tile tile = Main::tile(cell.X, cell.Y);
    if (!WorldGen::InWorld(cell.X, cell.Y) || WorldGen::SolidTile(cell.X, cell.Y) || tile.liquid() != 0) {
        return;
    }
    tile.liquid(ToByte(Main::rand().Next(50, 150)));
    tile.lava(true);
    tile.honey(false);
    // Reframes the tile and its neighbours after the change.
    WorldGen::SquareTileFrame(cell.X, cell.Y);
}

void SprayWallOfFlesh(const NPC& npc) {
    // Only players in the lowest 250 rows see the spray. In a world 1200 tiles high, that means
    // below row 950.
    if (Main::LocalPlayer().position.Y / kTileSize <= Main::maxTilesY - 250) {
        return;
    }

    const int top = ToInt(Main::screenPosition().Y);
    const int left = ToInt(npc.position.X) - (npc.direction < 1 ? 0 : 80);
    for (int y = top; y < top + Main::screenWidth(); y += 50) {
        // Gives four columns, at 0, 46, 92 and 138.
        for (int x = left; x < left + 140; x += 46) {
            for (int drop = 0; drop < 5; ++drop) {
                const Vector2 speed = RandomOffset(60) * 0.1f;
                Dust::NewDust({x, y}, 32, 32, DustID::Blood, speed.X, speed.Y);
            }
            const Vector2 speed = Vector2{RandomBetween(-80, 80), RandomBetween(-60, 20)} * 0.1f;
            Gore::NewGore({x, y}, speed, GoreID::FleshScrap1 + Main::rand().Next(3));
        }
    }
}

void PopBalloon(const NPC& npc, int (*pickShred)(const NPC&)) {
    // The balloon floats 50 above the bottom and swings around it with the rotation.
    const Vector2 balloon = npc.Bottom() + Vector2(0, -50).RotatedBy(ToDouble(npc.rotation));
    for (int shred = 0; shred < 3; ++shred) {
        // Picks anew for each shred, so the three may differ.
        FlingShred(balloon, 15, pickShred(npc));
    }
    FlingShred(balloon, 5, GoreID::Balloon_String);
}

void WreckShip(const Hit& hit) {
    const NPC& npc = hit.npc;
    BreakUpHull(npc);
    for (int puff = 0; puff < 30; ++puff) {
        Gore& smoke = Gore::NewGoreDirect(npc.Center() - Vector2(60, 60), {},
                                          RandomBetween(GoreID::PirateShip9, GoreID::PirateShip10));
        smoke.alpha = 100;
        smoke.velocity = Main::rand().NextVector2Unit() * 4;
        const Vector2 share{Main::rand().NextFloat(), Main::rand().NextFloat()};
        // Replaces the spawn point with a random one in a box reaching 20 past each side, from 240
        // above the top to 20 above the feet.
        smoke.position = npc.position - Vector2(20, 240) + (npc.Size() + Vector2(40, 220)) * share;
    }
    Explode(hit, 120, 4, true);
}

void OpenVortexPortal(const NPC& npc) {
    if (TargetDistance(npc) > 2000) {
        return;
    }

    const Point target = npc.TargetPlayer().Center().ToTileCoordinates();
    for (int attempt = 0; attempt < 100; ++attempt) {
        const int x = RandomBetween(target.X - 20, target.X + 20);
        // Narrows the choice to a wedge above the target: 5 columns aside, y lies 5 to 20 tiles
        // up, and at 20 aside only one row is left.
        const int y = RandomBetween(target.Y - 20, target.Y - Abs(x - target.X));
        const Tile tile = Main::tile(x, y);
        const bool tooClose = IsWithin({x, y}, target, 7) || IsWithin({x, y}, npc.Center().ToTileCoordinates(), 3);
        // The 5 by 5 block around the spot must be free of solid tiles. After 100 failed tries no
        // portal opens.
        if (!tooClose && !tile.nactive() && !tile.lava() && !Collision::SolidTiles(x - 2, x + 2, y - 2, y + 2) &&
            HasLineToTarget(npc)) {
            Shoot(npc, Point(x, y).ToWorldCoordinates(), {},
                  {.type = ProjectileID::VortexVortexLightning, .damage = 0, .knockBack = 1});
            return;
        }
    }
}

} // namespace sod::HitEffects
