#include "content/ids/AllProjectiles.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Shots.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/wiring/Wiring.h"

namespace sod {
namespace {

constexpr int kMaxGolfBalls = 10;

int PickSlot() {
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        if (!Main::projectile[slot].active) {
            return slot;
        }
    }
    return Projectile::FindOldestProjectile();
}

/// Keeps a shot from crossing a whole tile in one step.
void SlowToUnderATile(Vector2& velocity) {
    // No scaling would ever slow an infinite speed.
    if (std::isinf(velocity.X) || std::isinf(velocity.Y)) {
        return;
    }
    while (velocity.X >= 16 || velocity.X <= -16 || velocity.Y >= 16 || velocity.Y < -16) {
        velocity *= 0.97f;
    }
}

/// A few types roll their own registers in place of the spawner's.
void SetRegisters(Projectile& projectile, int type, FloatArray_3 given) {
    switch (type) {
    case ProjectileID::Leaf:
        LeafView{projectile}.driftX() = Main::rand().Next(-100, 101) * 0.0005f;
        LeafView{projectile}.driftY() = Main::rand().Next(-100, 101) * 0.0005f;
        break;
    case ProjectileID::OrnamentFriendly:
        OrnamentView{projectile}.look() = Main::rand().Next(4);
        break;
    case ProjectileID::WaterGun:
        SquirtView{projectile}.ageing() = Main::rand().Next(10, 31) * 0.1f;
        break;
    case ProjectileID::SlimeGun:
        SquirtView{projectile}.ageing() = Main::rand().Next(10, 21) * 0.1f;
        break;
    default:
        projectile.ai = given;
    }
}

/// Slots differ between machines, so chained segments name each other by a number that does not.
void AssignStableIdentity(Projectile& projectile, int type) {
    if (type <= ProjectileID::None || type >= ProjectileID::Count) {
        return;
    }
    if (ProjectileID::Sets::NeedsUUID[type]) {
        projectile.projUUID = projectile.identity;
    }
    if (ProjectileID::Sets::StardustDragon[type]) {
        const int previousSegment = Main::projectile[ToInt(DragonSegmentView{projectile}.ahead())].projUUID;
        if (previousSegment >= 0) {
            DragonSegmentView{projectile}.ahead() = previousSegment;
        }
    }
}

void LimitGolfBalls(int owner) {
    int count = 0;
    Projectile* oldest = nullptr;
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        Projectile& ball = Main::projectile[slot];
        if (ball.active && ball.owner == owner && ball.damage <= 0 && ProjectileID::Sets::IsAGolfBall[ball.type]) {
            ++count;
            if (oldest == nullptr || ball.timeLeft < oldest->timeLeft) {
                oldest = &ball;
            }
        }
    }
    if (count > kMaxGolfBalls) {
        oldest->Kill();
    }
}

/// Only the owner's machine runs the fuse; the others wait to be told of the blast.
std::optional<int> FuseTicks(int type) {
    switch (type) {
    case ProjectileID::Bomb:
    case ProjectileID::Grenade:
    case ProjectileID::StickyBomb:
    case ProjectileID::HappyBomb:
    case ProjectileID::GrenadeI:
    case ProjectileID::GrenadeII:
    case ProjectileID::GrenadeIII:
    case ProjectileID::GrenadeIV:
    case ProjectileID::StickyGrenade:
    case ProjectileID::BouncyBomb:
    case ProjectileID::BouncyGrenade:
    case ProjectileID::BombFish:
    case ProjectileID::PartyGirlGrenade:
    case ProjectileID::ScarabBomb:
    case ProjectileID::ClusterGrenadeI:
    case ProjectileID::ClusterGrenadeII:
    case ProjectileID::WetGrenade:
    case ProjectileID::LavaGrenade:
    case ProjectileID::HoneyGrenade:
    case ProjectileID::MiniNukeGrenadeI:
    case ProjectileID::MiniNukeGrenadeII:
    case ProjectileID::DryGrenade:
    case ProjectileID::WetBomb:
    case ProjectileID::LavaBomb:
    case ProjectileID::HoneyBomb:
    case ProjectileID::DryBomb:
    case ProjectileID::DirtBomb:
    case ProjectileID::DirtStickyBomb:
        return 180;
    case ProjectileID::Dynamite:
    case ProjectileID::Electrosphere:
    case ProjectileID::StickyDynamite:
    case ProjectileID::BouncyDynamite:
        return 300;
    case ProjectileID::FireworkFountainYellow:
    case ProjectileID::FireworkFountainRed:
    case ProjectileID::FireworkFountainBlue:
    case ProjectileID::FireworkFountainRainbow:
    case ProjectileID::SiegeGoblinBomb:
        return 600;
    case ProjectileID::SiegePhoenixBowShot:
        return 120;
    case ProjectileID::SiegeSquireSonicBoom:
    case ProjectileID::ClusterFragmentsI:
    case ProjectileID::ClusterFragmentsII:
    case ProjectileID::ClusterSnowmanFragmentsI:
    case ProjectileID::ClusterSnowmanFragmentsII:
        return 60;
    default:
        return std::nullopt;
    }
}

} // namespace

