#include "game/mounts/MountWeapons.h"

#include "base/utils/Interpolation.h"
#include "content/ids/MountID.h"
#include "content/ids/ProjectileID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/state/MountData.h"
#include "game/state/RandomUtils.h"
#include "game/state/View.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr int kFirstHeadFrame = 6;
constexpr int kLastHeadFrame = 10;

/// Where the two eyes are in each of the five head frames, from the middle of the feet.
constexpr Array<Vector2, 10> kZorirarEyes{
    {{15, -52}, {25, -48}, {23, -48}, {31, -42}, {35, -44}, {39, -36}, {29, -34}, {31, -30}, {25, -20}, {31, -20}}};

Vector2 EyeOf(const Mount& mount, const Player& player, int eye) {
    const int head = Clamp(mount._frameExtra, kFirstHeadFrame, kLastHeadFrame) - kFirstHeadFrame;
    const Vector2 offset = kZorirarEyes[2 * head + eye];
    return player.Bottom() + Vector2((offset.X + mount._data->xOffset) * player.direction, offset.Y);
}

Vector2 GunOf(const Player& player) {
    return player.Bottom() + Vector2(player.direction * player.width, -12);
}

/// The direction in degrees, 0 being to the right and 90 down.
float DegreesTo(const Mount& mount, const Player& player, Vector2 position) {
    const Vector2 aim = ClampToDeadZone(mount, player, position) - player.Center();
    return MathHelper::ToDegrees(aim.ToRotation());
}

/// The mount may have to go backwards.
void FaceTarget(Mount& mount, Player& player, float degrees) {
    player.direction = Abs(degrees) > 90 ? -1 : 1;
    mount._flipDraw = player.velocity.X * player.direction < 0;
}

bool AimSantank(Mount& mount, Player& player, Vector2 position) {
    const int oldDirection = player.direction;
    FaceTarget(mount, player, DegreesTo(mount, player, position));
    if (mount.AbilityCharge() > 0) {
        for (int i = 0; i < 2; i++) {
            Lighting::AddLight(GunOf(player), 0.7f, 0.4f, 0.4f);
        }
    }
    return player.direction != oldDirection;
}

int HeadFrameFor(float degreesDown) {
    static constexpr Array<float, 4> kSteepest{-67.5f, -22.5f, 22.5f, 67.5f};
    int frame = kFirstHeadFrame;
    for (const float steepest : kSteepest) {
        frame += degreesDown >= steepest ? 1 : 0;
    }
    return frame;
}

bool AimZorirar(Mount& mount, Player& player, Vector2 position) {
    const int oldDirection = player.direction;
    const int oldFrame = mount._frameExtra;
    const float degrees = DegreesTo(mount, player, position);
    FaceTarget(mount, player, degrees);
    mount._frameExtra = HeadFrameFor(player.direction == 1 ? degrees : (degrees > 0 ? 180 : -180) - degrees);
    if (const float charge = mount.AbilityCharge(); charge > 0) {
        for (const int eye : {0, 1}) {
            Lighting::AddLight(EyeOf(mount, player, eye), charge, 0, 0);
        }
    }
    return player.direction != oldDirection || mount._frameExtra != oldFrame;
}

struct Shot {
    int type;
    Vector2 from;
    Vector2 velocity;
    int damage;
};

void Fire(const Mount& mount, const Player& player, const Shot& shot) {
    Projectile::NewProjectile(mount.GetProjectileSpawnSource(player), shot.from, shot.velocity, shot.type, shot.damage,
                              0, player.whoAmI);
}

void FireSantank(const Mount& mount, const Player& player, Vector2 position) {
    if (mount._abilityCooldown < 11) {
        const Vector2 hatch = player.Center() + Vector2(-player.direction * player.width, 26);
        Fire(mount, player, {ProjectileID::SantankMountRocket, hatch, Utils::RotatedByRandom({0, -4}, 0.1), 120});
        SoundEngine::PlaySound(SoundID::Item89.WithVolume(0.2f), hatch);
    }
    const Vector2 gun = GunOf(player);
    const Vector2 way = (ClampToDeadZone(mount, player, position) - gun).SafeNormalize(Vector2::Zero);
    Fire(mount, player, {ProjectileID::Bullet, gun, Utils::RotatedByRandom(way * 12, 0.2), 100});
    SoundEngine::PlaySound(SoundID::Item11.WithVolume(0.2f), gun);
}

void FireZorirar(const Mount& mount, const Player& player, Vector2 position) {
    const Vector2 target = ClampToDeadZone(mount, player, position);
    for (const int eye : {0, 1}) {
        const Vector2 from = EyeOf(mount, player, eye) + Vector2(0, mount._data->yOffset);
        const Vector2 velocity = (target - from).SafeNormalize(Vector2(player.direction, 0)) * 14;
        Fire(mount, player, {ProjectileID::ZorirarLaser, from + velocity, velocity, 150});
    }
}

std::optional<Vector2> DeadZoneOf(const Mount& mount) {
    switch (mount.Type()) {
    case MountID::Drill:
        return kDrillDeadZone;
    case MountID::Santank:
        return kSantankDeadZone;
    case MountID::Zorirar:
        return kZorirarDeadZone;
    default:
        return std::nullopt;
    }
}

