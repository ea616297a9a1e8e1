// The weight at the other end of a yo-yo's string. It swings around its owner, at whatever comes near.

#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::ProjectileAI {
namespace {

// Keeps a weight circling its owner on a string of fixed length until the yo-yo is gone or the
// owner lets go, then flies it home. While ai[0] is 0 or 1, SwingAround confines it to the circle,
// adds the cursor's nudge, steers towards prey and finally bounds its speed. Return sets ai[0] to
// -1, which nothing here undoes, and AI_099_1 then homes in on the owner and ends it.
struct Counterweight {
    Projectile& weight;

    /// 1 for one that swings inside another, and -1 on the way back.
    float& state() const { return weight.ai[0]; }
    void Return() const {
        state() = -1;
        weight.netUpdate = true;
    }
};

// Counterweights share the yo-yo's style, so they are left out by type; otherwise a weight would
// keep itself alive. The range test needs their ids to be consecutive.
bool HasYoyo(int owner) {
    return std::ranges::any_of(Main::projectile, [owner](const Projectile& other) {
        const bool isWeight =
            other.type >= ProjectileID::BlackCounterweight && other.type <= ProjectileID::YellowCounterweight;
        return other.active && other.owner == owner && other.aiStyle == ProjectileStyle::Yoyo && !isWeight;
    });
}

/// Puts it back on the circle that the taut string allows, and turns it along that circle.
void Swing(Projectile& weight, const Player& owner, Vector2 toOwner, float length) {
    weight.SetCenter(owner.Center() - WithLength(toOwner, length));
    const float speed = weight.velocity.Length();
    // Loses as much speed as it overshot, but never ends below 1: at speed 10 an overshoot of 5
    // leaves 5, and one of 20 leaves 1.
    const float newSpeed = speed - Min(toOwner.Length() - length, speed - 1);
    weight.velocity = WithLength(weight.velocity, newSpeed);

    // Swapped sides with signs that point back to the owner. A weight 30 right and 40 below, at
    // speed 5, gets (-4, -3); flying flat to the right, it takes just the -3 and so bends upward.
    Vector2 pull(Abs(toOwner.Y), Abs(toOwner.X));
    pull.X *= weight.Center().X > owner.Center().X ? -1.0f : 1.0f;
    pull.Y *= weight.Center().Y > owner.Center().Y ? -1.0f : 1.0f;
    pull = WithLength(pull, newSpeed);

    const bool flat = Abs(weight.velocity.X) > Abs(weight.velocity.Y);
    const Vector2 turned =
        WithLength(weight.velocity + (flat ? Vector2(0.0f, pull.Y) : Vector2(pull.X, 0.0f)), newSpeed);
    const float faint = flat ? 0.1f : 0.2f;
    const bool atOnce = Abs(pull.X) < faint || Abs(pull.Y) < faint;
    // Near the top, bottom or sides of the circle the turn is taken whole. Elsewhere a third of it
    // is blended in, which keeps the path smooth.
    weight.velocity = atOnce ? turned : (turned + weight.velocity * 2) / 3;
}

/// Nudged against the movement of the cursor, but never outward at the end of its string.
void FollowCursor(Projectile& weight, const Player& owner, bool atEnd) {
    // The last position minus the present one, so moving the cursor 20 to the right takes 2 off
    // the horizontal velocity.
    Vector2 push(Main::lastMouseX() - Main::mouseX(), Main::lastMouseY() - Main::mouseY());
    if (atEnd) {
        const Vector2 outward = weight.Center() - owner.Center();
        push.X = push.X * outward.X > 0 ? 0 : push.X;
        push.Y = push.Y * outward.Y > 0 ? 0 : push.Y;
    }
    weight.velocity += push * 0.1f;
    weight.netUpdate = true;
}

// Gives the nearest by Manhattan distance, or null if none is in range. The reach is measured from
// the owner, so the weight is not drawn to prey beyond its string.
const NPC* FindVictim(const Projectile& weight, const Player& owner, float reach) {
    const NPC* nearest = nullptr;
    float range = 800;
    ForEachPrey(weight, [&](const NPC& npc) {
        const float distance = ManhattanLength(npc.Center() - weight.Center());
        if (distance < range && owner.Distance(npc.Center()) < reach && Collision::CanHit(weight, npc)) {
            nearest = &npc;
            range = distance;
        }
    });
    return nearest;
}

void SwingAround(Counterweight counterweight, const Player& owner, Vector2 toOwner) {
    Projectile& weight = counterweight.weight;
    float length = owner.yoyoString ? 166.25f : 125.0f;
    if (counterweight.state() == 1) {
        // An inner weight swings at 93.75, or about 124.7 with the longer string.
        length *= 0.75f;
    }
    if (toOwner.Length() > length) {
        Swing(weight, owner, toOwner, length);
    }

    // Cursor and channelling are read just where the owner plays; `netUpdate` marks the result for
    // sending to the others.
    if (IsOwnedHere(weight)) {
        if (!owner.channel) {
            counterweight.Return();
        } else if (weight.velocity != Vector2::Zero) {
            FollowCursor(weight, owner, toOwner.Length() > length * 0.9f);
        }
    }
    if (const NPC* victim = FindVictim(weight, owner, length * 0.9f)) {
        BlendVelocity(weight, WithLength(victim->Center() - weight.Center(), 6), 8);
    }
    // Comes last, so slowing on the string, nudges and steering change the direction freely but
    // leave the speed between 9 and 12.
    weight.velocity = WithLength(weight.velocity, Clamp(weight.velocity.Length(), 9.0f, 12.0f));
}

} // namespace

void AI_099_1(Projectile& projectile) {
    const Counterweight counterweight{projectile};
    const Player& owner = OwnerOf(projectile);
    // Renewed in each step, so the weight lasts until one of the endings below and not for a fixed
    // time.
    projectile.timeLeft = 6;
    if (IsOwnedHere(projectile) && !HasYoyo(projectile.owner)) {
        counterweight.Return();
    }
    projectile.rotation += 0.5f;
    if (owner.dead) {
        projectile.Kill();
        return;
    }

    const Vector2 toOwner = owner.Center() - projectile.Center();
    if (counterweight.state() == 0 || counterweight.state() == 1) {
        SwingAround(counterweight, owner, toOwner);
        return;
    }
    projectile.tileCollide = false;
    // The NaN test is needed by itself, because comparisons with NaN are false and such a weight
    // would pass both distance limits.
    if (toOwner.Length() < 40 || toOwner.Length() > 2000 || toOwner.HasNaNs()) {
        projectile.Kill();
    } else {
        BlendVelocity(projectile, WithLength(toOwner, 18), 12);
    }
}

} // namespace sod::ProjectileAI
