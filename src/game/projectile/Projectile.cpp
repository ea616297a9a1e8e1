#include "game/entities/Projectile.h"

#include "base/utils/Geometry.h"
#include "content/ids/AllProjectiles.h"
#include "content/localization/Names.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/views/Weapons.h"
#include "game/events/SiegeEvent.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/worldgen/WorldHooks.h"

namespace sod {
namespace {

constexpr Array kSiegeSentries{
    ProjectileID::SiegeFlameBurstTowerT1, ProjectileID::SiegeFlameBurstTowerT2, ProjectileID::SiegeFlameBurstTowerT3,
    ProjectileID::SiegeBallistraTowerT1,  ProjectileID::SiegeBallistraTowerT2,  ProjectileID::SiegeBallistraTowerT3,
    ProjectileID::SiegeLightningAuraT1,   ProjectileID::SiegeLightningAuraT2,   ProjectileID::SiegeLightningAuraT3,
    ProjectileID::SiegeExplosiveTrapT1,   ProjectileID::SiegeExplosiveTrapT2,   ProjectileID::SiegeExplosiveTrapT3};

} // namespace

List<uint32_t> Projectile::perIDStaticNPCImmunity(ProjectileID::Count* Main::maxNPCs);

void Projectile::InitializeStaticThings() {
    WorldGen::Hooks::OnWorldLoad.Add(ResetImmunity);
}

void Projectile::ResetImmunity() {
    perIDStaticNPCImmunity.Fill(0);
}

IEntitySource Projectile::GetNoneSource() {
    return {};
}

IEntitySource Projectile::InheritSource(const Projectile* projectile) {
    return projectile != nullptr ? projectile->GetProjectileSource_FromThis() : GetNoneSource();
}

IEntitySource Projectile::GetProjectileSource_FromThis() const {
    return EntitySource_Parent(*this);
}

IEntitySource Projectile::GetNPCSource_FromThis() const {
    return EntitySource_Parent(*this);
}

IEntitySource Projectile::GetItemSource_FromThis() const {
    return EntitySource_Parent(*this);
}

IEntitySource Projectile::GetItemSource_DropAsItem() const {
    return EntitySource_DropAsItem(*this);
}

std::string Projectile::Name() const {
    return Lang::GetProjectileName(type).Value();
}

std::string Projectile::ToString() const {
    return fmt::format("type:{}, name:{}, active:{}, whoAmI:{}, identity:{}, ai0:{}, uuid:{}", type, Name(),
                       active ? "True" : "False", whoAmI, identity, ai[0], projUUID);
}

void Projectile::SetOpacity(float opacity) {
    alpha = ToInt(Clamp((1 - opacity) * 255, 0, 255));
}

bool Projectile::TurretShouldPersist() const {
    return SiegeEvent::Ongoing && kSiegeSentries.Contains(type);
}

bool Projectile::WipableTurret() const {
    return owner == Main::myPlayer() && sentry && !TurretShouldPersist();
}

bool Projectile::IsNPCIndexImmuneToProjectileType(int projectileType, int npcIndex) {
    return perIDStaticNPCImmunity[projectileType * Main::maxNPCs + npcIndex] <= Main::GameUpdateCount;
}

void Projectile::ResetLocalNPCHitImmunity() {
    localNPCImmunity.Reset();
}

void Projectile::CopyLocalNPCImmunityTimes(Projectile& destination) const {
    for (int npcIndex = 0; npcIndex < Main::maxNPCs; ++npcIndex) {
        destination.localNPCImmunity[npcIndex] = localNPCImmunity[npcIndex];
    }
}

bool Projectile::IsInterruptible(const Player&) const {
    return aiStyle == ProjectileStyle::Kite;
}

void Projectile::Interrupt(Player& player) {
    if (IsInterruptible(player)) {
        Kill();
        player.itemAnimation = 0;
        player.itemTime = 0;
        player.heldProj = -1;
    }
}

void Projectile::CheckUsability(const Player&, bool& currentlyUsable) const {
    if (aiStyle == ProjectileStyle::Kite) {
        currentlyUsable = false;
    }
}

bool Projectile::IsAttachedTo(const NPC& npc) const {
    return aiStyle == ProjectileStyle::Javelin && JavelinView{*this}.isStuck() == 1 &&
           JavelinView{*this}.victim() == ToFloat(npc.whoAmI);
}

bool Projectile::IsInteractible() const {
    int containerIndex = 0;
    return TryGetContainerIndex(containerIndex);
}

bool Projectile::TryGetContainerIndex(int& containerIndex) const {
    constexpr int kPiggyBank = -2;
    constexpr int kVoidVault = -5;
    switch (type) {
    case ProjectileID::FlyingPiggyBank:
    case ProjectileID::LugboxPet:
        containerIndex = kPiggyBank;
        return true;
    case ProjectileID::VoidLens:
        containerIndex = kVoidVault;
        return true;
    default:
        containerIndex = -1;
        return false;
    }
}

float Projectile::HallowBossPelletStormInfo::GetBulletProgress(int bulletIndex) const {
    return BulletsProgressInStormStartNormalized + BulletsProgressInStormBonusByIndexNormalized * bulletIndex;
}

bool Projectile::HallowBossPelletStormInfo::IsValid(int bulletIndex) const {
    const float progress = GetBulletProgress(bulletIndex);
    return progress >= 0 && progress <= 1;
}

Vector2 Projectile::HallowBossPelletStormInfo::GetBulletPosition(int bulletIndex, Vector2 centerPoint) const {
    const Vector2 outward = Vector2::UnitX.RotatedBy(ToDouble(StartAngle + AnglePerBullet * bulletIndex));
    return centerPoint + outward * StormTotalRange * GetBulletProgress(bulletIndex);
}

Rectangle Projectile::HallowBossPelletStormInfo::GetBulletHitbox(int bulletIndex, Vector2 centerPoint) const {
    return Utils::CenteredRectangle(GetBulletPosition(bulletIndex, centerPoint), BulletSize);
}

} // namespace sod
