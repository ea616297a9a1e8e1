/*
 * Decides the player's vertical speed in the air, from wings, rocket boots, a flying mount, a
 * carpet or plain gravity. `FlyOrFall` refills flight time at rest, then tries the wings, then the
 * rockets, and applies gravity only if neither is at work. The pushes share `ApplyLift`, which
 * counts speed towards the feet as positive and so works with gravity either way up. Order matters
 * because wings swallow unused rocket time before the rockets look at it. The carpet comes into
 * play when the other means are spent.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/MountID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"

namespace sod::Motion {
namespace {

namespace Wing = ArmorIDs::Wing;

/// An upward push for one tick. The two limits are multiples of the jump speed.
struct Lift {
    // Applied whether the player rises or falls, before the other two are chosen between.
    float push = 0.1f;
    /// Added while falling.
    float fallBrake = 0.5f;
    /// Added while rising more slowly than `riseLimit`.
    float riseAcceleration = 0.1f;
    float riseLimit = 0.5f;
    float topSpeed = 1.5f;
};

// The branch depends on the speed after the push. With the default lift and a jump speed of 5, a
// fall of 2 becomes 1.9 and then 1.4, while a rise of 1 becomes 1.1 and then 1.2. The rise is
// capped at 1.5 * 5 = 7.5, even if something else made it faster.
void ApplyLift(Player& player, const Lift& lift) {
    const float jumpSpeed = Player::jumpSpeed();
    float fall = FallSpeed(player) - lift.push;
    if (fall > 0) {
        fall -= lift.fallBrake;
    } else if (fall > -lift.riseLimit * jumpSpeed) {
        fall -= lift.riseAcceleration;
    }
    SetFallSpeed(player, Max(fall, -lift.topSpeed * jumpSpeed));
}

Lift UpBoost(float strength) {
    return {strength, 1, 0.2f, 1, 3};
}

// Goes by `wingsLogic`, the wings that act, not by `wings`, which the flap sound uses. Unnamed
// values follow the field order of `Lift`: push, brake, acceleration, limit, top speed.
Lift WingLift(const Player& player) {
    switch (player.wingsLogic) {
    case Wing::BoneWings:
    case Wing::SpectreWings:
    case Wing::Hoverboard:
    case Wing::BeetleWings:
    case Wing::VuvazazWings:
        return {.topSpeed = 1.66f};
    case Wing::SteampunkWings:
    case Wing::TatteredFairyWings:
    case Wing::SpookyWings:
    case Wing::FestiveWings:
        return {.topSpeed = 1.805f};
    case Wing::FishronWings:
    case Wing::ZedidWings:
        return {0.125f, 0.75f, 0.15f, 1, 2.5f};
    case Wing::RainbowWings:
        return {0.125f, 0.85f, 0.15f, 1, 2.75f};
    case Wing::LongTrailRainbowWings:
        return {0.1f, 0.95f, 0.15f, 1, 4.5f};
    case Wing::SolarWings:
    case Wing::StardustWings:
        return {0.135f, 0.85f, 0.15f, 1, 3};
    case Wing::VortexBooster:
    case Wing::NebulaMantle:
        return {player.TryingToHoverDown() ? 0.1f : 0.15f, 0.5f, 0.1f, 1, 2.45f};
    default:
        return {};
    }
}

void WingMovement(Player& player) {
    const int wings = player.wingsLogic;
    if (wings == Wing::Jetpack && player.TryingToHoverUp()) {
        // The boost replaces the usual lift and burns wing time twice as fast.
        ApplyLift(player, UpBoost(0.2f));
        player.wingTime -= 2;
        return;
    }
    if ((wings == Wing::RainbowWings || wings == Wing::LongTrailRainbowWings) && player.TryingToHoverUp()) {
        // The ordinary lift still follows, so its own top speed has the last word: `RainbowWings`
        // are boosted up to 3 jump speeds and then cut to 2.75.
        ApplyLift(player, UpBoost(0.4f));
    }
    ApplyLift(player, WingLift(player));

    const bool idles = player.TryingToHoverDown() && !player.controlLeft && !player.controlRight &&
                       IsAnyOf(wings, {Wing::Hoverboard, Wing::BrevinsBarrierPlatform, Wing::VortexBooster,
                                       Wing::NebulaMantle, Wing::ZedidWings, Wing::LongTrailRainbowWings});
    // Hovering on the spot costs half, so 100 units of wing time last 200 ticks.
    player.wingTime -= idles ? 0.5f : 1;
    if (player.empressBrooch && player.wingTime != 0) {
        player.wingTime = ToFloat(player.wingTimeMax);
    }
}

bool IsFlapping(const Player& player) {
    if (player.wingsLogic <= 0 || !player.controlJump || player.wingTime <= 0) {
        return false;
    }
    // Wings normally wait until the jump has stopped lifting. The listed ones may also start by
    // hovering down, without waiting for that or for leaving the ground.
    return (player.jump == 0 && IsAirborne(player)) ||
           (player.TryingToHoverDown() &&
            IsAnyOf(player.wingsLogic, {Wing::Hoverboard, Wing::BrevinsBarrierPlatform, Wing::SolarWings,
                                        Wing::VortexBooster, Wing::StardustWings, Wing::QuenmarsSpell,
                                        Wing::FennickssPaws, Wing::ZedidWings, Wing::LongTrailRainbowWings}));
}

void PlayFlapSound(Player& player) {
    if (IsAnyOf(player.wings, {0, Wing::Jetpack, Wing::Hoverboard, Wing::BeetleWings, Wing::BrevinsBarrierPlatform,
                               Wing::VortexBooster, Wing::QuenmarsSpell, Wing::LongTrailRainbowWings})) {
        return;
    }
    const int downStroke = IsAnyOf(player.wings, {Wing::VoskTheGreatWings, Wing::RainbowWings}) ? 4 : 3;
    // The down stroke can last several ticks; `flapSound` remembers that this one has been heard,
    // so it sounds once a beat.
    const bool beats = player.wingFrame == downStroke;
    if (beats && !player.flapSound) {
        SoundEngine::PlaySound(SoundID::Item32, player.position);
    }
    player.flapSound = beats;
}

void UseWings(Player& player, bool flapping) {
    if (flapping) {
        WingAirVisuals(player);
        WingMovement(player);
    }
    player.WingFrame(flapping);

    if (player.wingsLogic > 0 && player.rocketBoots != 0 && IsAirborne(player) && player.rocketTime != 0) {
        constexpr int kFlightPerBurst = 6;
        // Rocket time left over becomes wing time. A `rocketTime` of 7 adds 42, and the cap rises
        // by the same 42 so that full wings still gain. Setting it to 0 keeps the bonus from being
        // added again next tick.
        const int bonus = std::exchange(player.rocketTime, 0) * kFlightPerBurst;
        player.wingTime = Min(player.wingTime + bonus, player.wingTimeMax + bonus);
    }
    if (flapping) {
        PlayFlapSound(player);
    }
}

void StartRocketBurst(Player& player) {
    player.rocketTime--;
    // One burst lifts for ten ticks, as `FlyOrFall` counts this down, and no new burst starts
    // before it reaches 0.
    player.rocketDelay = 10;
    if (player.rocketDelay2 <= 0) {
        player.rocketDelay2 = player.rocketBoots == 1 ? 30 : 15;
    }
    if (player.rocketSoundDelay <= 0 && player.vanityRocketBoots != 0) {
        const bool roars = player.vanityRocketBoots == 1 || player.vanityRocketBoots == 5;
        player.rocketSoundDelay = roars ? 30 : 15;
        SoundEngine::PlaySound(roars ? SoundID::Item13 : SoundID::Item24, player.position);
    }
}

void FireRockets(Player& player) {
    // Rockets wait until the wings are used up or there are none.
    const bool wingsSpent = player.wingTime <= 0 || player.wingsLogic == 0;
    if (wingsSpent && player.rocketBoots != 0 && player.controlJump && player.rocketDelay == 0 && player.canRocket &&
        player.rocketRelease && !player.canJumpAgain_Cloud) {
        if (player.rocketTime > 0) {
            StartRocketBurst(player);
        } else {
            player.canRocket = false;
        }
    }
    CountDown(player.rocketSoundDelay);
    CountDown(player.rocketDelay2);
}

void SinkSlowly(Player& player) {
    player.velocity.Y += player.gravity / 3 * player.gravDir;
    // With gravity flipped, up is the way to the ground, so the key for diving changes. Diving
    // lifts the speed cap but keeps the weaker gravity.
    const bool dives = player.gravDir == 1 ? player.TryingToHoverDown() : player.TryingToHoverUp();
    if (!dives && FallSpeed(player) > player.maxFallSpeed / 3) {
        SetFallSpeed(player, player.maxFallSpeed / 3);
    }
}

void FlyOnMount(Player& player) {
    if (!player.mount.Flight()) {
        SinkSlowly(player);
    } else if (player.TryingToHoverDown()) {
        player.velocity.Y *= 0.9f;
        // Braking by a tenth a tick would never quite stop the mount, so near rest the speed snaps
        // to the hover value: -1.05 becomes -0.945 and is replaced.
        if (player.velocity.Y > -1 && player.velocity.Y < 0.5f) {
            player.velocity.Y = kHoverSpeed;
        }
    } else {
        const float topSpeed = Rides(player, MountID::QueenSlime) ? 0.75f : 1.5f;
        // As the limit equals the top speed, the mount goes on accelerating until it gets there.
        ApplyLift(player, {.push = 0, .riseLimit = topSpeed, .topSpeed = topSpeed});
    }
}

// The first case that fits wins, so a mount's own flight goes before slow fall, and slow fall
// before gliding on wings.
void Fall(Player& player) {
    Mount& mount = player.mount;
    if (mount.Active() && mount.CanHover()) {
        mount.Hover(player);
    } else if (mount.Active() && mount.CanFly() && player.controlJump && player.jump == 0) {
        FlyOnMount(player);
    } else if (player.slowFall && !player.controlDown) {
        player.gravity = SlowFallGravity(player) * player.gravDir;
        player.velocity.Y += player.gravity;
    } else if (player.wingsLogic > 0 && player.controlJump && FallSpeed(player) > 0) {
        // Gliding restarts the fall in each tick, so the drop so far does not count on landing.
        RestartFall(player);
        WingGlideVisuals(player);
        SinkSlowly(player);
    } else if (player.cartRampTime > 0) {
        // No gravity is added while the ramp time lasts, so the cart keeps its upward speed.
        player.cartRampTime--;
    } else {
        player.velocity.Y += player.gravity * player.gravDir;
    }
}

void FallHelplessly(Player& player) {
    if (player.mount.Active()) {
        player.mount.Dismount(player);
    }
    player.velocity.Y = Min(player.velocity.Y + player.gravity, player.maxFallSpeed);
    player.sandStorm = false;
    CancelAllJumpVisualEffects(player);
}

} // namespace

bool CanHoverDown(int wings) {
    return IsAnyOf(wings, {Wing::Hoverboard, Wing::BrevinsBarrierPlatform, Wing::VortexBooster, Wing::NebulaMantle,
                           Wing::QuenmarsSpell, Wing::FennickssPaws, Wing::ZedidWings, Wing::LongTrailRainbowWings});
}

float SlowFallGravity(const Player& player) {
    return player.gravity / (player.TryingToHoverUp() ? 10 : 3);
}

void RestFromFlight(Player& player) {
    RefreshMovementAbilities(player, false);
    player.canCarpet = true;
    player.carpetFrame = -1;
    player.canRocket = false;
    player.rocketRelease = false;
    player.rocketFrame = false;
}

void FlyOrFall(Player& player) {
    // Rockets become available once the rise has slowed below the speed of a fresh jump.
    if (IsAirborne(player) && FallSpeed(player) > -Player::jumpSpeed()) {
        player.canRocket = true;
    }
    const bool bounced = player.autoJump && player.justJumped;
    // The jump key must be up, so holding it on the ground does not refill the wings. An automatic
    // jump never releases the key and gets its own exception.
    if (((OnGround(player) || player.sliding) && player.releaseJump) || bounced) {
        player.mount.ResetFlightTime(player.velocity.X);
        player.wingTime = ToFloat(player.wingTimeMax);
    }
    // Comes after the refill, so a player held in place on the ground still recovers flight time,
    // but gets no lift from wings or rockets.
    if (player.CCed()) {
        FallHelplessly(player);
        return;
    }

    const bool flapping = IsFlapping(player);
    UseWings(player, flapping);
    // Must follow `UseWings`, which would otherwise turn the fresh rocket time into wing time.
    // Unlike the wings, rockets refill on the ground even with the jump key held.
    if (OnGround(player) || player.sliding || bounced || player.empressBrooch) {
        player.rocketTime = player.rocketTimeMax;
    }
    FireRockets(player);

    player.rocketFrame = player.rocketDelay > 0;
    if (player.rocketFrame) {
        RocketBootVisuals(player);
        player.rocketDelay--;
        ApplyLift(player, {});
    } else if (!flapping) {
        Fall(player);
    }
}

void CarpetMovement(Player& player) {
    const bool lastResort = player.carpet && player.controlJump && !IsHooked(player) && !AnyExtraJumpLeft(player) &&
                            player.jump == 0 && IsAirborne(player) && player.rocketTime == 0 && player.wingTime <= 0 &&
                            !player.mount.Active();
    // `canCarpet` is spent only when the carpet is really needed, and `RestFromFlight` gives it
    // back. Letting go of jump keeps the remaining time, so pressing it again resumes the same
    // ride.
    if (lastResort && std::exchange(player.canCarpet, false)) {
        player.carpetTime = 300;
    }
    if (!lastResort || player.carpetTime <= 0) {
        player.carpetFrame = -1;
        return;
    }

    player.carpetTime--;
    RestartFall(player);
    if (FallSpeed(player) > -player.gravity) {
        // Cancels one tick of gravity. The tiny extra leaves the speed just off zero once gravity
        // is added, rather than exactly at rest.
        SetFallSpeed(player, -(player.gravity + 0.000001f));
    }
    player.slowFall = false;

    // The animation speeds up with the ride: standing still adds 1 a tick, so a frame lasts 9
    // ticks; at a speed of 6 it adds 4, and a frame lasts 3.
    player.carpetFrameCounter += Abs(player.velocity.X) * 0.5f + 1;
    if (player.carpetFrameCounter > 8) {
        player.carpetFrameCounter = 0;
        player.carpetFrame++;
    }
    if (player.carpetFrame < 0 || player.carpetFrame > 5) {
        player.carpetFrame = 0;
    }
}

} // namespace sod::Motion

namespace sod {

void Player::WingAirLogicTweaks() {
    const WingStats stats = GetWingStats(wingsLogic);
    if (stats.HasDownHoverStats && TryingToHoverDown() && controlJump && wingTime > 0) {
        // -1 means no override. A hover speed replaces the run speed even if it is lower, while
        // the ordinary override below can only raise it.
        if (stats.DownHoverSpeedOverride != -1) {
            accRunSpeed = stats.DownHoverSpeedOverride;
        }
        runAcceleration *= stats.DownHoverAccelerationMult;
    } else {
        accRunSpeed = Max(accRunSpeed, stats.AccRunSpeedOverride);
        runAcceleration *= stats.AccRunAccelerationMult;
    }
    // The stronger braking waits 60 ticks after a dash, so it does not eat up the dash itself.
    if (wingsLogic == ArmorIDs::Wing::LongTrailRainbowWings && timeSinceLastDashStarted >= 60) {
        runSlowdown *= 6;
    }
}

} // namespace sod
