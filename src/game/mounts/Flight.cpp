// Flying until the wings tire, and hovering.
#include "game/state/MountData.h"

#include "content/ids/MountID.h"
#include "game/player/movement/Body.h"
#include "game/state/TileSize.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

/// A speed so small that it shows as rest, but counts as being in the air.
constexpr float kAfloat = 0.001f;

// A lava shark in the air is left out, so it falls through RestOrSink instead of soaring.
bool IsInHoverState(const Mount& mount) {
    return mount._frameState == Mount::FrameSwimming ||
           (mount._frameState == Mount::FrameInAir && mount.Type() != MountID::LavaShark);
}

// Tries a step of one unit in the direction of gravity. If the collision check leaves nothing of
// that step, something solid is under the player.
bool HasFloor(const Player& player) {
    const Vector2 step(0, player.gravDir);
    return Collision::TileCollision(player.position, step, player.width, player.height).Y == 0;
}

// A mount that tires simply falls. One that doesn't stays at speed 0 on a floor, but gets kAfloat
// when the floor is gone or down is held. A leftover -kAfloat from Soar is turned back into rest.
void RestOrSink(const Mount& mount, Player& player) {
    if (!mount.DoesHoverIgnoresFatigue()) {
        player.velocity.Y += player.gravity * player.gravDir;
    } else if (player.velocity.Y == 0) {
        if (player.controlDown || !HasFloor(player)) {
            player.velocity.Y = kAfloat;
        }
    } else if (player.velocity.Y == -kAfloat) {
        player.velocity.Y = 0;
    }
}

/// Spends flight time and then strength; false when both are gone.
bool SpendStrength(Mount& mount, const Player& player) {
    // The order matters: Flight() takes a tick of flight time, so it must not run for mounts that
    // ignore fatigue. Fatigue starts to grow once flight time is used up.
    if (mount.DoesHoverIgnoresFatigue() || mount.Flight()) {
        return true;
    }
    if (mount._fatigue >= mount._fatigueMax) {
        return false;
    }
    // At gravity 0.4 a tick costs 1, with slowFall a third of that. The floor of 0.25 keeps low
    // gravity from making flight almost free: gravity 0.2 with slowFall would give 0.17.
    mount._fatigue += Max(player.gravity / 0.4f / (player.slowFall ? 3 : 1), 0.25f);
    return true;
}

// Moves a speed outside the window toward the nearer edge and snaps to it once the gap is below
// one acceleration, so it can't jitter around the edge. With lowest -0.001 and acceleration 0.2,
// speed 3 becomes 2.8, and 0.1 becomes -0.001. Needs highest <= lowest.
float ApproachWindow(float speed, float highest, float lowest, float acceleration, float climb) {
    if (speed < highest) {
        return highest - speed < acceleration ? highest : speed + climb * acceleration;
    }
    if (speed > lowest) {
        return speed - lowest < acceleration ? lowest : speed - climb * acceleration;
    }
    return speed;
}

void Soar(Mount& mount, Player& player) {
    const bool holdsHeight = mount.Type() == MountID::DarkMageBook;
    // Spent before looking at the keys, so hanging still costs as much as climbing.
    const bool canRise = SpendStrength(mount, player);
    const float acceleration = mount._data->acceleration;
    const float climb = mount.Type() == MountID::CuteFishron && !player.MountFishronSpecial() ? 0.5f : 1;
    const float tiredness = mount.DoesHoverIgnoresFatigue() ? 0 : Tiredness(mount);

    // Upward speeds are negative: the speed is kept between `highest` and `lowest`.
    float lowest = holdsHeight || tiredness == 0 ? -kAfloat : 4 * tiredness;
    // With no key held the window is a single value: a fresh mount settles at -kAfloat, one at
    // tiredness 0.5 sinks at 2.
    float highest = lowest;
    if (canRise && !holdsHeight && (player.controlJump || player.controlUp)) {
        player.velocity.Y -= climb * acceleration;
        // The top climbing speed shrinks from 8 when fresh to 5 at tiredness 0.5.
        highest = (1 - tiredness) * -6 - 2;
    } else if (player.controlDown) {
        player.velocity.Y += climb * acceleration;
        lowest = 8;
    } else if (holdsHeight && !canRise) {
        // Out of strength, the book can no longer hold its height and falls, at 4 at most.
        player.velocity.Y += player.gravity * player.gravDir;
        lowest = 4;
    }

    player.velocity.Y = ApproachWindow(player.velocity.Y, highest, lowest, acceleration, climb);
    if (highest == -kAfloat && lowest == -kAfloat && player.velocity.Y == -kAfloat) {
        // Cancels the tiny upward speed, which would otherwise lift a still mount bit by bit.
        player.position.Y += kAfloat;
    }
    Motion::RestartFall(player);
}

