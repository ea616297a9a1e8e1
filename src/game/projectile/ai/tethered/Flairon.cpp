// A ball on a chain that sheds bubbles, which drift for a moment and then seek creatures.

#include "content/ids/ProjectileID.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"

namespace sod::ProjectileAI {
namespace {

// Kept as a number in ai[0], so a ball whose slot is 0 flies out. The phase moves on to Returning
// beyond 400 pixels from the owner and to ReturningFast beyond 600; nothing here leads back.
enum class Phase { FlyingOut, Returning, ReturningFast };

struct Ball {
    Projectile& head;

    Phase phase() const { return static_cast<Phase>(ToInt(head.ai[0])); }
    float& age() const { return head.ai[1]; }
    void Enter(Phase next) const { head.ai[0] = static_cast<float>(next); }
};

// `toOwner` runs from the ball to the player, so a negative X means that the ball is on the right
// and the player faces 1. The item's angle takes the reversed vector on that side and the plain
// one on the other.
void PoseOwner(Projectile& head, Player& owner, Vector2 toOwner) {
    const int facing = toOwner.X < 0 ? 1 : -1;
    owner.SetDummyItemTime(10);
    owner.ChangeDir(facing);
    head.direction = facing;
    owner.itemRotation = (toOwner * ToFloat(-facing)).ToRotation();
    head.spriteDirection = toOwner.X > 0 ? -1 : 1;
}

Step Return(Ball ball, Vector2 toOwner) {
    Projectile& head = ball.head;
    const float distance = toOwner.Length();
    if (distance > 1500) {
        return KillAndEnd(head);
    }
    if (distance > 600) {
        ball.Enter(Phase::ReturningFast);
    }
    const float speed = ball.phase() == Phase::ReturningFast ? 40.0f : 20.0f;
    head.tileCollide = false;
    head.velocity = WithLength(toOwner, speed);
    // Ends within one step's reach, before the ball could overshoot: at speed 20, a ball 15 pixels
    // away is caught.
    return distance < speed ? KillAndEnd(head) : Step::Continues;
}

void ShedBubble(const Projectile& head, Vector2 outward) {
    const float speed = Main::rand().Next(45, 65) * 0.1f;
    // At most half of PiOver2, or 45 degrees, to either side of the chain's line.
    const double turn = (Main::rand().NextDouble() - 0.5) * ToDouble(MathHelper::PiOver2);
    Spawn(head, {.type = ProjectileID::FlaironBubble,
                 .velocity = WithLength(outward, speed).RotatedBy(turn),
                 .damage = head.damage,
                 .knockBack = head.knockBack,
                 .ai0 = -10});
}

struct Bubble {
    Projectile& shot;

    /// Steps to drift below 0, else the slot after the creature's.
    float& prey() const { return shot.ai[0]; }
    float& size() const { return shot.ai[1]; }
};

void Seek(Bubble bubble) {
    Projectile& shot = bubble.shot;
    const int found = FindPrey(shot, {.range = 650});
    if (found < 0) {
        bubble.prey() = -15;
        return;
    }
    // One is added so that slot 0 differs from 0, the value that asks for a search.
    bubble.prey() = ToFloat(found + 1);
    const float speed = ToFloat(Main::rand().Next(35, 75)) / 30;
    const int x = Main::rand().Next(-100, 101);
    const int y = Main::rand().Next(-100, 101);
    BlendVelocity(shot, WithLength(Main::npc[found].Center() - shot.Center() + Vector2(x, y), speed), 21);
    shot.netUpdate = true;
}

} // namespace

void AI_069(Projectile& projectile) {
    const Ball ball{projectile};
    Player& owner = OwnerOf(projectile);
    const Vector2 toOwner = owner.Center() - projectile.Center();
    projectile.rotation = toOwner.ToRotation() - kUprightSprite;
    if (owner.dead) {
        projectile.Kill();
        return;
    }

    PoseOwner(projectile, owner, toOwner);
    if (ball.phase() == Phase::FlyingOut && toOwner.Length() > 400) {
        ball.Enter(Phase::Returning);
    }
    // Return may have killed the ball, which doesn't stop this function. Leaving here keeps a dead
    // ball from shedding a bubble.
    if (ball.phase() != Phase::FlyingOut && Return(ball, toOwner) == Step::Ends) {
        return;
    }

    if (++ball.age() > 5) {
        projectile.alpha = 0;
    }
    if (ToInt(ball.age()) % 4 == 0 && IsOwnedHere(projectile)) {
        ShedBubble(projectile, -toOwner);
    }
}

// A bubble born at -10 counts up to 0 in its tenth step. The tests follow one another without
// else, so it seeks and starts the chase in that same step. A failed search sets it back to -15,
// for another fifteen steps of drifting.
void AI_070(Projectile& projectile) {
    const Bubble bubble{projectile};
    if (bubble.prey() < 0) {
        bubble.prey()++;
        projectile.alpha = Max(projectile.alpha - 25, 50);
        projectile.velocity *= 0.95f;
    }
    if (bubble.prey() == 0) {
        Seek(bubble);
    }
    if (bubble.prey() > 0) {
        if (const NPC* prey = CreatureInSlot(bubble.prey() - 1)) {
            BlendVelocity(projectile, WithLength(prey->Center() - projectile.Center(), 12), 41);
        }
    }

    // Zero means that no size is drawn yet. The draw, about 0.8 to 1.2, can't give 0, so it
    // happens once.
    if (bubble.size() == 0) {
        bubble.size() = ToFloat(Main::rand().Next(80, 121)) / 100;
        projectile.netUpdate = true;
    }
    projectile.scale = Clamp(bubble.size(), 0, 1.2f);
}

} // namespace sod::ProjectileAI