int Projectile::NewProjectile(const IEntitySource& spawnSource, float X, float Y, float SpeedX, float SpeedY, int Type,
                              int Damage, float KnockBack, int Owner, float ai0, float ai1, float ai2) {
    if (Owner == -1) {
        Owner = Main::myPlayer();
    }
    const bool isLocal = Owner == Main::myPlayer();
    const int slot = PickSlot();
    Projectile& projectile = Main::projectile[slot];
    projectile.SetDefaults(Type);
    projectile.knockBack = KnockBack;
    projectile.owner = Owner;
    projectile.guestBehind = Wiring::CurrentUser < Main::maxPlayers ? Wiring::CurrentUser : -1;
    projectile.velocity = {SpeedX, SpeedY};
    projectile.damage = Damage;
    projectile.identity = slot;
    // The channel key below, and callers, read the slot before the first update writes it.
    projectile.whoAmI = slot;
    projectile.gfxOffY = 0;
    projectile.stepSpeed = 1;
    projectile.position = Vector2(X, Y) - projectile.Size() * 0.5f;
    projectile.wet =
        Collision::WetCollision(projectile.position, projectile.width, projectile.height) && !projectile.ignoreWater;
    projectile.honeyWet = Collision::honey;
    projectile.shimmerWet = Collision::shimmer;
    Main::projectileIdentity(Owner, slot) = slot;
    FindBannerToAssociateTo(spawnSource, projectile);

    if (projectile.aiStyle == ProjectileStyle::StraightFlyer) {
        SlowToUnderATile(projectile.velocity);
    }
    if (isLocal) {
        SetRegisters(projectile, Type, {ai0, ai1, ai2});
    }
    if (Type == ProjectileID::ZorirarLaserFriendly) {
        MountLaserView{projectile}.startX() = projectile.position.X;
        MountLaserView{projectile}.startY() = projectile.position.Y;
    }
    AssignStableIdentity(projectile, Type);

    if (isLocal) {
        if (Main::netMode != Main::kSinglePlayer) {
            NetMessage::SendData(MessageID::SyncProjectile, -1, -1, {}, slot);
        }
        if (Damage <= 0 && ProjectileID::Sets::IsAGolfBall[Type]) {
            LimitGolfBalls(Owner);
        }
        projectile.timeLeft = FuseTicks(Type).value_or(projectile.timeLeft);
        if (Type == ProjectileID::SiegeBallistraProj && Main::player[Owner].setSquireT2) {
            projectile.penetrate = 7;
        }
    }
    if (Type == ProjectileID::StyngerShrapnel) {
        projectile.frame = Main::rand().Next(5);
    }
    if (isLocal) {
        Main::player[Owner].TryUpdateChannel(projectile);
    }
    return slot;
}

int Projectile::NewProjectile(const IEntitySource& spawnSource, Vector2 position, Vector2 velocity, int Type,
                              int Damage, float KnockBack, int Owner, float ai0, float ai1, float ai2) {
    return NewProjectile(spawnSource, position.X, position.Y, velocity.X, velocity.Y, Type, Damage, KnockBack, Owner,
                         ai0, ai1, ai2);
}

int Projectile::FindOldestProjectile() {
    // In company whoever has the most gives one up, even one that is to last, so that everybody can go on shooting.
    const bool isAlone = Main::netMode == Main::kSinglePlayer;
    const auto shots = std::span(Main::projectile).first(Main::maxProjectiles);
    std::array<int, 256> counts{};
    for (const Projectile& shot : shots) {
        counts[shot.owner] += isAlone ? 0 : 1;
    }
    const auto oldest = std::ranges::min_element(shots, {}, [&counts](const Projectile& shot) {
        return std::tuple(-counts[shot.owner], shot.netImportant, shot.timeLeft);
    });
    return isAlone && oldest->netImportant ? Main::maxProjectiles : ToInt(oldest - shots.begin());
}

void Projectile::FindBannerToAssociateTo(const IEntitySource& spawnSource, Projectile& next) {
    if (!spawnSource.IsParent()) {
        return;
    }
    if (const auto* parent = dynamic_cast<const Projectile*>(spawnSource.Entity)) {
        next.bannerIdToRespondTo = parent->bannerIdToRespondTo;
    } else if (const auto* npc = dynamic_cast<const NPC*>(spawnSource.Entity)) {
        next.bannerIdToRespondTo = Item::NPCtoBanner(npc->BannerID());
    }
}

int Projectile::GetByUUID(int owner, int uuid) {
    if (owner < 0 || owner >= Main::maxPlayers || uuid < 0 || uuid >= Main::maxProjectiles) {
        return -1;
    }
    const int slot = Main::projectileIdentity(owner, uuid);
    return slot >= 0 && Main::projectile[slot].active ? slot : -1;
}

int Projectile::GetByUUID(int owner, float uuid) {
    return GetByUUID(owner, ToInt(uuid));
}

void Projectile::ProjectileFixDesperation() {
    constexpr Array kHavePartners{ProjectileID::ChargedBlasterLaser,  ProjectileID::LastPrismLaser,
                                  ProjectileID::MoonlordTurretLaser,  ProjectileID::RainbowCrystalExplosion,
                                  ProjectileID::NebulaArcanumSubshot, ProjectileID::MedusaHeadRay};
    if (owner < 0 || owner >= Main::maxPlayers || !kHavePartners.Contains(type)) {
        return;
    }
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        const Projectile& partner = Main::projectile[slot];
        if (partner.active && partner.owner == owner && ToFloat(partner.identity) == PartneredView{*this}.partner()) {
            PartneredView{*this}.partner() = slot;
            return;
        }
    }
}

} // namespace sod
