// The path that every shot takes: ammunition, aim, and the launch of all weapons that have no rule of their own.
#include "game/player/actions/Shooting.h"

#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileSets.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Objects.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Shot.h"
#include "game/player/actions/SpecialTools.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TypeProperties.h"
#include "game/state/View.h"
#include "game/state/Weather.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

constexpr int kMinesCap = 20;
// This and the next are compared with a projectile's aiStyle in FirePlain.
constexpr int kYoyoStyle = 99;
constexpr int kKiteStyle = 160;

// At most one branch applies to a shot, and some change the projectile or its speed rather than
// the damage. Load calls this after the ammunition has had its say, so the rules work on the final
// figures.
void ApplyWeaponDamageRules(Shot& shot) {
    const int weapon = shot.item.type;
    // Only plain bullets are upgraded; special ammunition keeps its own projectile.
    if (IsAnyOf(weapon, {ItemID::SniperRifle, ItemID::VenusMagnum, ItemID::Uzi}) &&
        shot.projToShoot == ProjectileID::Bullet) {
        shot.projToShoot = ProjectileID::BulletHighVelocity;
    } else if (weapon == ItemID::NebulaBlaze && Main::rand().Next(100) < 20) {
        ++shot.projToShoot;
        shot.damage *= 3;
    } else if (weapon == ItemID::NebulaBlaze) {
        shot.speed -= 1;
    } else if (weapon == ItemID::ChlorophyteSaber) {
        shot.damage = ToInt(shot.damage * 0.7);
    } else if (weapon == ItemID::IceSickle) {
        shot.damage = ToInt(shot.damage * 0.67);
    } else if (weapon == ItemID::Meowmere) {
        shot.damage = ToInt(shot.damage * 1.25);
    }
}

// Replaces the projectile last of all, while damage and speed from the ammunition stay. Molten
// Fury converts only wooden arrows; the other listed weapons convert whatever was loaded. A
// fishing pole takes the player's bobber override when that is not negative.
int FinalProjectile(const Shot& shot) {
    switch (shot.item.type) {
    case ItemID::MoltenFury:
        return shot.projToShoot == ProjectileID::WoodenArrowFriendly ? ProjectileID::FireArrow : shot.projToShoot;
    case ItemID::Marrow:
        return ProjectileID::BoneArrow;
    case ItemID::IceBow:
        return ProjectileID::FrostArrow;
    case ItemID::PulseBow:
        return ProjectileID::PulseBolt;
    case ItemID::ElectrosphereLauncher:
        return ProjectileID::ElectrosphereMissile;
    case ItemID::PewMaticHorn:
        return ProjectileID::PewMaticHornShot;
    default:
        return shot.item.fishingPole > 0 && shot.player.overrideFishingBobber >= 0 ? shot.player.overrideFishingBobber
                                                                                   : shot.projToShoot;
    }
}

/// False when there is nothing to shoot.
bool Load(Shot& shot) {
    Player& player = shot.player;
    const Item& item = shot.item;
    // Kept aside because PickAmmo may overwrite the damage.
    const int weaponDamage = shot.damage;
    if (item.melee && !ProjectileID::Sets::NoMeleeSpeedVelocityScaling[shot.projToShoot]) {
        // Dividing means that a smaller meleeSpeed gives a faster shot: speed 8 with 0.8 becomes
        // 10.
        shot.speed /= player.meleeSpeed;
    }
    // These guns are held projectiles, which pay for their ammunition as they fire.
    const bool isHeldGun = ItemID::Sets::gunProj[item.type];
    // A weapon without ammunition can shoot from the start; for the rest PickAmmo decides, and may
    // also change the projectile, speed, damage and knockback.
    bool canShoot = item.useAmmo <= 0;
    int usedAmmoItemId = ItemID::None;
    if (!canShoot) {
        player.PickAmmo(item, shot.projToShoot, shot.speed, canShoot, shot.damage, shot.knockBack, usedAmmoItemId,
                        isHeldGun);
    }
    // Puts back the weapon's own figures, so the ammunition does not count here as well as when
    // the held gun fires. The projectile type and the ammunition id from PickAmmo are kept.
    if (isHeldGun) {
        shot.knockBack = item.knockBack;
        shot.damage = weaponDamage;
        shot.speed = item.shootSpeed;
    }
    ApplyWeaponDamageRules(shot);
    if (!canShoot || item.IsACoin()) {
        return false;
    }

    shot.knockBack = shot.projToShoot == ProjectileID::SporeCloud ? 0 : player.GetWeaponKnockback(item, shot.knockBack);
    shot.source = player.GetProjectileSource_Item_WithPotentialAmmo(item, usedAmmoItemId);
    shot.projToShoot = FinalProjectile(shot);
    return true;
}

