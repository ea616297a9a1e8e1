/*
 * Places, checks, turns and fires cannons, which are blocks of four by three cells. The barrel's
 * angle is not stored apart from the tiles: it is the vertical position in the sheet, which
 * SwitchCannon shifts for the whole block. ShootFromCannon takes its angle and ammo from the
 * caller, and first settles which machine is to create the projectile.
 */
#include "game/world/objects/Cannons.h"

#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Wiring.h"
#include "game/world/editing/TileSources.h"
#include "game/world/objects/Footprint.h"

namespace sod::WorldGen {
namespace {

// The kind runs across the sheet, and the barrel's angle down it.
constexpr int kKindWidth = 72;
// Three rows of 18 pixels, so a top-left cell with frameY 108 has angle 2.
constexpr int kAngleHeight = 54;
constexpr int kStraightUp = 4;
constexpr int kLastAngle = 8;

// Indexed by angle, from right through straight up to left. The lengths differ, so only the
// directions count; ShootFromCannon scales them to one speed.
constexpr Vector2 kAims[] = {{10.0f, 0.0f},   {7.5f, -2.5f},  {5.0f, -5.0f},  {2.75f, -6.0f}, {0.0f, -10.0f},
                             {-2.75f, -6.0f}, {-5.0f, -5.0f}, {-7.5f, -2.5f}, {-10.0f, 0.0f}};

constexpr int kBunnyAmmo = 2;
constexpr int kConfettiAmmo = 3;
constexpr int kFirstPortalAmmo = 4;
constexpr int kSecondPortalAmmo = 5;

// Ammo without a case of its own, 1 included, fires a cannonball.
int ProjectileOf(int ammo) {
    switch (ammo) {
    case kBunnyAmmo:
        return ProjectileID::ExplosiveBunny;
    case kConfettiAmmo:
        return ProjectileID::ConfettiGun;
    case kFirstPortalAmmo:
    case kSecondPortalAmmo:
        return ProjectileID::PortalGunBolt;
    default:
        return ProjectileID::CannonballFriendly;
    }
}

/// Only the two middle columns need ground.
Footprint CarriageOf(const Footprint& cannon) {
    return {cannon.type, cannon.left + 1, cannon.top, 2, cannon.height};
}

} // namespace

// (x, y) is the second cell of the bottom row. If there is no room or no ground, nothing is placed
// and the caller is not told.
void PlaceCannon(int x, int y, int type, int style) {
    const Footprint cannon{type, x - 1, y - 2, 4, 3, {style * kKindWidth, 0}};
    if (IsClearOfEdges(x, y) && cannon.IsVacant() && CarriageOf(cannon).StandsOn(SolidTile2)) {
        cannon.Write();
    }
}

void CheckCannon(int i, int j, int type) {
    const Footprint cannon = Footprint::Around(i, j, type, 4, 3);
    // Skipped while destroyObject is set. Otherwise the cannon comes down when a cell is missing
    // or either middle column loses its ground.
    if (!destroyObject && !(cannon.IsWhole() && CarriageOf(cannon).StandsOn(SolidTileAllowBottomSlope))) {
        cannon.Break({i, j}, cannon.StyleColumn());
        ReframeArea(cannon.left, cannon.top, cannon.left + 3, cannon.top + 2);
    }
}

void SwitchCannon(int i, int j) {
    const Footprint cannon = Footprint::Around(i, j, TileID::Cannon, 4, 3);
    // Angles grow towards the left, so the left half adds a step and the right half takes one
    // away.
    const int step = i - cannon.left < 2 ? 1 : -1;
    const int angle = Main::tile(cannon.left, cannon.top).frameY() / kAngleHeight;
    // At either end of the range nothing changes, and nothing is sent.
    if (step > 0 ? angle >= kLastAngle : angle <= 0) {
        return;
    }
    // Every owned cell moves by the same step; moving just some would leave the block with two
    // angles in its frames.
    cannon.ForEach([&](Tile tile, int, int) {
        if (cannon.Owns(tile)) {
            tile.OffsetFrameY(step * kAngleHeight);
        }
    });
    cannon.Send();
}

void ShootFromCannon(int x, int y, int angle, int ammo, int Damage, float KnockBack, int owner, bool fromWire) {
    // The range check also guards kAims, which has nine entries.
    if (angle < 0 || angle > kLastAngle || (ammo == kBunnyAmmo && !BunnyCannonCanFire())) {
        return;
    }
    const int type = ProjectileOf(ammo);
    const bool portal = type == ProjectileID::PortalGunBolt;
    if (portal && Main::NetHost() && owner != Main::myPlayer()) {
        // A portal belongs to its player, so that player's machine has to fire it.
        Send(NetMessage::CannonShot{.owner = owner,
                                    .cannon = {x, y},
                                    .angle = angle,
                                    .ammo = ammo,
                                    .damage = Damage,
                                    .knockBack = KnockBack},
             {.only = owner});
        return;
    }
    const float portalColour = ammo == kSecondPortalAmmo ? 1 : 0;
    // Stored as owner + 1, so that player 0 differs from the 0 passed for other ammo. It has to be
    // worked out before the host puts itself in as owner below.
    const float bunnyOwner = ammo == kBunnyAmmo ? ToFloat(owner + 1) : 0;
    if (Main::NetHost()) {
        owner = Main::myPlayer();
    }
    Vector2 muzzle(x * kTileSize + 32, y * kTileSize + 32);
    if (portal) {
        muzzle += Vector2(angle == kStraightUp ? 5 : 0, 5);
    }
    const float speed = portal ? 3 : 14;
    // Dividing by the length gives each angle the same speed: the aim at angle 2 is about 7.07
    // long, so a cannonball's factor is 14 / 7.07, or about 1.98.
    const int index = Projectile::NewProjectile(GetProjectileSource_PlayerOrWires(x, y, fromWire, Main::player[owner]),
                                                muzzle, kAims[angle] * (speed / kAims[angle].Length()), type, Damage,
                                                KnockBack, owner, portalColour, bunnyOwner);
    Main::projectile[index].originatedFromActivableTile = true;
}

// Free slots among the first 100, less the bunnies already flying. With 97 creatures and 3 bunnies
// none is spare, so a fourth bunny has to wait.
bool BunnyCannonCanFire() {
    constexpr int kBunnySlots = 100;
    int spare = 0;
    for (int slot = 0; slot < kBunnySlots; slot++) {
        spare += Main::npc[slot].active ? 0 : 1;
    }
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        const Projectile& projectile = Main::projectile[slot];
        spare -= projectile.active && projectile.type == ProjectileID::ExplosiveBunny ? 1 : 0;
    }
    return spare > 0;
}

} // namespace sod::WorldGen
