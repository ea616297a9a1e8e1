/*
 * Picks and advances the sprite frames of a ridden mount. `UpdateFrame` records the state, then
 * `Prepare` does what is special to the mount's type and returns the state to animate, which may
 * differ, and `Animate` steps the matching run of frames. The main picture lives in `_frame` and
 * `_frameCounter`; `_frameExtra` and `_frameExtraCounter` are a second pair that each type uses in
 * its own way. `TryBeginningFlight` compares the coming state with the recorded one, so it has to
 * run before `UpdateFrame` stores it. `TryLanding` calls `UpdateFrame` itself.
 */
#include "content/ids/MountID.h"
#include "game/mounts/MountEffects.h"
#include "game/state/MountData.h"

#include "base/utils/Interpolation.h"
#include "game/player/movement/Body.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

/// Moves through a run of frames, backwards when the step is negative.
void Advance(int& frame, float& counter, const MountFrames& run, float step) {
    // The remainder is carried over: with a delay of 12 and a step of 5, a counter of 10 becomes
    // 15, then 3 on the next frame. One call moves by one frame at most, however large the step.
    counter += step;
    if (step < 0) {
        if (counter < 0) {
            counter += run.delay;
            --frame;
        }
        frame = run.Holds(frame) ? frame : run.Last();
        return;
    }
    if (counter > run.delay) {
        counter -= run.delay;
        ++frame;
    }
    // Also brings in a frame left over from another run, since a change of state resets the
    // counter but not the frame.
    frame = run.Holds(frame) ? frame : run.start;
}

void Advance(Mount& mount, const MountFrames& run, float step) {
    Advance(mount._frame, mount._frameCounter, run, step);
}

/// Loops the extra frame, showing each for that many ticks.
void LoopExtra(Mount& mount, int ticks, int frames) {
    // With 8 ticks and 4 frames it shows 0, 1, 2, 3 and starts over after 32 calls.
    if (++mount._frameExtraCounter >= ticks) {
        mount._frameExtraCounter = 0;
        mount._frameExtra = mount._frameExtra + 1 < frames ? mount._frameExtra + 1 : 0;
    }
}

// Sliding or being blown along without steering. It counts as standing, although the speed is not
// zero.
bool Skids(const Player& player) {
    return (player.slippy || player.slippy2 || player.windPushed) && !player.controlLeft && !player.controlRight;
}

bool SteersVertically(const Player& player) {
    return player.controlUp || player.controlDown || player.controlJump;
}

// True when a step along gravity gets nowhere at all; being stopped partway still counts as free.
bool IsBlocked(const Player& player, Vector2 from, float distance) {
    const Vector2 step(0, distance * player.gravDir);
    return Collision::TileCollision(from, step, player.width, player.height).Y == 0;
}

// What single kinds do before they are animated. Each returns the state to animate.

int LeanOntoGround(Player& player, int state) {
    if (state != Mount::FrameStanding && state != Mount::FrameRunning) {
        return state;
    }
    constexpr float kFastest = MathHelper::Pi / 20;
    const float y = player.position.Y + player.height + 1;
    const float right = player.position.X + player.width;
    float tilt = 0;
    // Walks the tiles under the feet from edge to edge and weighs each rotation by the share of
    // the width it carries: a tile under a quarter of the mount adds a quarter of its rotation.
    for (float x = player.position.X; x < right;) {
        const float next = Min(ToFloat((ToInt(x) / kTileSize + 1) * kTileSize), right);
        tilt += Collision::GetTileRotation({x, y}) * (next - x) / player.width;
        x = next;
    }
    // Turns by at most 9 degrees a call, so that a sudden slope does not snap the sprite, and
    // never beyond 45 degrees either way.
    const float change = Clamp(tilt - player.fullRotation, -kFastest, kFastest);
    player.fullRotation = Clamp(player.fullRotation + change, -MathHelper::PiOver4, MathHelper::PiOver4);
    return state;
}