// The aim is a direction of length 1, or zero when the cursor lies on the origin. The offsets are
// applied before Aim measures the way to the cursor, so the shot still heads for the cursor from
// its new start.
void MoveOriginToMuzzle(Shot& shot, Vector2 aim) {
    const Player& player = shot.player;
    switch (shot.item.type) {
    case ItemID::MagicDagger:
        shot.origin += RandomJitter(3, 3.5f);
        break;
    case ItemID::Flairon:
        shot.origin += aim;
        break;
    case ItemID::SiegeSquireZedidSword:
        // The quarter turn changes sign with the facing, so the offset of 24 falls on the same
        // side of the body both ways.
        shot.origin += Turned(aim, player.direction * -MathHelper::PiOver2) * 24;
        break;
    case ItemID::Javelin:
    case ItemID::BoneJavelin:
    case ItemID::DayBreak:
    case ItemID::PewMaticHorn:
        shot.origin.Y = player.position.Y + player.height / 3;
        break;
    case ItemID::Blowpipe:
    case ItemID::Blowgun:
        shot.origin += Vector2(6, -6) * player.Directions();
        break;
    case ItemID::DartPistol:
        shot.origin += Vector2(-4, -2) * player.Directions();
        break;
    default:
        break;
    }
    // The star starts 600 above the player, at the cursor's column shifted by up to 200 against
    // the facing.
    if (shot.projToShoot == ProjectileID::Starfury) {
        shot.origin = {UnmirroredPointer().X + player.width * 0.5f - Main::rand().Next(201) * player.direction,
                       player.MountedCenter().Y - 600};
        shot.knockBack = 0;
        shot.damage = ToInt(shot.damage * 1.5f);
    }
}

/// Turns the player, sets origin and velocity, and returns the way from the origin to the cursor.
Vector2 Aim(Shot& shot) {
    Player& player = shot.player;
    const int weapon = shot.item.type;
    shot.origin = player.RotatedRelativePoint(player.MountedCenter());
    // A book staff that fires again during one animation keeps the direction of its first shot. It
    // is rebuilt from itemRotation by undoing the sum in PointWeapon: aiming left is stored as
    // angle 0, and multiplying by a direction of -1 gives left again.
    const bool keepsAim = weapon == ItemID::BookStaff && !ItemAnimationJustStarted(player);
    const Vector2 aim = keepsAim ? Turned(Utils::ToRotationVector2(player.itemRotation) * ToFloat(player.direction),
                                          player.fullRotation)
                                 : (Main::MouseWorld() - shot.origin).SafeNormalize(Vector2::Zero);
    if (weapon != ItemID::WireKite && weapon != ItemID::BeamSword) {
        // Facing is judged along the body's own axis, so it holds for a rotated player. An aim
        // exactly across that axis counts as left.
        player.ChangeDir(Vector2::Dot(aim, Utils::ToRotationVector2(player.fullRotation)) > 0 ? 1 : -1);
    }
    MoveOriginToMuzzle(shot, aim);

    // Measured again because MoveOriginToMuzzle may have moved the origin.
    Vector2 way = keepsAim ? aim : Main::MouseWorld() - shot.origin;
    // Without a usable direction the shot goes the way the player faces, which also avoids
    // dividing by a length of zero.
    if (way.HasNaNs() || way == Vector2::Zero) {
        way = {player.direction, 0};
    }
    // Speed 10 over a way of 200 gives 0.05, which brings the velocity to length 10.
    const float scale = shot.speed / way.Length();
    if (weapon == ItemID::Gatligator || weapon == ItemID::ChainGun) {
        // Dividing by the scale cancels the multiplication below, so the velocity strays by up to
        // 1.5 on each axis however far the cursor is. The way returned carries the same jitter, so
        // the weapon points along the actual shot.
        way += RandomJitter(50, 0.03f) / scale;
    }
    shot.velocity = way * scale;
    return way;
}

