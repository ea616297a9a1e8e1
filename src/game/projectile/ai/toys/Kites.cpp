// Kites ride the wind on a string, which their owner lets out and winds in with the two buttons.

#include "base/utils/Interpolation.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "game/world/Wind.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

struct Kite {
    static constexpr float kShortest = 4;
    static constexpr float kLongest = 500;
    static constexpr float kFirstLength = 250;
    Projectile& toy;
    Player& owner;
    Vector2 hand;

    /// 0 until its owner has first had it in hand.
    float& storedLength() const { return toy.ai[0]; }
    float StringLength() const { return storedLength() == 0 ? kFirstLength : storedLength(); }
    /// Which of its pictures a pigron shows.
    float look() const { return toy.ai[1]; }
};

/// The others may learn of the kite before they learn what its owner holds, so they take its word for it.
bool IsHeld(Kite kite) {
    const Player& owner = kite.owner;
    if (!IsOwnedHere(kite.toy)) {
        return owner.active && !owner.dead;
    }
    return !owner.CCed() && !owner.noItems && owner.HeldItem().shoot == kite.toy.type && !owner.pulley && !owner.dead &&
           kite.toy.WithinRange(owner.Center(), 2000);
}

void WindString(Kite kite) {
    const float before = kite.storedLength();
    float wanted = kite.StringLength();
    wanted += Main::mouseLeft() ? 5 : 0;
    wanted -= Main::mouseRight() ? 5 : 0;
    kite.storedLength() = Clamp(wanted, Kite::kShortest, Kite::kLongest);
    kite.toy.netUpdate |= wanted != before;
}

/// `lift` is 0 in calm air and up to 0.5 in a strong wind.
void Ride(Projectile& toy, float wind, float lift) {
    const float bob = std::sin(Main::GlobalTimeWrappedHourly);
    const Vector2 goal = toy.Center() + Vector2(wind, Main::cloudAlpha * 5 + bob) * 25;
    const Vector2 way = goal - toy.Center();
    const float distance = way.Length();
    Vector2& velocity = toy.velocity;
    if (distance > 10 && lift != 0) {
        velocity = Vector2::Lerp(velocity, WithLength(way, Main::cloudAlpha * 7 + 3), 0.075f);
    }
    velocity.Y = Clamp(velocity.Y - 0.75f * lift + 0.02f, -2.0f, 2.0f);
    if (goal.Y > toy.Center().Y + velocity.Y) {
        velocity.Y += (lift + 0.01f) * 0.75f;
    }
    velocity.X *= 0.98f;
}

/// Keeps the kite within its string. True once it has been wound in to the hand.
bool PullString(Kite kite, float lift) {
    Projectile& toy = kite.toy;
    const Vector2 toHand = kite.hand - toy.Center();
    const float distance = toHand.Length();
    if (distance <= kite.StringLength()) {
        return false;
    }
    const Vector2 way = WithLength(toHand, 1);
    toy.position += way * (distance - kite.StringLength());
    toy.velocity += way * Vector2(0.2f, 0.05f);
    if (way.Y < 0.8f || lift > 0) {
        toy.velocity.Y -= 0.15f;
    }
    return kite.StringLength() == Kite::kShortest && IsOwnedHere(toy);
}

void Flap(Projectile& toy, float lift) {
    if (lift < 0.15f) {
        toy.frame = 0;
    } else if (ToFloat(++toy.frameCounter) > (1 - lift) * 10) {
        toy.frameCounter = 0;
        toy.frame = Main::rand().Next(4);
    }
}

void ShowKite(Kite kite, float lift) {
    Projectile& toy = kite.toy;
    const float speed = toy.velocity.Length();
    switch (toy.type) {
    case KiteBunny:
    case KiteBunnyCorrupt:
    case KiteBunnyCrimson:
    case KiteUnicorn:
        return Flap(toy, lift);
    case KitePigron:
        toy.frame = ToInt(kite.look());
        return;
    case KiteJellyfishBlue:
    case KiteJellyfishPink:
        toy.frame = speed >= 6 ? 0 : 1;
        return;
    case KiteBlue:
    case KiteBlueAndYellow:
    case KiteRed:
    case KiteRedAndYellow:
    case KiteYellow:
        toy.frame = speed < 3 ? 0 : speed < 5 ? 1 : speed < 7 ? 2 : 3;
        return;
    default:
        toy.frame = 0;
    }
}

void Tilt(Kite kite, float lift) {
    Projectile& toy = kite.toy;
    if (lift == 0 && toy.velocity.Y > -0.02f) {
        toy.rotation *= 0.95f;
        return;
    }
    const float mirrored = toy.spriteDirection == -1 ? ToFloat(kite.owner.direction) * -MathHelper::PiOver2 : 0;
    toy.rotation = (toy.Center() - kite.hand).ToRotation() + MathHelper::PiOver4 + mirrored + toy.velocity.X * 0.05f;
}

} // namespace

void AI_160_Kites(Projectile& projectile) {
    Player& owner = OwnerOf(projectile);
    const Kite kite{projectile, owner, owner.RotatedRelativePoint(owner.MountedCenter(), false, true)};
    projectile.timeLeft = 60;
    if (!IsHeld(kite)) {
        projectile.Kill();
        return;
    }
    if (IsOwnedHere(projectile) && projectile.extraUpdates == 0) {
        WindString(kite);
    }
    // In the tick of its launch a kite flies for a second, so that it is in the air when it is first seen.
    if (projectile.numUpdates == 1) {
        projectile.extraUpdates = 0;
    }

    const float wind = WorldGen::InAPlaceWithWind(projectile.position, projectile.width, projectile.height)
                           ? Main::windSpeedCurrent
                           : 0;
    const float lift = Utils::GetLerpValue(0.2f, 0.5f, Abs(wind), true) * 0.5f;
    Ride(projectile, wind, lift);
    if (PullString(kite, lift)) {
        projectile.Kill();
        return;
    }
    projectile.timeLeft = 2;
    const Vector2 way = projectile.Center() - kite.hand;
    if (Abs(way.X) > Abs(way.Y) * 0.5f) {
        owner.ChangeDir(SignOf(way.X));
    }
    Tilt(kite, lift);
    ShowKite(kite, lift);
    projectile.spriteDirection = owner.direction;
}

} // namespace sod::ProjectileAI
