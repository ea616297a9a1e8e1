// One tick of a projectile: its passes, and the order of the stages within a pass.
#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/events/SiegeEvent.h"
#include "game/player/LocalOwner.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/Visuals.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/movement/Movement.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"
#include "game/state/PerWorld.h"
#include "game/state/TypeProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/StepClimbing.h"
#include "game/world/collision/TileContact.h"
#include "game/world/wiring/Signal.h"

namespace sod {
namespace {

using namespace ProjectileAI;

constexpr int kSwitchedByBoulder = 3;
/// Each message adds this much to `netSpam`, which a pass lowers by one.
constexpr int kSpamPerMessage = 5;
constexpr int kSpamLimit = 60;

/// Hits and the creatures' bleeding count what is stuck in whom from these lists.
void ListIfAttachable(int type, int slot) {
    switch (type) {
    case ProjectileID::BoneJavelin:
        return Main::BoneJavlinProjectiles.Add(slot);
    case ProjectileID::StardustCellMinionShot:
        return Main::StardustCellMinionShotProjectiles.Add(slot);
    case ProjectileID::Daybreak:
        return Main::DaybreakProjectiles.Add(slot);
    case ProjectileID::TentacleSpike:
        return Main::TentacleSpikeProjectiles.Add(slot);
    }
}

bool IsOutOfWorld(const Projectile& projectile) {
    const Vector2 corner = projectile.position;
    return corner.X <= Main::leftWorld || corner.X + projectile.width >= Main::rightWorld ||
           corner.Y <= Main::topWorld || corner.Y + projectile.height >= Main::bottomWorld;
}

/// Joins the segments before and behind one that is about to go.
void CloseDragonOver(const Projectile& segment) {
    const int before = Projectile::GetByUUID(segment.owner, DragonSegmentView{segment}.ahead());
    if (before != -1 && Main::projectile[before].type != ProjectileID::StardustDragon1) {
        DragonSegmentView{Main::projectile[before]}.behind() = DragonSegmentView{segment}.behind();
    }
    Projectile& behind = Main::projectile[ToInt(DragonSegmentView{segment}.behind())];
    DragonSegmentView{behind}.ahead() = DragonSegmentView{segment}.ahead();
    DragonSegmentView{behind}.needsSync() = 1;
    behind.netUpdate = true;
}

/// The owner's counts start from nothing each tick, so the minions in the last slots are those that do not fit.
void ClaimMinionSlots(Projectile& minion, Player& owner) {
    minion.minionPos = owner.numMinions;
    if (owner.slotsMinions + minion.minionSlots <= owner.maxMinions || !IsOwnedHere(minion)) {
        owner.numMinions++;
        owner.slotsMinions += minion.minionSlots;
        return;
    }
    if (IsAnyOf(minion.type, {ProjectileID::StardustDragon2, ProjectileID::StardustDragon3})) {
        CloseDragonOver(minion);
    }
    minion.Kill();
}

void KeepUpSummon(Projectile& summon) {
    Player& owner = OwnerOf(summon);
    summon.damage = ToInt(owner.minionDamage * summon.originalDamage + 0.000005f);
    if (summon.minion && !IsAnyOf(summon.type, {ProjectileID::StardustDragon1, ProjectileID::StardustDragon4})) {
        ClaimMinionSlots(summon, owner);
    }
}

/// How far each companion has sunk into a slope.
PerWorld<Array<float, Main::maxProjectiles + 1>> sunk;

/// Lets the sprite catch up with a box that has stepped up or down a tile.
void EaseDrawOffset(Projectile& projectile, int slot) {
    const float step = (Abs(projectile.velocity.X) / 3 + 1) * projectile.stepSpeed;
    float& offset = projectile.gfxOffY;
    if (projectile.tileCollide && (Main::projPet[projectile.type] || projectile.minion)) {
        Collision::EaseStep(offset, (*sunk)[slot], step, projectile.position, projectile.width, projectile.height);
    } else {
        offset -= Clamp(offset, -step, step);
    }
    offset = Clamp(offset, -16.0f, 16.0f);
}

void CountDownTimers(Projectile& projectile) {
    if (projectile.soundDelay > 0) {
        projectile.soundDelay--;
    }
    projectile.playerImmune.DecrementEntries();
    if (projectile.usesLocalNPCImmunity) {
        projectile.localNPCImmunity.DecrementEntries();
    }
}

bool AutomaticallyChangesDirection(const Projectile& projectile) {
    using namespace ProjectileStyle;
    const int style = projectile.aiStyle;
    if (IsAnyOf(style, {Boomerang, Hook, Harpoon}) && BoomerangView{projectile}.isReturning() == 1) {
        return false;
    }
    return !projectile.manualDirectionChange &&
           !IsAnyOf(style, {ProjectileStyle::Flail, Pet, SharknadoBolt, WalkingMinion, Flairon, DriftingSpore,
                            PortalGate, LunarSentry, GolfClub});
}

void ApplyMagicQuiver(Projectile& projectile) {
    if (projectile.arrow && projectile.friendly && !projectile.npcProj && projectile.extraUpdates < 1 &&
        OwnerOf(projectile).magicQuiver) {
        projectile.extraUpdates = 1;
    }
}

/// The mount's laser crosses its whole path in its first tick, and then stands as an after-image.
void FreezeMountLaser(Projectile& laser) {
    if (MountLaserView{laser}.brightness() == 0 && laser.numUpdates == 0) {
        laser.extraUpdates = 1;
        laser.velocity = {};
        MountLaserView{laser}.brightness() = 1;
        MountLaserView{laser}.fading() = 0.9999f;
        laser.netUpdate = true;
    }
}

void RollOverPlates(const Projectile& projectile) {
    using namespace ProjectileID;
    if (Main::LogicHost() &&
        IsAnyOf(projectile.type, {Boulder, BeeHive, RollingCactus, BouncyBoulder, LifeCrystalBoulder, MoonBoulder})) {
        Collision::SwitchTiles(projectile.position, projectile.width, projectile.height, projectile.oldPosition,
                               kSwitchedByBoulder);
    }
}

/// A host has no more craters blasted in a tick than there is time for, however many explosives a signal has set off.
/// The others have done their harm, and wait.
void BlastInTurn(Projectile& explosives) {
    if (Wiring::IsTickSpent()) {
        explosives.timeLeft = 1;
        explosives.damage = 0;
        explosives.ai = {};
        return;
    }
    const Wiring::SignalTime time;
    explosives.Kill();
}

void Age(Projectile& projectile) {
    if (!(SiegeEvent::Ongoing && ProjectileID::Sets::IsASiegeTurret[projectile.type])) {
        projectile.timeLeft--;
    }
    if (projectile.timeLeft > 0 && projectile.penetrate != 0) {
        return;
    }
    if (projectile.type == ProjectileID::Explosives && Main::NetHost()) {
        BlastInTurn(projectile);
    } else {
        projectile.Kill();
    }
}

void Synchronize(Projectile& projectile, int slot) {
    projectile.netUpdate |= projectile.netUpdate2;
    if (projectile.netUpdate) {
        projectile.netUpdate2 = projectile.netSpam >= kSpamLimit;
        if (!projectile.netUpdate2) {
            projectile.netSpam += kSpamPerMessage;
            NetMessage::SendData(MessageID::SyncProjectile, -1, -1, {}, slot);
        }
    }
    if (projectile.netSpam > 0) {
        projectile.netSpam--;
    }
}

/// The first half of a pass: everything up to the new position.
void SteerAndMove(Projectile& projectile, int slot) {
    if (!projectile.noEnchantmentVisuals) {
        UpdateEnchantmentVisuals(projectile);
    }
    if (projectile.numUpdates == -1 && (projectile.minion || projectile.sentry)) {
        KeepUpSummon(projectile);
    }
    EaseDrawOffset(projectile, slot);
    const Vector2 wetVelocity = projectile.velocity;
    projectile.whoAmI = slot;
    projectile.oldVelocity = projectile.velocity;
    projectile.netUpdate = false;
    CountDownTimers(projectile);

    projectile.AI();
    DriftInWind(projectile);
    if (projectile.owner >= 0 && projectile.owner < Main::maxPlayers && !OwnerOf(projectile).active) {
        projectile.Kill();
    }
    if (!MeetLiquids(projectile)) {
        projectile.active = false;
        return;
    }
    if (projectile.shimmerWet) {
        Shimmer(projectile);
    }

    projectile.oldPosition = projectile.position;
    projectile.oldDirection = projectile.direction;
    int overrideWidth = 0;
    int overrideHeight = 0;
    projectile.HandleMovement(wetVelocity, overrideWidth, overrideHeight);
    if (AutomaticallyChangesDirection(projectile)) {
        projectile.direction = projectile.velocity.X < 0 ? -1 : 1;
    }
}

/// The second half: what it does where it has arrived.
void ShineHitAndAge(Projectile& projectile, int slot) {
    ProjLight(projectile);
    ApplyMagicQuiver(projectile);
    ShedArrowTrail(projectile);
    projectile.Damage();
    if (projectile.type == ProjectileID::ZorirarLaserFriendly) {
        FreezeMountLaser(projectile);
    }
    RollOverPlates(projectile);
    RecordTrail(projectile);
    Age(projectile);
    if (projectile.active && IsOwnedHere(projectile)) {
        Synchronize(projectile, slot);
    }
}

} // namespace

void Projectile::Update(int i) {
    if (!active) {
        return;
    }
    ListIfAttachable(type, i);
    const OwnerStateScope user(OwnerOf(*this));

    numUpdates = extraUpdates;
    while (numUpdates >= 0) {
        numUpdates--;
        // The trail of a moon arrow waits before it follows.
        if (type == ProjectileID::MoonlordArrowTrail && ArrowTrailView{*this}.wait() > 0) {
            ArrowTrailView{*this}.wait()--;
            continue;
        }
        if (IsOutOfWorld(*this)) {
            active = false;
            return;
        }
        SteerAndMove(*this, i);
        if (!active) {
            return;
        }
        ShineHitAndAge(*this, i);
    }
    netUpdate = false;
}

} // namespace sod