// Each axis adds up to a sixteenth of pi, so full speed both ways leans the broom by 22.5 degrees.
// The vertical part is multiplied by direction to mirror the lean when facing left.
void TiltBroom(const Mount& mount, Player& player) {
    constexpr float kSteepest = MathHelper::Pi / 16;
    const Vector2 pace = player.velocity / mount.DashSpeed();
    player.fullRotation = (Clamp(pace.X, -1, 1) + Clamp(pace.Y, -1, 1) * player.direction) * kSteepest;
    player.fullRotationOrigin = {player.width / 2, player.height};
}

void TiltMachine(const Mount& mount, Player& player) {
    player.fullRotation = Clamp(player.velocity.X / mount.DashSpeed(), -0.95f, 0.95f) * MathHelper::Pi / 8;
    if (mount.Type() == MountID::Drill) {
        // The ring turns with distance covered; wrapping keeps the angle from growing without end.
        // It needs the data that SetMount creates.
        float& ring = mount._mountSpecificData->outerRingRotation;
        ring = MathHelper::WrapAngle(ring + player.velocity.X / 80);
        return;
    }
    // Frame 0 gives 1, frame 4 gives 0 and frame 8 gives 1 again, so the green part of the light
    // pulses with the animation.
    const float flicker = Abs(2 - mount._frame * 0.5f) * 0.5f;
    const Vector2 centre = player.Center();
    Lighting::AddLight(ToInt(centre.X) / kTileSize, ToInt(centre.Y) / kTileSize, 0.4f, flicker * 0.2f, 0);
}

} // namespace

void Mount::ResetFlightTime(float xVelocity) {
    _flyTime = _active ? _data->flightTimeMax : 0;
    if (_type == MountID::Rudolph) {
        // Speed 6 at this moment adds 120 ticks of flight.
        _flyTime += ToInt(Abs(xVelocity) * 20);
    }
}

// Not a plain question: each call that returns true uses up one tick, so ask once per tick.
bool Mount::Flight() {
    if (_flyTime < 1) {
        return false;
    }
    --_flyTime;
    return true;
}

void Mount::FatigueRecovery() {
    _fatigue = Max(_fatigue - 2, 0);
}

bool Mount::CanFly() const {
    return _active && _data->flightTimeMax != 0 && _type != MountID::DarkMageBook;
}

bool Mount::CanHover() const {
    return _active && _data->usesHover && (_type != MountID::LavaShark || _frameState == FrameSwimming);
}

bool Mount::DoesHoverIgnoresFatigue() const {
    return IsAnyOf(_type, {MountID::UFO, MountID::Drill, MountID::CuteFishron, MountID::WitchBroom, MountID::PirateShip,
                           MountID::LavaShark});
}

// Speed is settled before the tilt, which is worked out from it. The result is true in every case;
// CanHover is the real test.
bool Mount::Hover(Player& mountedPlayer) {
    if (IsInHoverState(*this)) {
        Soar(*this, mountedPlayer);
    } else {
        RestOrSink(*this, mountedPlayer);
    }

    if (_type == MountID::WitchBroom) {
        TiltBroom(*this, mountedPlayer);
    } else if (_type == MountID::UFO || _type == MountID::Drill) {
        TiltMachine(*this, mountedPlayer);
    }
    return true;
}

} // namespace sod
