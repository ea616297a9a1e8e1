// A drone that its owner steers with the movement keys. The keys travel in one of its ai slots, so that it flies alike
// on every machine.

#include "base/core/BitsByte.h"
#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/ProjectileAudioTracker.h"
#include "game/audio/SoundEngine.h"
#include "game/camera/DroneCameraTracker.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Objects.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RemoteClient.h"
#include "game/world/collision/TileCollision.h"

namespace sod::ProjectileAI {
namespace {

// A view of the projectile's slots that holds only a reference, so passing it by value still
// changes the same projectile.
struct Drone {
    Projectile& craft;

    // A small bit field kept in a float: bit 0 turns left, bit 1 turns right, bit 2 thrusts and
    // bit 3 is the down key, which nothing here reads.
    float& controls() const { return craft.ai[0]; }
    // The rotation that Steer ended with, which the next tick starts from.
    float& heading() const { return craft.ai[1]; }
    float& turningTicks() const { return craft.localAI[0]; }
    /// 0 to 100.
    float& thrust() const { return craft.localAI[1]; }
    // The sound's slot id stored as a float, to be converted back before each lookup.
    float& sound() const { return craft.localAI[2]; }

    bool TurnsLeft() const { return BitsByte(ToByte(controls()))[0]; }
    bool TurnsRight() const { return BitsByte(ToByte(controls()))[1]; }
    bool Thrusts() const { return BitsByte(ToByte(controls()))[2]; }
    // Compares with exactly zero. Steer changes the vertical speed, so whoever needs the state
    // from before the move must read it first.
    bool IsResting() const { return craft.velocity.Y == 0; }
};

// With normal gravity, holding left and up gives 1 + 4 = 5. A byte fits exactly in a float, so the
// value can be compared and unpacked without loss.
float PackControls(const Player& owner) {
    const auto& keys = owner.LocalInputCache;
    const bool isReversed = owner.gravDir == -1;
    const BitsByte packed(keys.controlLeft != isReversed, keys.controlRight != isReversed, keys.controlUp,
                          keys.controlDown);
    return ToFloat(static_cast<uint8_t>(packed));
}

/// On the owner's machine. False when the drone is lost.
bool TakeControls(Drone drone) {
    Projectile& craft = drone.craft;
    const Player& owner = OwnerOf(craft);
    // Leaves before the keys or the camera are touched, since the caller kills the drone on false.
    if (DroneView{craft}.row() <= DroneView<Projectile>::kCeiling) {
        return false;
    }
    const float controls = PackControls(owner);
    // Asks for a network update only when the keys change, not on every tick that they are held.
    if (controls != drone.controls()) {
        drone.controls() = controls;
        craft.netUpdate = true;
    }
    Main::droneCameraTracker().Track(craft);
    // The drone lasts only while its owner is alive and still has the item in hand.
    return !owner.dead && owner.HeldItem().type == ItemID::VaskelsDrone;
}

// Mixes a steady hum that follows the thrust with a short blip at the start of a turn. The blip
// rises to 1 at five ticks of turning and falls back to 0 at fifteen. Full thrust gives volume 25
// and a full blip 12, so the blip makes the sound louder only below a thrust of 48.
void Hum(Drone drone) {
    const Projectile& craft = drone.craft;
    const float blip = Utils::Remap(drone.turningTicks(), 0, 5, 0, 1) * Utils::Remap(drone.turningTicks(), 5, 15, 1, 0);
    const float volume = Clamp(Max(Utils::Remap(drone.thrust(), 0, 100, 0, 25), blip * 12), 0.0f, 100.0f);
    ActiveSound* sound = SoundEngine::GetActiveSound(SlotId::FromFloat(drone.sound()));
    // The loop is started only when there is something to hear, and again if the earlier sound has
    // gone.
    if (sound == nullptr && volume != 0) {
        // The callback outlives this call, so it captures the tracker by value and not the local
        // reference to the drone.
        const ProjectileAudioTracker tracker(craft);
        drone.sound() = SoundEngine::PlayTrackedLoopedSound(SoundID::VaskelsDrone, craft.Center(), [tracker] {
                            return tracker.IsActiveAndInGame();
                        }).ToFloat();
        sound = SoundEngine::GetActiveSound(SlotId::FromFloat(drone.sound()));
    }
    if (sound != nullptr) {
        sound->Volume = volume;
        sound->Position = craft.Center();
        // Pitch runs from -1 without thrust to 1 at full thrust. The blip raises it, within the
        // same limits.
        sound->Pitch = Clamp(blip + Utils::Remap(drone.thrust(), 0, 100, -1, 1), -1.0f, 1.0f);
    }
}

// Turns the drone, applies thrust and gravity, then records the heading and caps the speed.
void Steer(Drone drone) {
    Projectile& craft = drone.craft;
    // Kept from before the velocity changes, because the thrust branch below must still know how
    // the tick began.
    const bool wasResting = drone.IsResting();
    if (wasResting) {
        // On the ground the drone rights itself. Wrapping the angle first makes it turn back the
        // short way, keeping 70% of the tilt each tick.
        craft.rotation = MathHelper::WrapAngle(craft.rotation) * 0.7f;
        craft.velocity.X *= 0.97f;
    } else {
        // Turning speeds up from 1.2 to 12 degrees a tick over ten ticks, so a tap makes a fine
        // correction. Both keys together cancel out.
        const float rate = Utils::Remap(drone.turningTicks(), 0, 10, MathHelper::Pi / 150, MathHelper::Pi / 15);
        craft.rotation += rate * ToFloat(ToInt(drone.TurnsRight()) - ToInt(drone.TurnsLeft()));
    }
    if (drone.Thrusts()) {
        craft.velocity.X *= wasResting ? 1 : 0.97f;
        // At rotation 0 the drone points up, hence the quarter turn. Upright in the air it gains
        // 0.5 of lift against 0.15 of gravity, a net 0.35 upwards each tick. From rest gravity is
        // only 0.05, which eases the take-off.
        craft.velocity += Utils::ToRotationVector2(craft.rotation - MathHelper::PiOver2) * 0.5f;
        craft.velocity.Y += wasResting ? 0.05f : 0.15f;
    } else {
        craft.velocity.Y += 0.15f;
        // Damps a fast fall: 12.1 becomes about 11.5.
        craft.velocity.Y *= craft.velocity.Y > 12 ? 0.95f : 1;
    }
    drone.heading() = craft.rotation;
    if (craft.velocity.Length() > kTerminalSpeed) {
        craft.velocity = WithLength(craft.velocity, kTerminalSpeed);
    }
}

/// How far below the drone the ground is, up to three tiles.
float HeightAboveGround(const Projectile& craft) {
    // Probes downwards one step at a time and adds up the free distance, stopping at the first
    // step that is cut short. With ground 20 below, the steps give 16 and 4.
    constexpr float kStep = 16;
    float height = 0;
    for (int i = 0; i < 3; i++) {
        const Vector2 free = Collision::TileCollision(craft.position + Vector2(0.0f, kStep * ToFloat(i)), {0, kStep},
                                                      craft.width, craft.height);
        height += free.Y;
        if (free.Y != kStep) {
            break;
        }
    }
    return height;
}

void BlowUpDust(const Projectile& craft) {
    const float height = HeightAboveGround(craft);
    // All three probes were free, so there is no ground near enough to stir up.
    if (height == 48) {
        return;
    }
    for (int i = 0; i < 2; i++) {
        if (Main::rand().NextFloat() >= 0.34f) {
            continue;
        }
        const int type = OneIn(2) ? DustID::Smoke : DustID::Cloud;
        Vector2 drift = Main::rand().NextVector2CircularEdge(2.5f, 1) * 0.5f;
        // Whatever direction was drawn, the dust rises from the ground.
        drift.Y = -Abs(drift.Y);
        Dust::NewDustPerfect(craft.Bottom() + Vector2(0.0f, height), type, drift, 127);
    }
}

} // namespace

void AI_195_VaskelsDrone(Projectile& projectile) {
    const Drone drone{projectile};
    const Player& owner = OwnerOf(projectile);
    // The owner's machine reads the keys and checks the item and the ceiling. The others can judge
    // only by whether the owner is dead, and otherwise fly by the stored controls.
    if (IsOwnedHere(projectile) ? !TakeControls(drone) : owner.dead) {
        projectile.Kill();
        return;
    }

    // Must come before Steer, which turns the drone from this rotation and stores the result as
    // the next heading.
    projectile.rotation = drone.heading();
    drone.turningTicks() = drone.TurnsLeft() || drone.TurnsRight() ? drone.turningTicks() + 1 : 0;
    // Airborne without thrust, the motor settles at 10 and not at silence. Each tick closes a
    // fifth of the gap: from 0 under thrust it goes 20, 36, 48.8.
    const float idle = drone.IsResting() ? 0 : 10;
    drone.thrust() = MathHelper::Lerp(drone.thrust(), drone.Thrusts() ? 100 : idle, 0.2f);
    Hum(drone);
    // Read before Steer, whose gravity would make even a resting drone look airborne.
    const bool isAirborne = !drone.IsResting();
    Steer(drone);
    Glow(projectile, {0.3f, 0.3f, 0.3f});
    // Renewed every tick, so the drone has no lifetime of its own and ends through the checks
    // above.
    projectile.timeLeft = 2;
    if (isAirborne) {
        BlowUpDust(projectile);
    }
    // The host checks the world section at the drone's position, not the owner's, since the two
    // may be far apart.
    if (Main::NetHost() && owner.active) {
        RemoteClient::CheckSection(projectile.owner, projectile.position);
    }
}

} // namespace sod::ProjectileAI