// Runs after Aim because it measures in steps of the finished velocity. Where a shot is pushed
// forward, the line is tested one step beyond the push, so it does not start inside a wall.
void AdjustForProjectile(Shot& shot) {
    const Player& player = shot.player;
    switch (shot.projToShoot) {
    case ProjectileID::RainbowFront:
        // The previous rainbow goes before the new one is fired, so the new one is not removed
        // with it.
        KillOwnProjectiles(player, {ProjectileID::RainbowFront, ProjectileID::RainbowBack});
        break;
    case ProjectileID::FallingStar:
        if (Collision::CanHitLine(player.Center(), 0, 0, shot.origin + shot.velocity * 4, 0, 0)) {
            shot.origin += shot.velocity * 3;
        }
        break;
    case ProjectileID::SuperStar:
        // With a wall close ahead, the star starts slightly behind the player's centre instead of
        // at the muzzle.
        if (!Collision::CanHitLine(player.Center(), 0, 0, shot.origin + shot.velocity * 2, 0, 0)) {
            shot.origin = player.Center() - shot.velocity * 0.25f;
        }
        break;
    case ProjectileID::Flames:
        shot.origin += Turned({0, player.direction * -6 * player.gravDir}, shot.velocity.ToRotation());
        if (Collision::CanHitLine(shot.origin, 0, 0, shot.origin + shot.velocity * 5, 0, 0)) {
            shot.origin += shot.velocity * 4;
        }
        break;
    case ProjectileID::RulerStab:
    case ProjectileID::GladiusStab: {
        // Turns the stab by up to an eighth of pi either way, then varies its length by up to 0.7.
        const Vector2 stab = Turned(shot.velocity, (Main::rand().NextFloat() - 0.5f) * MathHelper::PiOver4);
        shot.velocity = stab.SafeNormalize(Vector2::Zero) * (stab.Length() - 0.7f * Main::rand().NextFloatDirection());
        break;
    }
    default:
        break;
    }
}

// Only aimed and rapier styles turn the item; for others nothing is changed or sent here.
void PointWeapon(const Shot& shot, Vector2 way) {
    Player& player = shot.player;
    const bool isAimed = shot.item.useStyle == ItemUseStyleID::Shoot;
    if (!isAimed && shot.item.useStyle != ItemUseStyleID::Rapier) {
        return;
    }
    const float facing = ToFloat(player.direction);
    if (isAimed && IsAnyOf(shot.item.type, {ItemID::BloodRainBow, ItemID::DaedalusStormbow})) {
        // These bows point at a spot 1000 above the cursor rather than at the cursor itself.
        player.itemRotation = ((UnmirroredPointer() - Vector2(0, 1000) - shot.origin) * facing).ToRotation();
    } else if (isAimed && shot.item.type == ItemID::SpiritFlame) {
        player.itemRotation = 0;
    } else {
        // Multiplying by the facing gives the angle as seen from the mirrored side, and taking off
        // the body's rotation makes it relative to the player.
        player.itemRotation = (way * facing).ToRotation() - player.fullRotation;
    }
    ReportControls(player);
    NetMessage::SendData(MessageID::ShotAnimationAndSound, -1, -1, {}, player.whoAmI);
}

/// The farther the cursor, the faster and higher the note.
void PlayNote(Shot& shot, float pointerDistance) {
    // Picks one of three consecutive projectile types.
    shot.projToShoot += Main::rand().Next(3);
    const float range = MusicalRange(pointerDistance);
    // The added quarter keeps a note moving even when the range is 0.
    Projectile& note = shot.FireFrom(shot.origin, (shot.velocity + RandomJitter(40, 0.01f)) * (range + 0.25f), 0, 1);
    MusicNoteView{note}.pitch() = PitchOfRange(range);
    // Sent after the pitch is written, since the projectile was created without it.
    NetMessage::SendData(MessageID::SyncProjectile, -1, -1, {}, note.whoAmI);
}

void PlaceGolfBall(const Shot& shot) {
    const Vector2 target = Main::MouseWorld();
    const float distance = shot.player.Distance(target);
    if (distance < 100 && shot.player.TryPlacingAGolfBallNearANearbyTee(target)) {
        return;
    }
    // Within 100 and in clear sight the ball is laid at the cursor without any speed; farther off
    // or behind a wall it is shot from the origin.
    if (distance > 100 || !Collision::CanHit(shot.player.Center(), 1, 1, target, 1, 1)) {
        shot.Fire();
    } else {
        shot.FireFrom(target, {});
    }
}

