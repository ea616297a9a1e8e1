// What a mount does for its rider each tick.
#include "base/utils/Angles.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/MountSets.h"
#include "content/ids/ProjectileID.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/DustPool.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/mounts/CartEffects.h"
#include "game/mounts/MountEffects.h"
#include "game/mounts/MountWeapons.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/MovementDust.h"
#include "game/state/Colors.h"
#include "game/state/MountData.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/world/Wind.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace MountEffects {

void EmitGolfCartWheelDust(const Player& player, Vector2 wheel) {
    constexpr int kMargin = 10;
    if (!OneIn(5)) {
        return;
    }
    // Looks 2 pixels past the wheel in the direction of gravity, so the cart finds its ground when
    // upside down too.
    const Point cell = (wheel + Vector2(0, 2 * player.gravDir)).ToTileCoordinates();
    // The bounds test must come first, before the cell is read.
    if (!WorldGen::InWorld(cell.X, cell.Y, kMargin) || !WorldGen::SolidTile(cell.X, cell.Y)) {
        return;
    }
    const Tile ground = Main::tile(cell.X, cell.Y);
    if (WorldGen::KillTile_GetTileDustAmount(true, ground) < 1) {
        return;
    }
    // The maker returns an index into Main::dust. The dust starts with the look of the ground tile
    // and is then moved to the wheel.
    Dust& dust = Main::dust[WorldGen::KillTile_MakeTileDust(cell.X, cell.Y, ground)];
    dust.position = wheel;
    // Subtracting the directions throws the dust backwards and away from the ground.
    dust.velocity = dust.velocity * 0.2f - player.Directions();
    dust.scale *= 0.8f;
    dust.fadeIn *= 0.8f;
}

void EmitGolfCartlight(Vector2 lamp, int direction) {
    constexpr float kReach = 200;
    // These globals hand the colour, the starting cell and the reach in tiles to the light caster,
    // so they must be set before any ray is plotted.
    DelegateMethods::v3_1 = {0.7f, 0.7f, 0.7f};
    DelegateMethods::v2_1 = lamp.ToTileCoordinates().ToVector2();
    DelegateMethods::f_1 = kReach / kTileSize;
    for (int ray = -2; ray <= 2; ray++) {
        // Five rays lie Pi / 32 apart, a fan of 22.5 degrees around straight ahead.
        const float angle = (direction < 0 ? MathHelper::Pi : 0) + ray * MathHelper::Pi / 32;
        Utils::PlotTileLine(lamp, lamp + Utils::ToRotationVector2(angle) * kReach, 8,
                            DelegateMethods::CastLightOpen_StopForSolids_ScaleWithDistance);
    }
}

float GetWitchBroomTrinketRotation(const Player& player) {
    const float pace = Clamp(player.velocity.X / 10, -1, 1);
    const float wind = Main::windSpeedCurrent;
    // The counter runs through three swings in `ticks`: wave(300) repeats every 100 ticks and
    // wave(150) every 50.
    const auto wave = [&](int ticks) { return std::sin(player.miscCounter * MathHelper::TwoPi * 3 / ticks); };
    const Point cell = player.Center().ToTileCoordinates();
    const float exposure = WorldGen::InAPlaceWithWind(cell.X, cell.Y, 1, 1) ? 1 : 0.5f;
    // A still rider in an exposed place with a wind of 0.5 gets a sum between -1 and 0, so the
    // trinket swings between -Pi / 8 and 0. Shelter halves the wind's part but not that of the
    // rider's own speed.
    return MathHelper::PiOver4 / 2 * (exposure * (wave(300) * Abs(wind) - wind) + pace + pace * wave(150));
}

} // namespace MountEffects