int Gallop(Mount& mount, const Player& player, int state, Vector2 velocity) {
    const bool gallops = Abs(velocity.X) > MountEffects::GallopSpeed(mount);
    if (state == Mount::FrameRunning) {
        // Counts the calls since the gallop began, which limits the rings below to the first six.
        // Dropping to a run starts the count again.
        mount._frameExtra = gallops ? mount._frameExtra + 1 : 0;
        state = gallops ? Mount::FrameDashing : state;
        const bool isMagic = IsAnyOf(mount.Type(), {MountID::Unicorn, MountID::WallOfFleshGoat});
        if (gallops && isMagic && mount._frameExtra <= 6) {
            MountEffects::RingInDash(player, mount._frameExtra);
        }
    }
    // Depends on speed alone, so the trail goes on through a leap.
    if (gallops) {
        MountEffects::TrailHooves(player);
    }
    return state;
}

int DriveGolfCart(Mount& mount, const Player& player, int state, Vector2 velocity) {
    int& bounce = mount._frameExtra;
    float& counter = mount._frameExtraCounter;
    if (state != Mount::FrameInAir) {
        if (counter != 0 || bounce != 0) {
            // The -1 left by a full fall marks the landing: the bounce drops to 1 and returns to 0
            // on the sixth call on the ground.
            if (counter == -1) {
                counter = 0;
                bounce = 1;
            }
            if (++counter >= 6) {
                counter = 0;
                bounce = Max(bounce - 1, 0);
            }
        }
        if (state == Mount::FrameRunning || state == Mount::FrameDashing) {
            for (const int side : {-20, 20}) {
                MountEffects::EmitGolfCartWheelDust(player, player.Bottom() + Vector2(side * player.direction, 0));
            }
        }
    } else if (velocity.Y >= 0) {
        // While not rising, the bounce is 1 and becomes 2 after six calls. It then stays there,
        // with the counter parked at -1 for the landing.
        bounce = Max(bounce, 1);
        if (bounce == 2) {
            counter = -1;
        } else if (++counter >= 6) {
            counter = 0;
            bounce++;
        }
    }
    MountEffects::EmitGolfCartlight(player.Bottom() + Vector2(player.direction * 40, -20), player.direction);
    return state;
}

int Bounce(const Mount& mount, Player& player, int state) {
    // No vertical speed means the trick is over; the lean below then replaces whatever turn was
    // left.
    if (player.velocity.Y == 0) {
        player.isPerformingPogostickTricks = false;
    }
    if (player.isPerformingPogostickTricks) {
        // 12 degrees a call, a full turn in 30.
        player.fullRotation += player.direction * MathHelper::TwoPi / 30;
    } else {
        // The lean grows with speed to 0.4 radians, reached just short of the run speed.
        const float pace = Utils::GetLerpValue(0, mount.RunSpeed() - 0.2f, Abs(player.velocity.X), true);
        player.fullRotation = SignOf(player.velocity.X) * pace * 0.4f;
    }
    player.fullRotationOrigin = {player.width / 2, player.height * 0.8f};
    return state;
}

/// Whether a dash has just begun.
bool EntersDash(const Mount& mount, bool dashes) {
    // Stores the new value while reading the old one, so it must run once per update, also when
    // not dashing. Otherwise the next dash would not count as new.
    return !std::exchange(mount._mountSpecificData->wasDashing, dashes) && dashes;
}

int Sail(const Mount& mount, const Player& player, Vector2 velocity) {
    // With a dash speed of 10 and a run speed of 4, dashing starts above 9.
    const bool dashes = Abs(velocity.X) > mount.DashSpeed() - mount.RunSpeed() / 4;
    MountEffects::TrailGold(player, EntersDash(mount, dashes));
    // Whatever the state, the ship uses its running frames; `Stride` keeps them moving at rest.
    return Mount::FrameRunning;
}

int Blaze(const Mount& mount, const Player& player, int state, Vector2 velocity) {
    const bool dashes = Abs(velocity.X) > mount.DashSpeed() * 0.9f;
    const bool entersDash = EntersDash(mount, dashes);
    if (dashes) {
        MountEffects::TrailEmbers(player, entersDash);
    }
    return state;
}

