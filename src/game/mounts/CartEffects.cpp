/*
 * Gives a ridden cart its light and dust each time UpdateCartEffects runs, choosing the effect by
 * mount type. Gem carts are matched first as a range of ids and the rest in a switch, where an
 * unlisted type gets nothing. Offsets are written for an upright rider facing right, and PointOf
 * turns them to suit facing and tilt. Dust then passes through Motion::Dyed with the player's
 * cMinecart. Two carts also change the player itself, through ignoreWater and lavaMax.
 */
#include "game/mounts/CartEffects.h"

#include "content/ids/DustID.h"
#include "content/ids/MountID.h"
#include "framework/services/NetMode.h"
#include "game/mounts/MountWeapons.h"
#include "game/player/movement/MovementDust.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

/// A point of the cart, however it faces and tilts.
Vector2 PointOf(const Player& player, Vector2 offset) {
    return player.RotatedRelativePoint(player.Center() + offset * player.Directions());
}

// The upper bound of Next is exclusive, hence the + 1: a reach of 3 gives whole numbers from -3 to
// 3.
Vector2 RandomOffset(int reachX, int reachY) {
    const int x = Main::rand().Next(-reachX, reachX + 1);
    return {x, Main::rand().Next(-reachY, reachY + 1)};
}

// Returns the dust by reference, so that callers can still adjust its velocity and position after
// the common settings are made.
Dust& ShedAt(const Player& player, Vector2 offset, int type, float scale) {
    Dust& dust = Dust::NewDustPerfect(PointOf(player, offset), type);
    dust.noGravity = true;
    dust.fadeIn = 0.6f;
    dust.scale = scale;
    return Motion::Dyed(dust, player.cMinecart, player);
}

void DoGemMinecartEffect(const Player& player, int dustType) {
    if (OneIn(10)) {
        // With the base of (0, 10), motes start up to 22 pixels to either side and from 0 to 20
        // pixels below the centre.
        ShedAt(player, Vector2(0, 10) + RandomOffset(22, 10), dustType, 0.4f).velocity *= 0.25f;
    }
}

void DoSteamMinecartEffect(const Player& player, int dustType) {
    const float speed = Abs(player.velocity.X);
    // From speed 6 on there is steam on every call. Between 1 and 6 it comes only while the mount
    // shows frame 0, and below 1 there is none.
    if (speed >= 6 || (speed >= 1 && player.mount._frame == 0)) {
        Dust& dust = ShedAt(player, Vector2(-10, -4) + RandomOffset(3, 3), dustType, 1.8f);
        // Y grows downwards, so taking 2 away makes the steam rise.
        dust.velocity = dust.velocity * 0.25f - Vector2(0, 2);
    }
}

/// Makes one puff, and one more for each further 6 pixels of speed. `puff(k)` makes one `k` steps behind.
template <class Puff>
void Exhale(const Player& player, Puff puff) {
    const float speed = player.velocity.Length();
    // The division is on whole numbers: speed 13 gives 2, so k runs 2, 1, 0 and three puffs
    // appear. Speed 0 still gives one.
    for (int k = ToInt(speed) / 6; k >= 0; k--) {
        Dust& dust = puff(k);
        // Also a whole-number division: puffs 0 to 2 stay where they were made, and the shift by a
        // full velocity starts at k = 3, which takes a speed of 18.
        dust.position += player.velocity * (k / 3);
        dust.velocity *= 0.2f;
        if (speed < 1) {
            // A cart that barely moves has no speed to leave its puffs behind, so they are pushed
            // away against the facing.
            dust.velocity.X -= 0.5f * player.direction;
        }
    }
}

void DoExhaustMinecartEffect(const Player& player, int dustType) {
    const float speed = player.velocity.Length();
    // Below speed 1 the cart puffs on about one call in four instead of each time.
    if (speed >= 1 || OneIn(4)) {
        const Vector2 pipe(speed > 6 ? -14 : -18, 20);
        Exhale(player, [&](int) -> Dust& { return ShedAt(player, pipe + RandomOffset(3, 3), dustType, 1.2f); });
    }
}

void DoConfettiMinecartEffect(const Player& player) {
    const float speed = player.velocity.Length();
    // At a standstill about one call in six goes on, below speed 3 about one in three, and from 3
    // upwards every call.
    if (speed < 3 && !OneIn(speed < 1 ? 6 : 3)) {
        return;
    }
    Exhale(player, [&](int k) -> Dust& {
        const float share = Main::rand().NextFloat();
        // At speed 12 with k = 2 and a share of 0.5, x is -18 + 6 + 2 = -10, give or take 3.
        const Vector2 place = Vector2(-18 + 0.5f * speed + 2 * share * k, 4) + RandomOffset(3, 8);
        // The same share sets place and size, so among the later puffs the larger pieces lie
        // further forward.
        return ShedAt(player, place, DustID::Confetti + Main::rand().Next(4), share + 0.5f);
    });
}