bool CanStrike(const Player& player, const NPC& npc, Vector2 from, float facing) {
    const Vector2 centre = npc.Center();
    return npc.active && npc.immune[player.whoAmI] < 1 && !npc.dontTakeDamage && centre.Distance(from) < 300 &&
           npc.CanBeChasedBy(&player) && Collision::CanHitLine(npc.position, npc.width, npc.height, from, 0, 0) &&
           Abs(MathHelper::WrapAngle(from.AngleTo(centre) - facing)) < MathHelper::PiOver4;
}

void Strike(const Mount& mount, const Player& player, const NPC& npc) {
    const Vector2 from = GetMinecartMechPoint(player, {-20, -39});
    const Vector2 spot = Main::rand().NextVector2FromRectangle(npc.Hitbox());
    const int slot = Projectile::NewProjectile(mount.GetProjectileSpawnSource(player), from, spot - from,
                                               ProjectileID::MinecartMechLaser, 0, 0, player.whoAmI, player.whoAmI);
    // The beam is only a picture; the hit is made on the spot.
    Projectile& beam = Main::projectile[slot];
    beam.SetCenter(npc.Center());
    beam.damage = 60;
    beam.Damage();
    beam.damage = 0;
    beam.SetCenter(from);
}

} // namespace

Vector2 ClampToDeadZone(const Mount& mount, const Player& player, Vector2 position) {
    const std::optional<Vector2> zone = DeadZoneOf(mount);
    const Vector2 centre = player.Center();
    Vector2 aim = position - centre;
    if (!zone || Abs(aim.X) >= zone->X || Abs(aim.Y) >= zone->Y) {
        return position;
    }
    if (aim == Vector2::Zero) {
        aim.X = player.direction;
    }
    // Divided by the smaller share, the aim reaches the border; a side that it does not lean to gives no limit.
    return centre + aim / Max(Abs(aim.X) / zone->X, Abs(aim.Y) / zone->Y);
}

Vector2 TiltWithMechCart(const Player& player, Vector2 offset) {
    const double turn = ToDouble(player.fullRotation);
    const float tilt = player.fullRotation / MathHelper::PiOver4;
    Vector2 correction = Vector2(-8 * tilt, 2 * Abs(tilt)).RotatedBy(turn);
    if (Motion::Heading(player) == SignOf(player.fullRotation)) {
        correction *= MathHelper::Lerp(1, 0.6f, Abs(tilt));
    }
    return player.Bottom() + offset.RotatedBy(turn) + correction;
}

Vector2 GetMinecartMechPoint(const Player& player, Vector2 offset) {
    const int heading = Motion::Heading(player);
    const int side = SignOf(offset.X);
    const float x = offset.X - (heading == player.direction ? 0 : side) - (heading == -1 ? side : 0);
    return TiltWithMechCart(player, {x * heading, offset.Y});
}

void CastSuperCartLaser(Player& player) {
    if (!IsLocalPlayer(player) || player.velocity.X == 0) {
        return;
    }
    const Vector2 from = GetMinecartMechPoint(player, {20, -19});
    const float facing = player.fullRotation + (Motion::Heading(player) == -1 ? MathHelper::Pi : 0);
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (CanStrike(player, Main::npc[slot], from, facing)) {
            Strike(player.mount, player, Main::npc[slot]);
        }
    }
}

void Mount::AbilityRecovery() {
    _abilityCharge = _abilityCharging ? Min(_abilityCharge + 1, _data->abilityChargeMax) : Max(_abilityCharge - 1, 0);
    Motion::CountDown(_abilityCooldown);
    Motion::CountDown(_abilityDuration);
}

void Mount::StartAbilityCharge(Player& mountedPlayer) {
    if (_type != MountID::Zorirar) {
        return;
    }
    if (IsLocalPlayer(mountedPlayer)) {
        const Vector2 cursor = Main::MouseWorld();
        const Vector2 offset = cursor - mountedPlayer.position;
        Projectile::NewProjectile(GetProjectileSpawnSource(mountedPlayer), cursor, Vector2::Zero,
                                  ProjectileID::ZorirarLaserCrosshair, 0, 0, mountedPlayer.whoAmI, offset.X, offset.Y);
    }
    _abilityCharging = true;
}

void Mount::StopAbilityCharge() {
    if (_type == MountID::Santank || _type == MountID::Zorirar) {
        _abilityCharging = false;
        _abilityCooldown = _data->abilityCooldown;
        _abilityDuration = _data->abilityDuration;
    }
}

bool Mount::AimAbility(Player& mountedPlayer, Vector2 mousePosition) {
    _aiming = true;
    switch (_type) {
    case MountID::Drill:
        AimDrill(*this, mountedPlayer, mousePosition);
        return true;
    case MountID::Santank:
        return AimSantank(*this, mountedPlayer, mousePosition);
    case MountID::Zorirar:
        return AimZorirar(*this, mountedPlayer, mousePosition);
    default:
        return false;
    }
}

void Mount::UseAbility(Player& mountedPlayer, Vector2 mousePosition, bool toggleOn) {
    if (_type == MountID::Drill) {
        SwitchDrill(*this, mountedPlayer, toggleOn);
    } else if (_type == MountID::Santank && IsLocalPlayer(mountedPlayer)) {
        FireSantank(*this, mountedPlayer, mousePosition);
    } else if (_type == MountID::Zorirar && IsLocalPlayer(mountedPlayer)) {
        FireZorirar(*this, mountedPlayer, mousePosition);
    }
}

void Mount::ResetHeadPosition() {
    if (_aiming) {
        _aiming = false;
        _frameExtra = _type == MountID::Santank ? _frameExtra : 0;
        _flipDraw = false;
    }
}

} // namespace sod