int TurnTurret(Mount& mount, int state, Vector2 velocity) {
    constexpr int kResting = 12;
    constexpr int kFiring = 24;
    int& turret = mount._frameExtra;
    float& counter = mount._frameExtraCounter;
    if (mount._aiming) {
        // Lifts any driving frame to the first firing one; from there 24, 25 and 26 take turns,
        // three calls each.
        turret = Max(turret, kFiring);
        if (++counter >= 3) {
            counter = 0;
            turret = turret < kFiring + 2 ? turret + 1 : kFiring;
        }
    } else if (state == Mount::FrameStanding) {
        turret = kResting;
        counter = 0;
    } else {
        // Driving frames 12 to 23 follow the distance covered: at a speed of 4 the counter reads
        // 4, 8, 12 and the frame changes on the third call.
        counter += Abs(velocity.X);
        if (turret < kResting || turret >= kFiring) {
            turret = kResting;
        }
        if (counter > 8) {
            counter = 0;
            turret = turret + 1 < kFiring ? turret + 1 : kResting;
        }
    }
    return state == Mount::FrameStanding ? state : Mount::FrameRunning;
}

int Dive(Mount& mount, Player& player, int state) {
    if (player.wet) {
        state = Mount::FrameSwimming;
        // Recorded as well, so that `TryLanding`, which acts only on the in-air and flying states,
        // leaves a swimming mount alone.
        mount._frameState = state;
    }
    player.fullRotation = player.velocity.Y * 0.05f * player.direction;
    player.fullRotationOrigin = {player.width / 2, player.height / 2};
    return state;
}

int BeatSlimeWings(Mount& mount, int state) {
    if (state != Mount::FrameInAir) {
        // Rests on the last frame, so the first beat after takeoff goes on to frame 0.
        mount._frameExtra = 3;
        mount._frameExtraCounter = 0;
        return state;
    }
    if (mount.Flight()) {
        // A second count on top of the one in `LoopExtra`, which halves a frame from 8 calls to 4.
        ++mount._frameExtraCounter;
    }
    LoopExtra(mount, 8, 4);
    return state;
}

/// The flag flaps in the wind of the ride, and hangs down at rest.
int WaveFlag(MountSpecificData& cart, int state, Vector2 velocity) {
    constexpr int kTicks = 6;
    constexpr int kHanging = 5;
    const float pace = Abs(velocity.X);
    // Above a speed of 1 the flag keeps time with the ride: 3 counts 1.2 a call, and from 5 on it
    // is 2.
    cart.flagFrameCounter += pace > 1 ? Min(2, pace * 0.4f) : 1;
    if (cart.flagFrameCounter > kTicks) {
        cart.flagFrameCounter -= kTicks;
        if (pace > 1) {
            // Riding loops 0, 1, 2. A flag that hung at 5 first passes through 6 and 7 before
            // joining that loop at 0.
            const bool wraps = IsAnyOf(cart.flagFrame, {2, 3}) || cart.flagFrame >= 7;
            cart.flagFrame = wraps ? 0 : cart.flagFrame + 1;
        } else {
            // At rest it moves up to the hanging frame and stays.
            cart.flagFrame = Min(cart.flagFrame + 1, kHanging);
        }
    }
    return state;
}

int Prepare(Mount& mount, Player& player, int state, Vector2 velocity) {
    switch (mount.Type()) {
    case MountID::Bee:
        if (state != Mount::FrameInAir) {
            // On the ground the extra frame is cleared; in the air `Glide` advances it.
            mount._frameExtra = 0;
            mount._frameExtraCounter = 0;
        }
        return state;
    case MountID::UFO:
        return Mount::FrameInAir;
    case MountID::Drill:
        return LeanOntoGround(player, state);
    case MountID::Zorirar:
        // The extra frame stands still while aiming.
        if (!mount._aiming) {
            LoopExtra(mount, 12, 6);
        }
        return state;
    case MountID::Unicorn:
    case MountID::PaintedHorse:
    case MountID::MajesticHorse:
    case MountID::DarkHorse:
    case MountID::WallOfFleshGoat:
        return Gallop(mount, player, state, velocity);
    case MountID::Basilisk:
        MountEffects::ChargeBasilisk(player, state);
        return state;
    case MountID::GolfCartSomebodySaveMe:
        return DriveGolfCart(mount, player, state, velocity);
    case MountID::PirateMinecart:
        return WaveFlag(*mount._mountSpecificData, state, velocity);
    case MountID::DiggingMoleMinecart:
        LoopExtra(mount, 7, 6);
        return state;
    case MountID::PogoStick:
        return Bounce(mount, player, state);
    case MountID::PirateShip:
        return Sail(mount, player, velocity);
    case MountID::SpookyWood:
        return Blaze(mount, player, state, velocity);
    case MountID::Santank:
        return TurnTurret(mount, state, velocity);
    case MountID::DarkMageBook:
        return Mount::FrameRunning;
    case MountID::LavaShark:
        return Dive(mount, player, state);
    case MountID::QueenSlime:
        return BeatSlimeWings(mount, state);
    case MountID::Wolf:
        // Swimming borrows the in-air frames.
        return state == Mount::FrameSwimming ? Mount::FrameInAir : state;
    default:
        return state;
    }
}