void LeaveFlames(const Player& player) {
    constexpr int kSteps = 10;
    const Vector2 exhaust = PointOf(player, {20, 10}) + player.velocity;
    const Vector2 before = exhaust + player.shadowPos[2] - player.position;
    const float pace = Clamp(player.velocity.Length() / 5, 0, 1);
    // Both ends count, so there are eleven points: i = 0 is `before` and i = 10 is `exhaust`.
    for (int i = 0; i <= kSteps; i++) {
        if (Main::rand().NextFloat() < pace) {
            continue;
        }
        Dust& dust = Dust::NewDustPerfect(Vector2::Lerp(before, exhaust, ToFloat(i) / kSteps), DustID::DemonTorch);
        Motion::Dyed(dust, player.cMinecart, player);
        dust.noGravity = true;
        dust.scale = 0.6f;
        dust.fadeIn = 0;
        dust.velocity = -Main::rand().NextVector2Circular(pace / 2, pace / 2) -
                        (player.velocity + Vector2(1, 0.5f) * player.Directions());
        if (OneIn(10)) {
            dust.fadeIn = 1.3f;
            dust.velocity = Main::rand().NextVector2Circular(3 * pace, 3 * pace);
        }
    }
}

void LightMechCart(const Player& player) {
    const float pace = Abs(player.velocity.X) / player.mount.RunSpeed();
    // The light grows from its base strength at a standstill to 3.5 times that at full run speed.
    const Vector3 light = Vector3(0.4f, 0.12f, 0.15f) * (pace * 2.5f + 1);
    for (const Vector2 place : {player.Center(), player.Top(), player.Bottom(), player.Left(), player.Right()}) {
        Lighting::AddLight(place, light);
    }
}

/// The eye leaves a red line behind it.
void DrawEyeTrail(const Player& player) {
    constexpr float kSpacing = 3;
    const int heading = Motion::Heading(player);
    // Heading and facing can differ, which moves the eye by 2 pixels. Heading left while facing
    // left gives 24 + 1 = 25.
    const int x = (heading == player.direction ? -24 : -22) * heading + (heading == -1 ? 1 : 0);
    const Vector2 eye = TiltWithMechCart(player, {x, -19});
    const Vector2 before = eye - player.velocity;
    // A move of 12 pixels gives 4 marks. The minimum of 1 leaves a mark at a standstill and keeps
    // the division by `marks` below from dividing by zero.
    const int marks = Max(1, ToInt(eye.Distance(before) / kSpacing));
    // Starts at 1, because `before` is where the previous stretch of the line ended.
    for (int i = 1; i <= marks; i++) {
        Dust& dust =
            Dust::NewDustPerfect(Vector2::Lerp(before, eye, ToFloat(i) / marks), DustID::RedLaser, Vector2::Zero);
        dust.noGravity = true;
        Motion::Dyed(dust, player.cMinecart, player);
    }
}

void GlowLikeMushrooms(const Player& player) {
    // The colour travels in a DelegateMethods global, not as an argument, so it must be set before
    // the lines are plotted.
    DelegateMethods::v3_1 = Vector3(0.1f, 0.3f, 1) * 0.4f;
    const Vector2 middle = player.MountedCenter();
    Utils::PlotTileLine(middle, middle + player.velocity * 6, 40, DelegateMethods::CastLightOpen);
    Utils::PlotTileLine(player.Left(), player.Right(), 40, DelegateMethods::CastLightOpen);
}

int GemDustOf(int mountType) {
    static constexpr Array kDusts{DustID::GemAmethyst, DustID::GemTopaz,   DustID::GemSapphire, DustID::GemEmerald,
                                  DustID::GemRuby,     DustID::GemDiamond, DustID::AmberBolt};
    // The table follows the order of the mount ids, which must stay consecutive. The caller checks
    // the range first; any other type would index outside the table.
    return kDusts[mountType - MountID::AmethystMinecart];
}

} // namespace

void UpdateCartEffects(Player& player) {
    const int type = player.mount.Type();
    if (IsBetween(type, MountID::AmethystMinecart, MountID::AmberMinecart)) {
        DoGemMinecartEffect(player, GemDustOf(type));
        return;
    }
    switch (type) {
    case MountID::MinecartMech:
        if (Main::LogicClient()) {
            LightMechCart(player);
            DrawEyeTrail(player);
        }
        break;
    case MountID::FishMinecart:
        player.ignoreWater = true;
        break;
    case MountID::HellMinecart:
        player.lavaMax += 420;
        LeaveFlames(player);
        break;
    case MountID::ShroomMinecart:
        GlowLikeMushrooms(player);
        break;
    case MountID::BeetleMinecart:
        DoExhaustMinecartEffect(player, DustID::Smoke);
        break;
    case MountID::PartyMinecart:
        DoConfettiMinecartEffect(player);
        break;
    case MountID::SteampunkMinecart:
        DoSteamMinecartEffect(player, DustID::SteampunkSteam);
        break;
    default:
        break;
    }
}

} // namespace sod
