// The end of a projectile: its type's effects, then what only its owner's machine may do to the world.
#include "content/ids/BuffID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Deaths.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"
#include "game/state/messages/Projectiles.h"
#include "game/world/hardmode/Conversion.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileID;

// Ends a projectile in a fixed order: bookkeeping, special world hooks, a fishing catch, the
// effects of its type, and then the changes its owner makes to the world. Projectile::Kill drives
// this, and asks a chain of death families which of them takes the type. ChangeWorld runs on the
// owner's machine alone, so that buffs, broken terrain, drops and spills happen once. The
// projectile stays active until the last step.
void RunSpecialWorldHooks(Projectile& projectile) {
    if (projectile.aiStyle == ProjectileStyle::Explosive) {
        TryGettingHitByOtherPlayersExplosives(projectile);
    }
    if (Main::LogicHost() && projectile.type == WebSpit) {
        SpawnWebs(projectile);
    } else if (Main::LogicHost() && projectile.type == Boulder) {
        BoulderExplosion(projectile);
    }
}

// Measures to the centre of each living player and NPC, the thrower included; a distance of
// exactly 80 is already outside.
void Drench(const Projectile& flask, int buff) {
    constexpr float kSplashRadius = 80;
    constexpr int kTicks = 1800;
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (Player& player = Main::player[slot];
            player.active && !player.dead && flask.Distance(player.Center()) < kSplashRadius) {
            player.AddBuff(buff, kTicks, false);
        }
    }
    for (NPC& npc : ActiveNPCs()) {
        if (npc.life >= 1 && flask.Distance(npc.Center()) < kSplashRadius) {
            npc.AddBuff(buff, kTicks);
        }
    }
}

void SplashBuff(const Projectile& projectile) {
    switch (projectile.type) {
    case LovePotion:
        return Drench(projectile, BuffID::Lovestruck);
    case FoulPotion:
        return Drench(projectile, BuffID::Stinky);
    case GelBalloon:
        return Drench(projectile, BuffID::GelBalloonBuff);
    }
}

void Hatch(const Projectile& egg) {
    // Two or three spiders, with a 1 in 5 chance of one more, make 2 to 4.
    int count = Main::rand().Next(2, 4);
    count += OneIn(5) ? 1 : 0;
    for (; count > 0; count--) {
        // Varies each axis by up to a fifth: a velocity of (5, -3) with a spread of (0.2, -0.1)
        // becomes (6, -2.7).
        const Vector2 spread = Vector2{Main::rand().Next(-20, 21), Main::rand().Next(-20, 21)} * 0.01f;
        Spawn(egg, {.type = BabySpider,
                    .velocity = egg.velocity * (Vector2::One + spread),
                    .damage = egg.damage,
                    .knockBack = egg.knockBack});
    }
}

void SpillContents(const Projectile& projectile) {
    const Point cell = projectile.Center().ToTileCoordinates();
    switch (projectile.type) {
    case HolyWater:
        return WorldGen::Convert(cell.X, cell.Y, BiomeConversionID::Hallow);
    case UnholyWater:
        return WorldGen::Convert(cell.X, cell.Y, BiomeConversionID::Corruption);
    case BloodWater:
        return WorldGen::Convert(cell.X, cell.Y, BiomeConversionID::Crimson);
    case SpiderEgg:
        return Hatch(projectile);
    }
}

void ChangeWorld(Projectile& projectile) {
    SplashBuff(projectile);
    BlastTerrain(projectile);
    Send(NetMessage::ProjectileEnd{.identity = projectile.identity, .owner = projectile.owner});
    if (!projectile.noDropItem) {
        LeaveRemains(projectile);
    }
    SpillContents(projectile);
}

} // namespace

void Projectile::Kill() {
    // A call on a projectile that is already dead ends here, so its effects do not run twice.
    if (!active) {
        return;
    }
    Main::projectileIdentity(owner, identity) = -1;
    // The old value is kept because timeLeft is 0 by the time DieIntoSuccessor asks for it.
    const int timeLeftAtDeath = std::exchange(timeLeft, 0);
    // The test on type comes first to keep a negative one out of the table; such a projectile does
    // cancel the channel.
    if (IsOwnedHere(*this) && !(type >= 0 && Sets::DontCancelChannelOnKill[type])) {
        OwnerOf(*this).TryCancelChannel(*this);
    }
    if (Main::getGoodWorld) {
        RunSpecialWorldHooks(*this);
    }

    if (bobber && IsOwnedHere(*this)) {
        DeliverCatch(*this);
    }
    const auto HasDied = [&](auto&... families) { return (families(*this) || ...); };
    // The fold stops at the first family that returns true, so the order decides if two know the
    // same type. DieIntoSuccessor is asked when none does, and DieInAreaBlast is the last resort.
    if (!HasDied(DieAsExplosive, DieAsLateExplosive, DieAsAmmunition, DieAsSpell, DieAsStar, DieAsWaterBolt,
                 DieInTrailOfGlitter, DieInFragments, DieInLateBlast, DieInDustBurst, DieInSplinters, DieInPuff,
                 DieAsThrown, DieOnImpact, DieAsSiegeShot, DieAsFirework, DieChangingState, DieAsSmallShot) &&
        !DieIntoSuccessor(*this, timeLeftAtDeath)) {
        DieInAreaBlast(*this);
    }
    if (IsOwnedHere(*this)) {
        ChangeWorld(*this);
    }
    // Only now, so that nothing spawned above takes this slot.
    active = false;
}

} // namespace sod