// Standing.

/// Sets when the idle animation begins. A bee pants only while it is tired.
void AwaitIdle(Mount& mount) {
    if (mount.Type() == MountID::Bee && mount._fatigue == 0) {
        // Together with the increment below this gives 1 against 2 on each call, so a rested bee
        // never gets there. The first call with fatigue reaches 2 and starts the animation.
        mount._idleTime = 0;
        mount._idleTimeNext = 2;
    } else if (mount._idleTime == 0) {
        // Drawn once, at the start of a wait. `UpdateFrame` zeroes `_idleTime` in any other state,
        // so moving means a new wait.
        mount._idleTimeNext = mount.Type() == MountID::Bee ? 1 : Main::rand().Next(900, 1500);
    }
    ++mount._idleTime;
}

void ShowIdle(Mount& mount) {
    const MountFrames& idle = mount._data->idle;
    const float delay = idle.delay * (mount.Type() == MountID::Bee ? 2 - Tiredness(mount) : 1);
    // The frame follows from the time since the animation began, not from a counter: 25 calls in,
    // with a delay of 10, is step 2.
    const int step = ToInt((mount._idleTime - mount._idleTimeNext) / delay);
    if (step < idle.count) {
        mount._frame = idle.start + step;
    } else if (idle.loops) {
        mount._frame = idle.start;
        // Back to the moment of starting, so the loop goes on without another wait.
        mount._idleTime = mount._idleTimeNext;
    } else {
        // Played through: standing resumes, and the zero makes `AwaitIdle` draw a new wait.
        mount._frame = mount._data->standing.start;
        mount._frameCounter = 0;
        mount._idleTime = 0;
    }
    if (mount.Type() == MountID::Bee) {
        mount._frameExtra = mount._frame;
    }
}

void Stand(Mount& mount) {
    // A count of zero means the mount has no idle animation. While one is still awaited, the
    // standing frames go on.
    if (mount._data->idle.count != 0) {
        AwaitIdle(mount);
        if (mount._idleTime >= mount._idleTimeNext) {
            ShowIdle(mount);
            return;
        }
    }
    Advance(mount, mount._data->standing, 1);
}

// Moving.

/// Wheels turn with the ground under them, whichever way the rider looks.
float Stride(const Mount& mount, Vector2 velocity) {
    const float pace = Abs(velocity.X);
    switch (mount.Type()) {
    case MountID::Minecart:
    case MountID::MinecartWood:
        // The sign matters, as a negative step makes `Advance` run backwards. A mirrored sprite
        // needs the opposite sign for the same turn.
        return mount._flipDraw ? velocity.X : -velocity.X;
    case MountID::Zorirar:
    case MountID::Santank:
        return mount._flipDraw ? -pace : pace;
    case MountID::PirateShip:
        // At least 1, because `Sail` asks for running frames even at rest.
        return Max(1, pace / 4);
    case MountID::DarkMageBook:
        // Uses the whole speed, since the book shows these frames in the air too, and never less
        // than 0.5.
        return Max(0.5f, velocity.Length() / 8);
    case MountID::QueenSlime:
        return pace / 2;
    default:
        return pace;
    }
}

void Glide(Mount& mount, const Player& player, Vector2 velocity) {
    const MountFrames& inAir = mount._data->inAir;
    // A wolf holds the first frame while rising. Falling, it plays the run once and stays on the
    // last frame instead of looping.
    if (mount.Type() == MountID::Wolf && (velocity.Y < 0 || mount._frame == inAir.Last())) {
        mount._frame = velocity.Y < 0 ? inAir.start : mount._frame;
        mount._frameCounter = 0;
        return;
    }

    Advance(mount, inAir, 1);
    if (mount.Type() == MountID::Turtle) {
        mount._frame = velocity.Y < 0 ? 3 : 6;
    } else if (mount.Type() == MountID::Bee) {
        // The extra frame steps by 6 when `Tiredness` is 0 and by 2 when it is 1, so fatigue slows
        // it.
        Advance(mount._frameExtra, mount._frameExtraCounter, mount._data->flying, 6 - 4 * Tiredness(mount));
    } else if (mount.Type() == MountID::WitchBroom) {
        const float speed = player.velocity.Length();
        if (speed < 1) {
            mount._frame = 0;
            mount._frameCounter = 0;
        } else if (speed > 5) {
            // Counts on top of the step above, which doubles the pace.
            ++mount._frameCounter;
        }
    }
}

