// A ball that rolls, floats and is kicked up by whoever and whatever touches it. It is gone once it lies still.

#include "content/ids/Limits.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

struct Ball {
    static constexpr float kKickInterval = 20;
    Projectile& toy;

    float& stepsSinceKick() const { return toy.ai[0]; }
    /// Since it was last in the water.
    float& kicks() const { return toy.ai[1]; }
};

void Kick(Ball ball, const Entity& kicker) {
    Vector2& velocity = ball.toy.velocity;
    ball.stepsSinceKick() = 0;
    velocity.X = Clamp(velocity.X, -2.0f, 2.0f);
    velocity.X = (velocity.X + ToFloat(kicker.direction) * 1.75f) * 0.5f + kicker.velocity.X * 3;
    velocity.X = Clamp(velocity.X, -6.0f, 6.0f);
    velocity.Y = kicker.velocity.Y - 4.5f;
    if (velocity.Length() > kTerminalSpeed) {
        velocity = WithLength(velocity, kTerminalSpeed);
    }
    ball.toy.netUpdate = true;
    ball.kicks()++;
}

void FeelKicks(Ball ball) {
    const Rectangle box = ball.toy.Hitbox();
    const auto touches = [&](const Entity& entity) {
        // Most are inactive or far to the right or below, which costs less to see than a box to make.
        return entity.active && entity.position.X < ToFloat(box.Right()) && entity.position.Y < ToFloat(box.Bottom()) &&
               entity.Hitbox().Intersects(box);
    };
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (touches(Main::player[slot])) {
            Kick(ball, Main::player[slot]);
        }
    }
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        if (const Projectile& other = Main::projectile[slot]; &other != &ball.toy && touches(other)) {
            Kick(ball, other);
        }
    }
}

void Roll(Projectile& toy) {
    toy.rotation += toy.velocity.X * 0.02f;
    toy.velocity.X *= toy.velocity.Y == 0 ? 0.98f : toy.wet ? 0.99f : 0.995f;
    if (Abs(toy.velocity.X) < 0.03f) {
        toy.velocity.X = 0;
    }
}

void Float(Ball ball) {
    Projectile& toy = ball.toy;
    ball.kicks() = 0;
    if (toy.velocity.Y > 0) {
        toy.velocity.Y *= 0.95f;
    }
    toy.velocity.Y = Max(toy.velocity.Y - 0.1f, -4);
    if (toy.velocity.X == 0) {
        toy.Kill();
    }
}

} // namespace

void AI_032(Projectile& projectile) {
    const Ball ball{projectile};
    projectile.timeLeft = 10;
    if (++ball.stepsSinceKick() >= Ball::kKickInterval) {
        // A touch is looked for in every second step, unless there has just been one.
        ball.stepsSinceKick() = Ball::kKickInterval - 2;
        FeelKicks(ball);
    }
    if (projectile.velocity == Vector2::Zero) {
        projectile.Kill();
    }
    Roll(projectile);
    if (projectile.wet) {
        Float(ball);
    } else {
        projectile.velocity.Y += 0.1f;
    }
    LimitFallSpeed(projectile, 10);
}

} // namespace sod::ProjectileAI
