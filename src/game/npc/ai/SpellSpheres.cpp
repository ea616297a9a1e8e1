// Spells and spit that fly as creatures: straight at a player, and gone soon.
#include "game/npc/ai/Behaviours.h"

#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Runs the creatures that serve as projectiles. One without a target is aimed at the closest
// player and given its launch speed; after that a sphere or spit keeps its velocity, while a solar
// flare goes on steering. Spit also splashes once and bursts in solid tiles. Protection by a boss
// is looked up in every tick, but the launch speed only when aiming, so a boss that arrives later
// shields a sphere without hastening it. Flares return before the dust and the spin that the
// others get.
bool IsSpit(const NPC& npc) {
    return IsAnyOf(npc.type, {NPCID::VileSpit, NPCID::VileSpitEaterOfWorlds});
}

/// In the harder special world a sphere is protected by the boss of its place.
bool HasPatron(const NPC& sphere) {
    if (!Main::getGoodWorld) {
        return false;
    }
    switch (sphere.type) {
    case NPCID::WaterSphere:
        return NPC::AnyNPCs(NPCID::SkeletronHead);
    case NPCID::BurningSphere:
        return NPC::AnyNPCs(NPCID::WallofFlesh);
    default:
        return false;
    }
}

float LaunchSpeed(const NPC& sphere) {
    switch (sphere.type) {
    case NPCID::BurningSphere:
        return HasPatron(sphere) ? 14 : 5;
    case NPCID::WaterSphere:
        return HasPatron(sphere) ? 10 : 6;
    case NPCID::VileSpit:
        return 7;
    case NPCID::VileSpitEaterOfWorlds:
        return Main::getGoodWorld ? 10 : 7;
    default:
        return 6;
    }
}

void Burst(NPC& npc, int direction) {
    NPCMessages::Destroy(npc, direction);
}

/// Shoots off somewhere up and ahead, and bursts on whatever it meets.
void LaunchFlare(NPC& flare) {
    float& isLaunched = flare.ai[0];
    if (flare.alpha < 220) {
        flare.alpha += 40;
    }
    if (isLaunched == 0) {
        isLaunched = 1;
        // Falls back to straight up if the flare sits right on its target, where there is no
        // direction to normalise.
        const Vector2 toTarget = ToTarget(flare).SafeNormalize(-Vector2::UnitY);
        Vector2 heading =
            Utils::RotatedByRandom(toTarget, ToDouble(MathHelper::PiOver2)).RotatedBy(ToDouble(-MathHelper::PiOver4));
        // Flattens a downward throw. The length is not restored, so such a flare starts slower:
        // (0.6, 0.8) becomes (0.6, 0.2).
        heading.Y = Min(heading.Y, 0.2f);
        flare.velocity = heading * (Main::rand().NextFloat() * 4 + 6);
    }
    if (flare.collideX || flare.collideY || TargetDistance(flare) < 20) {
        Burst(flare, flare.direction);
    }
}

void HomeFlare(NPC& flare) {
    flare.rotation += flare.direction * 0.1f;
    const Vector2 heading = ToTarget(flare).SafeNormalize(Vector2(flare.direction, 0));
    Blend(flare, heading * (flare.velocity.Length() + 1 / 12.0f), 14);
    // Bending the path can cost speed, so below 6 it regains 5 percent a tick, as from 5 to 5.25.
    if (flare.velocity.Length() < 6) {
        flare.velocity *= 1.05f;
    }
}

/// Leaps out of the mouth with a splash, and ends in the first wall.
void Splash(NPC& spit) {
    float& age = spit.ai[0];
    spit.damage = spit.type == NPCID::VileSpit ? spit.defDamage : spit.GetAttackDamage_ScaledByStrength(32);
    // Stops at 3, so the test for 2 holds in a single tick and the splash cannot repeat.
    age = Min(age + 1, 3);
    if (age == 2) {
        spit.position += spit.velocity;
        SoundEngine::PlaySound(SoundID::NPCKilled, spit.position, 9);
        for (int drop = 0; drop < 20; ++drop) {
            Dust& dust = Dust::NewDustDirect(spit.position + spit.netOffset + Vector2(0, 2), spit.width, spit.height,
                                             DustID::CorruptGibs, 0, 0, 100, {}, 1.8f);
            dust.velocity = dust.velocity * 1.3f + spit.velocity;
            dust.noGravity = true;
        }
    }
    if (Collision::SolidCollision(spit.position, spit.width, spit.height)) {
        Burst(spit, 0);
    }
}

