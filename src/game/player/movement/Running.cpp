/*
 * Turns the held keys, the wind and track boosts into the player's horizontal velocity for one
 * tick, then hits the NPCs in front of a charging mount. FollowControls picks one of three: Run
 * below `maxRunSpeed`, Sprint between that and `accRunSpeed`, or Coast. These limits are the ones
 * that ApplyRunModifiers scales, and `onWrongGround` is set there as well. Throughout, `side` is
 * -1 or 1, so `velocity.X * side` is the speed in the direction of the key and one formula serves
 * both ways.
 */
#include "content/ids/ItemID.h"
#include "content/ids/MountID.h"
#include "content/ids/SoundID.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/state/Weather.h"
#include "game/world/tracks/MinecartPhysics.h"

namespace sod::Motion {
namespace {

/// A mount that hurts what it runs into once its speed exceeds the given shares of its dash and run speeds.
struct Ram {
    int mount;
    // The limit is the sum of both parts: with a dash speed of 10 and a run speed of 4, shares of
    // 1 and -0.5 give 10 - 2 = 8.
    float dashShare;
    float runShare;
    float damage;
    float knockback;
    int playerImmuneTime = 6;
};

constexpr Ram kRams[] = {
    {MountID::Unicorn, 1, -0.5f, 60, 10},
    {MountID::WallOfFleshGoat, 1, -0.5f, 60, 10},
    {MountID::PaintedHorse, 1, -0.5f, 30, 7},
    {MountID::MajesticHorse, 1, -0.5f, 30, 7},
    {MountID::DarkHorse, 1, -0.5f, 30, 7},
    {MountID::PirateShip, 1, -0.25f, 100, 12},
    {MountID::SpookyWood, 0.9f, 0, 120, 12},
    {MountID::Basilisk, 0, 0.5f, 90, 10},
    {MountID::GolfCartSomebodySaveMe, 0, 0.5f, 40, 10, 12},
};

const Ram* RamAtSpeed(const Player& player) {
    for (const Ram& ram : kRams) {
        if (Rides(player, ram.mount) && Abs(player.velocity.X) > player.mount.DashSpeed() * ram.dashShare +
                                                                     player.mount.RunSpeed() * ram.runShare) {
            return &ram;
        }
    }
    return nullptr;
}

void RamAhead(Player& player) {
    const Ram* ram = RamAtSpeed(player);
    if (ram == nullptr) {
        return;
    }
    Rectangle front = player.getRect();
    if (player.direction == 1) {
        front.X += player.width - 1;
    }
    // A strip at the edge that the player faces, 2 wide; growing it by 6 and 12 on each side makes
    // it 14 wide and 24 taller than the player.
    front.Width = 2;
    front.Inflate(6, 12);
    player.CollideWithNPCs(front, ram->damage * player.minionDamage, ram->knockback, 30, ram->playerImmuneTime);
}

bool IsSteering(const Player& player) {
    return player.controlLeft || player.controlRight;
}

bool CanTurn(const Player& player) {
    return (player.itemAnimation == 0 || player.HeldItem().useTurn) && player.mount.AllowDirectionChange();
}

float SprintThreshold(const Player& player) {
    return (player.accRunSpeed + player.maxRunSpeed) / 2;
}

void NoteRunning(Player& player) {
    constexpr int kOneMinute = 3600;
    // A minute at 60 ticks a second. The count runs on past the limit, so the notifier is called
    // on each further tick of running, until Coast resets it at a standstill.
    if (++player.TotalRunTime >= kOneMinute) {
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::RanFor60secs);
    }
}

void BounceOnPogoStick(Player& player) {
    SoundEngine::PlaySound(SoundID::Item168, player.Center());
    player.velocity.Y = -(Max(Player::jumpSpeed() * player.gravDir * 0.5f, 2) + 0.01f);
    player.jump = Player::jumpHeight();
    player.fullRotation = 0;
}

/// The speed that the wind would give the player.
float WindPush(const Player& player) {
    const bool steering = IsSteering(player);
    if (!player.windPushed || player.isLockedToATile() || (steering && player.mount.Active() && OnGround(player))) {
        return 0;
    }
    // In the air a strong wind gives 0.06 * 1.37 * 1.5 = 0.1233. A steering player would get 0.8
    // of that, about 0.099, but is held to 0.072.
    float push = SignOf(Main::windSpeedCurrent) * 0.06f;
    if (Abs(Main::windSpeedCurrent) > 0.5f) {
        push *= 1.37f;
    }
    if (IsAirborne(player)) {
        push *= 1.5f;
    }
    return steering ? Clamp(push * 0.8f, -0.072f, 0.072f) : push;
}

void Accelerate(Player& player, int side, float acceleration) {
    // Turning back brakes and accelerates in one tick: -3 with a slowdown of 0.2 and an
    // acceleration of 0.08 becomes -2.72. The test keeps the braking part from carrying the speed
    // past zero.
    if (player.velocity.X * side < -player.runSlowdown) {
        player.velocity.X += side * player.runSlowdown;
    }
    player.velocity.X += side * acceleration;
}

/// A cart off its track grinds to a halt however hard it is driven.
void DragOnWrongGround(Player& player, int side) {
    if (player.onWrongGround) {
        // Comes after the acceleration, so a cart at rest whose acceleration is no more than
        // `runSlowdown` is set back to 0 and never gets going.
        const bool moving = player.velocity.X * side > player.runSlowdown;
        player.velocity.X = moving ? player.velocity.X - side * player.runSlowdown : 0;
    }
}

void BrakeCart(Player& player) {
    if (player.itemAnimation > 0 || IsAirborne(player)) {
        return;
    }
    SoundEngine::PlaySound(SoundID::Item55, player.Center());
    SeedCartRotation(player);
    const auto spark = [&player](float ticksAhead) {
        Minecart::WheelSparks(player.mount.Delegations().MinecartDust, player.position + player.velocity * ticksAhead,
                              player.width, player.height, 1);
    };

    // The faster the cart, the more sparks are tried: three at even odds, then two at two in
    // three, then a single certain one. The offsets spread them along the way it is about to go.
    const float speed = Abs(player.velocity.X);
    if (speed > player.maxRunSpeed * 0.66f) {
        for (const float ticksAhead : {0.66f, 0.33f, 0.0f}) {
            if (OneIn(2)) {
                spark(ticksAhead);
            }
        }
    } else if (speed > player.maxRunSpeed * 0.33f) {
        for (const float ticksAhead : {0.5f, 0.0f}) {
            if (!OneIn(3)) {
                spark(ticksAhead);
            }
        }
    } else {
        spark(0);
    }
}

bool RunsOnFootAbove(const Player& player, int side, float speed) {
    return player.velocity.X * side > speed && OnGround(player) && !player.mount.Active();
}

void Run(Player& player, int side) {
    const bool inCart = RidesCart(player);
    if (!inCart || OnGround(player)) {
        Accelerate(player, side, player.runAcceleration);
    }
    DragOnWrongGround(player, side);
    if (player.accRunSpeed >= 6 && RunsOnFootAbove(player, side, SprintThreshold(player))) {
        NoteRunning(player);
    }

    // On foot or off the track a key turns the player at once. On the track he turns only when the
    // cart already rolls that way; otherwise the key works as the brake.
    if (!inCart || player.onWrongGround) {
        if (!player.sandStorm && CanTurn(player)) {
            player.direction = side;
        }
    } else if (player.velocity.X * side > 0 && CanTurn(player)) {
        player.direction = side;
    } else {
        BrakeCart(player);
    }
}

/// Beyond the plain top speed, boots and wings still accelerate, slowly.
void Sprint(Player& player, int side, float threshold) {
    if (RidesCart(player) ? player.velocity.X * side > 0 : CanTurn(player)) {
        player.direction = side;
    }
    if (OnGround(player) || player.wingsLogic > 0 || player.mount.CanFly()) {
        Accelerate(player, side, player.runAcceleration * 0.2f);
        // With wings the gain is doubled, to 0.4 of the normal acceleration.
        if (player.wingsLogic > 0) {
            player.velocity.X += side * player.runAcceleration * 0.2f;
        }
    }
    DragOnWrongGround(player, side);
    if (RunsOnFootAbove(player, side, threshold)) {
        NoteRunning(player);
        SpawnFastRunParticles(player);
    }
}

/// True when the player has come to a stop.
bool SlowDown(Player& player, float friction) {
    // A speed no greater than the friction becomes exactly 0, so braking cannot swing the player
    // back and forth around a standstill.
    const bool stops = Abs(player.velocity.X) <= friction;
    player.velocity.X = stops ? 0 : player.velocity.X - SignOf(player.velocity.X) * friction;
    return stops;
}

void LimitToRunSpeed(Player& player) {
    player.velocity.X = Clamp(player.velocity.X, -player.maxRunSpeed, player.maxRunSpeed);
}

void Coast(Player& player) {
    // A cart on its track rolls on without friction until it is slower than 1; only then does it
    // reach the ordinary braking below.
    if (RidesCart(player) && Abs(player.velocity.X) >= 1) {
        if (player.onWrongGround) {
            SlowDown(player, player.runSlowdown);
        }
        LimitToRunSpeed(player);
    } else if (OnGround(player) || !player.PortalPhysicsEnabled()) {
        if (SlowDown(player, OnGround(player) ? player.runSlowdown : player.runSlowdown / 2)) {
            player.TotalRunTime = 0;
        }
    }
}

void FollowControls(Player& player, float sprintThreshold) {
    // Both keys are tried for Run before either is tried for Sprint, left first. A key against the
    // motion makes the product negative and so leads to Run, while at `accRunSpeed` or above even
    // a held key ends in Coast.
    for (const int side : {-1, 1}) {
        if (Holds(player, side) && player.velocity.X * side < player.maxRunSpeed) {
            Run(player, side);
            return;
        }
    }
    for (const int side : {-1, 1}) {
        if (Holds(player, side) && player.velocity.X * side < player.accRunSpeed && player.dashDelay >= 0) {
            Sprint(player, side, sprintThreshold);
            return;
        }
    }
    Coast(player);
}

} // namespace