// Returns true once the pet has been called, which ends the chain in ItemCheck_Shoot. Earlier pets
// of the same kind are removed before the new one appears, including the other fairy colours and
// both slimes, so calling again replaces rather than adds.
bool TryCallingPet(Shot& shot) {
    const int pet = shot.item.shoot;
    if (shot.item.summon ||
        !(Main::projPet[pet] || IsAnyOf(pet, {ProjectileID::ShadowOrb, ProjectileID::BlueFairy,
                                              ProjectileID::CrimsonHeart, ProjectileID::SuspiciousTentacle}))) {
        return false;
    }
    if (pet == ProjectileID::BlueFairy) {
        KillOwnProjectiles(shot.player, {pet, ProjectileID::PinkFairy, ProjectileID::GreenFairy});
    } else if (shot.item.type == ItemID::ResplendentDessert) {
        KillOwnProjectiles(shot.player, {pet, ProjectileID::QueenSlimePet, ProjectileID::KingSlimePet});
    } else {
        KillOwnProjectiles(shot.player, {pet});
    }
    shot.damage = 0;
    shot.knockBack = 0;
    shot.Fire();
    return true;
}

void FirePlain(const Shot& shot) {
    Player& player = shot.player;
    const int weapon = shot.item.type;
    // Given at once, so that the other machines hear of it too.
    const bool goesToCell = IsAnyOf(shot.projToShoot, {ProjectileID::IceBlock, ProjectileID::ElectrosphereMissile});
    Projectile& projectile =
        goesToCell ? shot.Fire(ToFloat(Player::tileTargetX()), ToFloat(Player::tileTargetY())) : shot.Fire();
    // The flags are or-ed in, so a class the projectile already has is never taken away.
    projectile.magic |= weapon == ItemID::FrostStaff;
    projectile.melee |= weapon == ItemID::IceBlade || weapon == ItemID::Frostbrand;
    if (weapon == ItemID::ProximityMineLauncher) {
        // Done after firing, so the new mine counts towards the cap too.
        DestroyOldestProximityMinesOverMinesCap(player, kMinesCap);
    } else if (shot.projToShoot == ProjectileID::KitePigron) {
        KiteView{projectile}.look() = ToFloat(Main::rand().Next(3));
    } else if (weapon == ItemID::Snowball) {
        SnowballView{projectile}.stopsAtFriends() = 1;
    }

    if (projectile.aiStyle == kYoyoStyle) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::SwingYoyo);
    } else if (projectile.aiStyle == kKiteStyle && Main::_shouldUseWindyDayMusic) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::FlyAKiteOnAWindyDay);
    }
    ReportControls(player);
}

} // namespace

// The order is fixed: Load settles what is fired and at what speed, Aim needs that speed for the
// velocity, AdjustForProjectile needs the velocity, and PointWeapon needs the final origin.
void ItemCheck_Shoot(Player& player, int i, Item& sItem, int weaponDamage) {
    Shot shot{player, sItem, i, sItem.shoot, sItem.shootSpeed, weaponDamage, sItem.knockBack};
    if (!Load(shot)) {
        return;
    }
    // Started only once Load has succeeded, so a weapon without ammunition costs no time.
    ApplyItemTime(player, sItem);
    const Vector2 way = Aim(shot);
    AdjustForProjectile(shot);
    PointWeapon(shot, way);
    if (shot.projToShoot == ProjectileID::DirtBall) {
        // Moved after the weapon is pointed, so its angle still follows the first origin.
        shot.origin = ReachablePointer(player);
    }

    if (shot.projToShoot == ProjectileID::QuarterNote) {
        PlayNote(shot, way.Length());
    } else if (ProjectileID::Sets::IsAGolfBall[shot.projToShoot]) {
        PlaceGolfBall(shot);
    } else if (TryFiringSpread(shot) || TryFiringFromAfar(shot) || TrySummoning(shot) || TryCallingPet(shot) ||
               TryFiringSpecialLaunch(shot)) {
        return;
    } else if (Main::projHook[sItem.shoot]) {
        player.FireGrapple(sItem);
    } else {
        FirePlain(shot);
    }
}

} // namespace sod