// The dust is slowed to 0.3 of its starting speed here, then handed back so that Glow can change
// it further.
Dust& Trail(const NPC& npc, int type, float carry, int alpha, float scale) {
    const Vector2 speed = npc.velocity * carry;
    Dust& dust = Dust::NewDustDirect(npc.position + npc.netOffset + Vector2(0, 2), npc.width, npc.height, type, speed.X,
                                     speed.Y, alpha, {}, scale);
    dust.noGravity = true;
    dust.velocity *= 0.3f;
    return dust;
}

void DripWater(const NPC& npc, int pass) {
    const Vector2 corner = npc.position + npc.netOffset + Vector2(2, 2);
    const auto drip = [&](float scale, float spread) -> Dust& {
        Dust& drop =
            Dust::NewDustDirect(corner, npc.width - 4, npc.height - 4, DustID::WaterMagic, 0, 0, 100, {}, scale);
        drop.velocity = drop.velocity * spread + npc.velocity * 0.5f;
        return drop;
    };
    for (int count = 0; count < 3; ++count) {
        Dust& drop = drip(1.2f, 0.1f);
        drop.noGravity = true;
        // Drops of the second pass start a third of a tick's path behind those of the first, which
        // makes the trail denser.
        drop.position -= npc.velocity / 3 * static_cast<float>(pass);
    }
    if (OneIn(5)) {
        drip(0.6f, 0.25f);
    }
}

void Glow(NPC& npc, int pass) {
    switch (npc.type) {
    case NPCID::ChaosBall:
    case NPCID::ChaosBallTim:
        // Fully transparent, so only the dust shows where the ball is.
        npc.alpha = 255;
        for (int mote = 0; mote < 2; ++mote) {
            Trail(npc, DustID::Shadowflame, 0.2f, 100, 1.3f).velocity -= npc.velocity * 0.2f;
        }
        break;
    case NPCID::WaterSphere:
        DripWater(npc, pass);
        break;
    case NPCID::VileSpit:
    case NPCID::VileSpitEaterOfWorlds:
        Trail(npc, DustID::CorruptGibs, 0.1f, 80, 1.3f);
        break;
    default:
        Lighting::AddLight(npc.Center() + npc.netOffset, 1, 0.3f, 0.1f);
        Trail(npc, DustID::Torch, 0.2f, 100, 2);
        break;
    }
}

} // namespace

void AI_009_SpellSpheres(NPC& npc) {
    const bool isFlare = npc.type == NPCID::SolarFlare;
    if (isFlare) {
        LaunchFlare(npc);
    }
    if (npc.target == 255) {
        npc.TargetClosest();
        npc.velocity = WithLength(ToTarget(npc), LaunchSpeed(npc));
    }
    // Rows count downward, so the sky has the lower numbers: a centre at 4000 lies in row 4000 /
    // 16 = 250, which is above a surface at 300.
    const bool isSkySpit = Main::getGoodWorld && npc.type == NPCID::VileSpitEaterOfWorlds &&
                           ToDouble(npc.Center().Y / kTileSize) < Main::worldSurface;
    // Can set the flag but not clear it, so by this line a sphere stays protected even when its
    // patron is gone.
    npc.dontTakeDamage |= isSkySpit || HasPatron(npc);
    if (IsSpit(npc)) {
        Splash(npc);
    }
    npc.EncourageDespawn(100);
    if (isFlare) {
        HomeFlare(npc);
        return;
    }
    // Two passes double the dust of each tick, and DripWater uses the number to space its drops.
    for (int pass = 0; pass < 2; ++pass) {
        Glow(npc, pass);
    }
    npc.rotation += npc.direction * 0.4f;
}

} // namespace sod