bool IsCharging(const Player& player) {
    return RamAtSpeed(player) != nullptr;
}

void HorizontalMovement(Player& player) {
    if (player.chilled) {
        player.accRunSpeed = player.maxRunSpeed;
    }
    if (IsSteering(player) && Rides(player, MountID::PogoStick) && OnGround(player) && !player.controlJump) {
        BounceOnPogoStick(player);
        return;
    }

    const float wind = WindPush(player);
    // Facing against the wind lowers the speed at which Sprint counts as running: a push of -0.048
    // on a player facing right takes 0.048 * 40 = 1.92 off the threshold.
    const float headwind = SignOf(player.direction) != SignOf(wind) ? Abs(wind) * 40 : 0;
    if (player.trackBoost != 0) {
        player.velocity.X += std::exchange(player.trackBoost, 0.0f);
        LimitToRunSpeed(player);
    }
    FollowControls(player, SprintThreshold(player) - headwind);

    // The wind only carries the player up to its own speed: with a push of -0.06, a speed of 0
    // becomes -0.06 and stays there, and one already below that is left alone.
    if (wind < 0 && player.velocity.X > wind) {
        player.velocity.X = Max(player.velocity.X + wind, wind);
    } else if (wind > 0 && player.velocity.X < wind) {
        player.velocity.X = Min(player.velocity.X + wind, wind);
    }

    RamAhead(player);
    TryUsingDiggerCart(player);
    if (player.HeldItem().type == ItemID::LawnMower && IsLocalPlayer(player)) {
        player.MowTheLawn();
    }
}

} // namespace sod::Motion