void Swim(Mount& mount, Vector2 velocity) {
    // Whole steps only: 3 across and 2 down give 2, and a sum below 2 gives 0, which holds the
    // frame.
    Advance(mount, mount._data->swimming, ToInt((Abs(velocity.X) + Abs(velocity.Y)) / 2));
    if (mount.Type() == MountID::Flamingo && velocity.X == 0) {
        mount._frame = 4;
    }
}

void Animate(Mount& mount, const Player& player, int state, Vector2 velocity) {
    switch (state) {
    case Mount::FrameStanding:
        Stand(mount);
        break;
    case Mount::FrameRunning:
        Advance(mount, mount._data->running, Stride(mount, velocity));
        break;
    case Mount::FrameInAir:
        Glide(mount, player, velocity);
        break;
    case Mount::FrameFlying:
        Advance(mount, mount._data->flying, 1);
        break;
    case Mount::FrameSwimming:
        Swim(mount, velocity);
        break;
    case Mount::FrameDashing:
        Advance(mount, mount._data->dashing, Stride(mount, velocity));
        break;
    default:
        break;
    }
}

} // namespace

void Mount::UpdateFrame(Player& mountedPlayer, int state, Vector2 velocity) {
    if (std::exchange(_frameState, state) != state) {
        // `Prepare` shows the book's running frames in either state, so a reset would only make
        // them stutter.
        const bool turnsPages = _type == MountID::DarkMageBook && (state == FrameRunning || state == FrameInAir);
        _frameCounter = turnsPages ? _frameCounter : 0;
    }
    if (state != FrameStanding) {
        _idleTime = 0;
    }
    if (_data->emitsLight) {
        Lighting::AddLight(mountedPlayer.Center(), _data->lightColor);
    }
    // `Prepare` has to finish first: its result chooses the run, and it may change the extra frame
    // that `Animate` goes on to use.
    Animate(*this, mountedPlayer, Prepare(*this, mountedPlayer, state, velocity), velocity);
}

int Mount::GetIntendedGroundedFrame(const Player& mountedPlayer) const {
    return mountedPlayer.velocity.X == 0 || Skids(mountedPlayer) ? FrameStanding : FrameRunning;
}

void Mount::TryBeginningFlight(Player& mountedPlayer, int state) {
    constexpr float kLift = 0.001f;
    // Only the update in which the state changes can begin a hover; afterwards the recorded state
    // is the same.
    const bool takesOff = (state == FrameInAir || state == FrameFlying) && state != _frameState && CanHover();
    if (!takesOff || SteersVertically(mountedPlayer) ||
        IsBlocked(mountedPlayer, mountedPlayer.position - Vector2(0, kLift), 1)) {
        return;
    }
    if (DoesHoverIgnoresFatigue()) {
        mountedPlayer.position.Y -= kLift;
    } else {
        // Takes back a step of movement and a step of gravity, so the mount starts hovering at its
        // height: a fall of 0.4 under a gravity of 0.4 becomes 0.
        mountedPlayer.position.Y -= mountedPlayer.velocity.Y;
        mountedPlayer.velocity.Y -= mountedPlayer.gravity * mountedPlayer.gravDir;
    }
}

void Mount::TryLanding(Player& mountedPlayer) {
    const bool flies = _frameState == FrameInAir || _frameState == FrameFlying;
    // Lands only with no vertical key held and no room at all to move 4 along gravity. The
    // recorded state then becomes standing or running.
    if (flies && !SteersVertically(mountedPlayer) && IsBlocked(mountedPlayer, mountedPlayer.position, 4)) {
        UpdateFrame(mountedPlayer, GetIntendedGroundedFrame(mountedPlayer), mountedPlayer.velocity);
    }
}

} // namespace sod