namespace {

/// A rider at full gallop is not thrown back.
void StandFirmInGallop(Player& player) {
    // The |= keeps immunity that the player already has from elsewhere.
    player.noKnockback |= Abs(player.velocity.X) > MountEffects::GallopSpeed(player.mount);
}

void GlowLikeLiquid(const Player& player) {
    const Vector3 light = Colors::CurrentLiquidColor().ToVector3() * 0.4f;
    const Vector2 snout = player.Center() + Vector2(20 * player.direction, 0);
    const Vector2 ahead = snout + player.velocity * 10;
    const Point cell = ahead.ToTileCoordinates();
    // The light goes where the rider would be in ten ticks, but falls back to the snout if a solid
    // block fills that cell.
    Lighting::AddLight(WorldGen::SolidTile(cell.X, cell.Y) ? snout : ahead, light);
}

void StrengthenFishronRider(Player& player) {
    if (player.MountFishronSpecial()) {
        GlowLikeLiquid(player);
        for (float* damage : {&player.meleeDamage, &player.rangedDamage, &player.magicDamage, &player.minionDamage}) {
            *damage += 0.15f;
        }
    }
    if (player.statLife <= player.statLifeMax2 / 2) {
        // Order matters here: a hurt rider gets 60, and water or rain then raises it to 420. The
        // other way round, a hurt rider in the water would be left with 60.
        player.MountFishronSpecialCounter = 60;
    }
    const bool rainedOn = Main::raining && WorldGen::InAPlaceWithWind(player.position, player.width, player.height);
    // Rain counts only where wind can reach, so a rider under cover stays dry.
    if (player.wet || rainedOn) {
        player.MountFishronSpecialCounter = 420;
    }
}

Dust& MagicMote(const Player& player, Vector2 place) {
    Dust& mote = Dust::NewDustPerfect(place, DustID::TintableDustLighted, Vector2::Zero, 254, {255, 255, 0, 255}, 0.3f);
    mote.fadeIn = 0.3f;
    mote.noLightEmittence = true;
    return Motion::Dyed(mote, player.cMount, player);
}

void LightTrinket(const Player& player) {
    // An angle of 0 points right, so a quarter turn is added to let the trinket hang straight down
    // at rest.
    const float swing = MountEffects::GetWitchBroomTrinketRotation(player) + MathHelper::PiOver2;
    const Vector2 knot = player.Center() + Vector2(29, -4) * player.Directions();
    // The swing is worked out for an upright rider and the result tilted as a whole, which keeps
    // the trinket on its knot in a banking broom.
    const Vector2 trinket = player.RotatedRelativePoint(knot + Utils::ToRotationVector2(swing) * 11);
    Lighting::AddLight(trinket, Vector3(1, 0.75f, 0.5f) * 0.85f);
    if (OneIn(45)) {
        const Vector2 offset = Main::rand().NextVector2Circular(4, 4);
        MagicMote(player, trinket + offset).velocity = offset.SafeNormalize(Vector2::Zero) * 0.2f;
    }
}

/// Motes stream from the tail of a broom in flight.
void TrailMagic(const Player& player) {
    // The chance of motes grows with speed: 0.1 at rest, 0.6 at speed 15, and certain from 27 on.
    if (player.velocity.Length() / 30 + 0.1f < Main::rand().NextFloat()) {
        return;
    }
    const auto place = [&](Vector2 offset) { return player.RotatedRelativePoint(player.Center() + offset); };
    const Vector2 middle = place({18 - 20 * Main::rand().NextFloat() * player.direction, 12});
    const Vector2 front = place({52 * player.direction, -6});
    const float start = Main::rand().NextFloat() * MathHelper::TwoPi;
    for (int i = 0; i < 8; i++) {
        // Each of the eight places has its own one in fifteen chance, so many calls that get this
        // far still make no mote.
        if (OneIn(15)) {
            const Vector2 ring = (Utils::ToRotationVector2(start + i * MathHelper::TwoPi / 8) * Vector2(2, 4))
                                     .RotatedBy(ToDouble(player.fullRotation));
            // A slight push out of the ring, plus a steady 0.5 away from the front of the broom.
            MagicMote(player, middle + ring).velocity =
                ring * 0.025f + (middle - front).SafeNormalize(Vector2::Zero) * 0.5f;
        }
    }
}

// The mounts that find their own targets.

bool IsAhead(const Player& player, Vector2 target) {
    // 0 is straight right and Pi straight left. Abs folds up and down together, so a single bound
    // on each side gives a cone of 60 degrees above and below the facing.
    const float angle = Abs(player.Center().AngleTo(target));
    return player.direction == 1 ? angle <= MathHelper::Pi / 3 : angle >= MathHelper::Pi * 2 / 3;
}

const NPC* FindTarget(const Player& player) {
    const NPC* nearest = nullptr;
    float distance = 850;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        // `distance` shrinks with each hit, so the nearest target wins. Line of sight is tested
        // last, only for a candidate that would replace the current one. With none in reach the
        // result is null.
        if (npc.CanBeChasedBy(&player) && player.Distance(npc.Center()) < distance && IsAhead(player, npc.Center()) &&
            Collision::CanHitLine(player.Center(), 0, 0, npc.position, npc.width, npc.height)) {
            nearest = &npc;
            distance = player.Distance(npc.Center());
        }
    }
    return nearest;
}

void AimByItself(Mount& mount, Player& player) {
    const NPC* target = FindTarget(player);
    if (target == nullptr) {
        mount._abilityCharging = false;
        mount.ResetHeadPosition();
        return;
    }

    const Vector2 spot = target->Center();
    // Aims during the cooldown too, so the weapon follows its target between shots.
    mount.AimAbility(player, spot);
    const int rest = mount._abilityCooldown;
    // Santank also fires during its cooldown, each time the count is a multiple of 10, such as 20
    // and 10.
    const bool ready = rest == 0 || (mount.Type() == MountID::Santank && rest % 10 == 0);
    // Only the owner's machine fires; for other players the mount is just shown charging.
    if (!ready || !IsLocalPlayer(player)) {
        mount._abilityCharging = true;
        return;
    }
    // Santank's shots within the cooldown skip this, so they do not end its charge.
    if (mount._abilityCooldown == 0) {
        mount.StopAbilityCharge();
    }
    mount.UseAbility(player, spot, false);
}

void RideUnicorn(Player& player) {
    player.hasJumpOption_Unicorn = true;
    StandFirmInGallop(player);
    if (player.itemAnimation > 0 && player.HeldItem().type == ItemID::RainbowGun) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::RainbowShoot);
    }
}

void UpdateSteedEffects(Mount& mount, Player& player) {
    switch (mount.Type()) {
    case MountID::Drill:
        // The &= can switch the drill off but not on: it stops once the player has no crosshair
        // projectile left.
        mount._abilityActive &= player.ownedProjectileCounts[ProjectileID::DrillMountCrosshair] >= 1;
        break;
    case MountID::Zorirar:
        AimByItself(mount, player);
        break;
    case MountID::Unicorn:
        RideUnicorn(player);
        break;
    case MountID::CuteFishron:
        StrengthenFishronRider(player);
        break;
    case MountID::Basilisk:
        player.hasJumpOption_Basilisk = true;
        StandFirmInGallop(player);
        break;
    case MountID::WitchBroom:
        LightTrinket(player);
        TrailMagic(player);
        break;
    case MountID::Flamingo:
        player.canFloatInWater = true;
        player.accFlipper = true;
        break;
    case MountID::PaintedHorse:
    case MountID::MajesticHorse:
    case MountID::DarkHorse:
        StandFirmInGallop(player);
        break;
    case MountID::Santank:
        player.hasJumpOption_Santank = true;
        AimByItself(mount, player);
        break;
    case MountID::WallOfFleshGoat:
        player.hasJumpOption_WallOfFleshGoat = true;
        StandFirmInGallop(player);
        break;
    default:
        break;
    }
}

} // namespace

void Mount::UpdateEffects(Player& mountedPlayer) {
    mountedPlayer.autoJump = AutoJump();
    if (!MountID::Sets::Cart[_type]) {
        // Cleared for mounts that are not carts, so the flag does not outlast a change from a
        // super cart.
        _shouldSuperCart = false;
        UpdateSteedEffects(*this, mountedPlayer);
        return;
    }

    _shouldSuperCart = mountedPlayer.UsingSuperCart();
    if (_shouldSuperCart) {
        CastSuperCartLaser(mountedPlayer);
        // Adds 2 defence at a standstill and 7 at full run speed; at half speed 4.5 is cut to 4.
        mountedPlayer.statDefense += ToInt((Abs(mountedPlayer.velocity.X) / RunSpeed() * 2.5f + 1) * 2);
    }
    UpdateCartEffects(mountedPlayer);
}

} // namespace sod
